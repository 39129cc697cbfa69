namespace Zanth.Common;

/// <summary>A short text that pops up beside a button and goes by itself. Its object is inactive in the template.</summary>
public sealed class SpeechBubble : Component
{
    const float GrowSeconds = .25f,
        RestSeconds = 2,
        ShrinkSeconds = .15f;

    public Text text = null!;

    public void Show(string words)
    {
        Engine.Tweens.Kill(this);
        Object.SetActive(true);
        text.Value = words;
        Transform.LocalScale = Vector3.Zero;
        Engine
            .Tweens.Sequence(this)
            .Append(Transform.ScaleTo(1, GrowSeconds))
            .AppendPause(RestSeconds)
            .Append(Transform.ScaleTo(0, ShrinkSeconds))
            .OnComplete(() => Object.SetActive(false));
    }

    /// <summary>Hides the bubbles that are in sight, unless the panel covers them.</summary>
    /// <returns>False when there is none.</returns>
    public static bool HideAbove(IPanel? panel)
    {
        var shown = Engine.Objects.FindAll<SpeechBubble>().FindAll(bubble => bubble.IsActive && !bubble.IsBelow(panel));
        foreach (var bubble in shown)
        {
            Engine.Tweens.Kill(bubble);
            bubble.Object.SetActive(false);
        }
        return shown.Count > 0;
    }

    bool IsBelow(IPanel? panel) =>
        panel != null && Object.GetInParents<UIPanel>() is { } own && BackKey.HeightOf(own).CompareTo(BackKey.HeightOf(panel)) < 0;
}
