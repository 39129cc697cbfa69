namespace Zanth.Common;

/// <summary>Shows how many frames a second there are.</summary>
public sealed class FPSView : Component
{
    public Text textFPS = null!;
    public float updateInterval = .5f;

    int mFrames;
    float mTimeLeft;

    protected override void OnUpdate()
    {
        mFrames++;
        mTimeLeft += Engine.Clock.UnscaledStep;
        if (mTimeLeft < updateInterval) return;
        textFPS.Value = $"{mFrames / mTimeLeft:0}";
        (mFrames, mTimeLeft) = (0, 0);
    }
}
