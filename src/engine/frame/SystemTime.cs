using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>The operating system's clocks.</summary>
public sealed partial class SystemTime : ITimeSource
{
    /// <summary>The id of a POSIX clock that keeps running during sleep. Windows needs none, because its stopwatch does so.</summary>
    static readonly int? bootClockId =
        OperatingSystem.IsLinux() ? 7
        : OperatingSystem.IsMacOS() ? 6
        : null;

    public double Seconds =>
        bootClockId is { } clock && ReadClock(clock, out var t) == 0
            ? t.Seconds + t.Nanoseconds * 1e-9
            : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    public DateTimeOffset UtcNow => DateTimeOffset.UtcNow;
    public TimeZoneInfo Zone => TimeZoneInfo.Local;

    [StructLayout(LayoutKind.Sequential)]
    struct TimeSpec
    {
        public nint Seconds,
            Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out TimeSpec moment);
}
