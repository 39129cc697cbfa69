namespace Zanth.Common;

/// <summary>A short text that pops up beside a button and goes by itself. Its object is inactive in the template.</summary>
public sealed class SpeechBubble : Component
{
    const float GrowSeconds = .25f,
        RestSeconds = 2,
        ShrinkSeconds = .15f;

    public Text text = null!;

    static SpeechBubble? newest;

    public void Show(string words)
    {
        newest = this;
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

    /// <summary>Hides the bubble that is in sight, unless the panel covers it.</summary>
    /// <returns>False when there is none.</returns>
    public static bool HideAbove(IPanel? panel)
    {
        if (newest is not { } bubble || !bubble.IsAlive() || !bubble.Object.ActiveInHierarchy)
            return false;
        if (
            panel != null
            && bubble.Object.GetInParents<UIPanel>() is { } own
            && BackKey.HeightOf(own).CompareTo(BackKey.HeightOf(panel)) < 0
        )
            return false;
        Engine.Tweens.Kill(bubble);
        bubble.Object.SetActive(false);
        return true;
    }
}
