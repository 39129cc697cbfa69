namespace Pelvane;

/// <summary>A steady clock for a played script: each frame lasts the same, however long the machine took for it.</summary>
public sealed class RobotTime : ITimeSource
{
    readonly ManualTime time = new() { UtcNow = DateTimeOffset.UtcNow, Zone = TimeZoneInfo.Local };

    public double Seconds => time.Seconds;
    public DateTimeOffset UtcNow => time.UtcNow;
    public TimeZoneInfo Zone => time.Zone;

    internal void Tick() => time.Pass(1 / 60.0);
}
