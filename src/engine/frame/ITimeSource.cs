namespace Pelvane;

/// <summary>Where time comes from; tests replace it and play an hour in a second.</summary>
public interface ITimeSource
{
    /// <summary>Seconds since some moment, going on while the machine sleeps and never set back.</summary>
    double Seconds { get; }
    DateTimeOffset UtcNow { get; }
    TimeZoneInfo Zone { get; }
}
