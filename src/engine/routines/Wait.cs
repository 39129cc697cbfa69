namespace Pelvane;

/// <summary>A condition that a coroutine can yield, polled once a frame. Yielding null waits for the next frame.</summary>
public interface IWait
{
    bool IsOver { get; }
}

/// <summary>A wait that knows when it ends, so that the main loop can sleep until then.</summary>
interface ITimedWait : IWait
{
    /// <summary>The real seconds after which the main loop has to wake, or infinity.</summary>
    float SecondsUntilDue { get; }
}

public static class Wait
{
    /// <summary>Waits for seconds of scaled time, and always at least until the next frame.</summary>
    /// <param name="wakes">
    /// Whether a resting game wakes for it. A watch that may be up to a second late should not, because each frame costs power.
    /// </param>
    public static IWait Seconds(float seconds, bool wakes = true) => new Until(Engine.Clock.Time + seconds, unscaled: false, wakes);

    /// <inheritdoc cref="Seconds" />
    public static IWait RealSeconds(float seconds, bool wakes = true) =>
        new Until(Engine.Clock.UnscaledTime + seconds, unscaled: true, wakes);

    public static IWait For(Func<bool> condition) => new Condition(condition);

    /// <summary>Resumes the coroutine after this frame has been drawn.</summary>
    public static readonly IWait EndOfFrame = new FrameEnd();

    internal sealed class FrameEnd : IWait
    {
        public bool IsOver => false;
    }

    sealed class Until(float time, bool unscaled, bool wakes) : ITimedWait
    {
        public bool IsOver => (unscaled ? Engine.Clock.UnscaledTime : Engine.Clock.Time) >= time - 1e-5f;

        public float SecondsUntilDue =>
            !wakes ? float.PositiveInfinity
            : unscaled ? MathF.Max(0, time - Engine.Clock.UnscaledTime)
            : Engine.Clock.ToUnscaled(MathF.Max(0, time - Engine.Clock.Time));
    }

    sealed class Condition(Func<bool> condition) : IWait
    {
        public bool IsOver => condition();
    }
}
