namespace Zanth;

/// <summary>Illustrates a rule by fading from the cards before a move to the cards after it.</summary>
public sealed class RulePicture : Component
{
    const float DelaySeconds = .5f,
        FadeSeconds = .35f;

    public Image after = null!;

    protected override void OnEnable()
    {
        Engine.Tweens.Kill(after);
        after.Alpha = 0;
        after.FadeTo(1, FadeSeconds).Delay(DelaySeconds).Unscaled();
    }
}
