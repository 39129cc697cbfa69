namespace Pelvane;

/// <summary>A fake time source that advances only on request, which makes tests and the robot deterministic.</summary>
public sealed class ManualTime : ITimeSource
{
    public double Seconds { get; private set; }
    public DateTimeOffset UtcNow { get; set; } = new(2026, 1, 5, 12, 0, 0, TimeSpan.Zero);
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public void Pass(double seconds)
    {
        Seconds += seconds;
        UtcNow = UtcNow.AddSeconds(seconds);
    }
}
