namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The panel fades in and out.</summary>
public sealed class PanelOpenFade : Component
{
    public const float FadeSeconds = .3f;

    CanvasGroup Group => Object.GetOrAdd<CanvasGroup>();

    public void Open() => Group.FadeTo(1, FadeSeconds).From(0).Unscaled();

    /// <param name="closeEnd">Called when the fade ends, even if its tween is killed early.</param>
    public void Close(Action closeEnd) => Group.FadeTo(0, FadeSeconds).Unscaled().OnKill(closeEnd);
}
