using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>The machine's own time.</summary>
public sealed partial class SystemTime : ITimeSource
{
    readonly bool boot = OperatingSystem.IsLinux();

    public double Seconds
    {
        get
        {
            // .NET's stopwatch stands still while a Linux machine sleeps.
            if (boot && ReadClock(BootTime, out var t) == 0) return t.Seconds + t.Nanoseconds * 1e-9;
            return Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
        }
    }

    public DateTimeOffset UtcNow => DateTimeOffset.UtcNow;
    public TimeZoneInfo Zone => TimeZoneInfo.Local;

    const int BootTime = 7;

    [StructLayout(LayoutKind.Sequential)]
    struct Moment { public nint Seconds, Nanoseconds; }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment moment);
}
