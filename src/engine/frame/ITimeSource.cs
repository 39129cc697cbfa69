namespace Pelvane;

/// <summary>The source of time. Tests replace it to play an hour in a second.</summary>
public interface ITimeSource
{
    /// <summary>A monotonic time in seconds that keeps running while the machine sleeps.</summary>
    double Seconds { get; }
    DateTimeOffset UtcNow { get; }
    TimeZoneInfo Zone { get; }
}
