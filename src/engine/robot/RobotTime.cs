namespace Pelvane;

/// <summary>A time source for robot scripts. Every frame lasts a sixtieth of a second, however long it really took.</summary>
/// <param name="later">How far the clock is ahead of the system's at the start.</param>
public sealed class RobotTime(TimeSpan later = default) : ITimeSource
{
    readonly ManualTime time = new() { UtcNow = DateTimeOffset.UtcNow + later, Zone = TimeZoneInfo.Local };

    public double Seconds => time.Seconds;
    public DateTimeOffset UtcNow => time.UtcNow;
    public TimeZoneInfo Zone => time.Zone;

    internal void Tick() => time.Pass(1 / 60.0);
}
