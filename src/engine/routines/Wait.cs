namespace Pelvane;

/// <summary>A condition that a coroutine can yield, polled once a frame. Yielding null waits for the next frame.</summary>
public interface IWait
{
    bool IsOver { get; }
}

/// <summary>A wait that knows when it ends, so that the main loop can sleep until then.</summary>
interface ITimedWait : IWait
{
    /// <summary>The real seconds that are left.</summary>
    float SecondsLeft { get; }
}

public static class Wait
{
    /// <summary>Waits for seconds of scaled time, and always at least until the next frame.</summary>
    public static IWait Seconds(float seconds) => new Until(Engine.Clock.Time + seconds, unscaled: false);

    public static IWait RealSeconds(float seconds) => new Until(Engine.Clock.UnscaledTime + seconds, unscaled: true);

    public static IWait For(Func<bool> condition) => new Condition(condition);

    /// <summary>Resumes the coroutine after this frame has been drawn.</summary>
    public static readonly IWait EndOfFrame = new FrameEnd();

    internal sealed class FrameEnd : IWait
    {
        public bool IsOver => false;
    }

    sealed class Until(float time, bool unscaled) : ITimedWait
    {
        public bool IsOver => (unscaled ? Engine.Clock.UnscaledTime : Engine.Clock.Time) >= time - 1e-5f;

        public float SecondsLeft =>
            unscaled ? MathF.Max(0, time - Engine.Clock.UnscaledTime) : Engine.Clock.ToUnscaled(MathF.Max(0, time - Engine.Clock.Time));
    }

    sealed class Condition(Func<bool> condition) : IWait
    {
        public bool IsOver => condition();
    }
}
