namespace Zanth.Common;

/// <summary>Shows the frame rate in frames per second.</summary>
public sealed class FPSView : Component
{
    public Text textFPS = null!;

    /// <summary>The seconds between two updates of the display.</summary>
    public float updateInterval = .5f;

    int mFrames;
    float mAccumulator,
        mTimeLeft;

    protected override void OnUpdate()
    {
        mFrames++;
        mAccumulator += Engine.Clock.UnscaledStep;
        mTimeLeft -= Engine.Clock.UnscaledStep;
        if (mTimeLeft > 0)
            return;
        textFPS.Value = FormattableString.Invariant($"{(mAccumulator > 0 ? mFrames / mAccumulator : 0):F1}");
        mFrames = 0;
        mAccumulator = 0;
        mTimeLeft += updateInterval;
    }
}
