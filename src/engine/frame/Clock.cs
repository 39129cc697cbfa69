namespace Pelvane;

/// <summary>The game's clocks, all in seconds. Only <see cref="Time"/> and <see cref="Step"/> follow <see cref="Scale"/>.</summary>
public sealed class Clock
{
    /// <summary>
    /// Frame times are clamped to this, so that the game slows down instead of jumping. <see cref="Real"/> is not clamped, and neither is the
    /// time that the game has slept because nothing was due.
    /// </summary>
    public const float MaxStepSeconds = 1 / 3f;
    public const float FixedStepSeconds = .02f;

    readonly ITimeSource source;
    readonly double startSeconds;
    double last,
        time,
        unscaled,
        fixedStepBacklog;

    public Clock(ITimeSource source)
    {
        this.source = source;
        startSeconds = last = source.Seconds;
    }

    public float Scale { get; set; } = 1;

    /// <summary>How long the main loop sleeps before the next frame.</summary>
    internal float Sleep { get; set; }

    public int Frame { get; private set; }

    public float Step { get; private set; }
    public float Time => (float)time;
    public float UnscaledStep { get; private set; }
    public float UnscaledTime => (float)unscaled;

    /// <summary>The real seconds since the start, read at this moment. They include time spent minimised or asleep.</summary>
    public double Real => source.Seconds - startSeconds;

    /// <summary>The real seconds since the last frame began.</summary>
    internal double SecondsSinceFrame => source.Seconds - last;

    public DateTimeOffset Utc => source.UtcNow;
    public long UtcMilliseconds => source.UtcNow.ToUnixTimeMilliseconds();
    public DateTime Local => TimeZoneInfo.ConvertTime(source.UtcNow, source.Zone).DateTime;

    /// <summary>Converts seconds of scaled time to real ones. They are infinite while the game clock stands still.</summary>
    internal float ToUnscaled(float seconds) => Scale > 0 ? seconds / Scale : float.PositiveInfinity;

    internal void Advance()
    {
        double now = source.Seconds;
        UnscaledStep = (float)Math.Clamp(now - last, 0, MaxStepSeconds + Sleep);
        Sleep = 0;
        last = now;
        Step = UnscaledStep * Scale;
        unscaled += UnscaledStep;
        time += Step;
        fixedStepBacklog += Step;
        Frame++;
    }

    /// <summary>Consumes one fixed time step. Returns false when no more are due in this frame.</summary>
    internal bool TakeFixedStep()
    {
        if (fixedStepBacklog < FixedStepSeconds)
            return false;
        fixedStepBacklog -= FixedStepSeconds;
        return true;
    }
}
