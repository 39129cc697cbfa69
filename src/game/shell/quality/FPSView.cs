/*
 * Averages the frame rate over intervals of unscaled time, so the game's time scale does not
 * distort it: 30 frames in 0.5 seconds show as 60.0.
 */
namespace Zanth.Common;

/// <summary>Shows how many frames a second there are.</summary>
public sealed class FPSView : Component
{
    public Text textFPS = null!;

    /// <summary>In seconds.</summary>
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
        (mFrames, mAccumulator) = (0, 0);
        // Adding instead of assigning carries the overshoot into the next interval.
        mTimeLeft += updateInterval;
    }
}
