namespace Pelvane;

/// <summary>All clocks of the game. Scaled time stops and slows with <see cref="Scale"/>, the others never do.</summary>
public sealed class Clock
{
    /// <summary>A longer frame counts as this: things slow down rather than jump. Real time is not cut.</summary>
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
    public int Frame { get; private set; }

    public float Step { get; private set; }
    public float Time => (float)time;
    public float UnscaledStep { get; private set; }
    public float UnscaledTime => (float)unscaled;

    /// <summary>Seconds since the start, sleep included, read at this moment.</summary>
    public double Real => source.Seconds - startSeconds;

    public DateTimeOffset Utc => source.UtcNow;
    public long UtcMilliseconds => source.UtcNow.ToUnixTimeMilliseconds();
    public DateTime Local => TimeZoneInfo.ConvertTime(source.UtcNow, source.Zone).DateTime;
    public TimeZoneInfo Zone => source.Zone;

    internal void Advance()
    {
        double now = source.Seconds;
        UnscaledStep = (float)Math.Clamp(now - last, 0, MaxStepSeconds);
        last = now;
        Step = UnscaledStep * Scale;
        unscaled += UnscaledStep;
        time += Step;
        fixedStepBacklog += Step;
        Frame++;
    }

    /// <summary>True as often as fixed steps are due in this frame.</summary>
    internal bool TakeFixedStep()
    {
        if (fixedStepBacklog < FixedStepSeconds)
            return false;
        fixedStepBacklog -= FixedStepSeconds;
        return true;
    }
}
