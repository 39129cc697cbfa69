namespace Race.UI;

// This part shows how the launch and each shift were judged.
public sealed partial class MeterHud
{
    const float JudgementSeconds = 1.5f;
    const int Blinks = 170;
    const float BlinkSeconds = 50,
        TrailFadeSeconds = 1.1f;

    /// <summary>The index of a text and of its animation is the <see cref="RevolutionState"/>.</summary>
    public SceneObject[] shiftUpTimingTextNode = [];
    public ClipPlayer[] shiftUpTimingTextAnimation = [];

    /// <summary>These inactive effects are copied for a good, a perfect, a late and a hidden perfect shift.</summary>
    public SceneObject[] shiftUpAnimations = [];

    Tween? mTextShiftUpTween,
        mOrangeBlinkTween;

    public void ShowShiftUpTimingText(RevolutionState shiftUpTiming)
    {
        int index = (int)shiftUpTiming;
        mTextShiftUpTween?.Kill();
        for (int i = 0; i < shiftUpTimingTextNode.Length; i++)
            shiftUpTimingTextNode[i].SetActive(i == index);
        shiftUpTimingTextAnimation[index].Play();
        mTextShiftUpTween = Engine.Tweens.Call(JudgementSeconds, () => shiftUpTimingTextNode[index].SetActive(false), this, unscaled: true);
        if (mOrangeBlinkTween is { IsOver: false })
            StopBlinking();
    }

    public void ShowShiftUpTimingAnimation(RevolutionState shiftUpTiming)
    {
        if (shiftUpTiming == RevolutionState.TooEarly)
            return;
        var original = shiftUpAnimations[(int)shiftUpTiming - 1];
        var copy = original.Instantiate(original.Transform.Parent);
        copy.SetActive(true);
        copy.DestroyAfter(JudgementSeconds);
    }

    /// <summary>Hides the green zone and blinks the blue one until the next judgement. It is there for clips to call.</summary>
    [Unused]
    public void BlinkOrangeZone()
    {
        greenZone.Object.SetActive(false);
        if (mOrangeBlinkTween is not { IsOver: false })
            mOrangeBlinkTween = ValueTweens.Run(
                this,
                static () => 0,
                count => blueZone.Object.SetActive(count % 2 == 0),
                Blinks,
                BlinkSeconds
            );
    }

    void StopBlinking()
    {
        mOrangeBlinkTween!.Kill();
        ShowTargetZones(show: true);
        trail.Color = new(1, 0, 0);
        trail.ColorTo(Color.White, TrailFadeSeconds);
    }
}
