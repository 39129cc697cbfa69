using System.Diagnostics;

namespace Pelvane;

/// <summary>
/// A time source for robot scripts. Every frame lasts a sixtieth of a second, however long it really took, unless a script asks for the
/// real time.
/// </summary>
/// <param name="later">How far the clock is ahead of the system's at the start.</param>
public sealed class RobotTime(TimeSpan later = default) : ITimeSource
{
    readonly ManualTime time = new() { UtcNow = DateTimeOffset.UtcNow + later, Zone = TimeZoneInfo.Local };
    readonly Stopwatch real = new();

    public double Seconds => time.Seconds + real.Elapsed.TotalSeconds;
    public DateTimeOffset UtcNow => time.UtcNow + real.Elapsed;
    public TimeZoneInfo Zone => time.Zone;

    /// <summary>Whether time passes as it does for a player, so that a slow frame is a long one.</summary>
    public bool IsReal
    {
        get => real.IsRunning;
        set
        {
            if (value)
                real.Start();
            else
                real.Stop();
        }
    }

    /// <summary>Sets the clock ahead of where it is. The seconds since the start go on.</summary>
    public void SetAhead(TimeSpan by) => time.UtcNow += by;

    internal void Tick()
    {
        if (!IsReal)
            time.Pass(1 / 60.0);
    }
}
