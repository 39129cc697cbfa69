using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>Measures frames one after the other and keeps the longest ones, to find out what makes the game stutter.</summary>
public sealed partial class FrameTimes
{
    /// <param name="Number">The frame's number on <see cref="Clock.Frame"/>.</param>
    /// <param name="Begun">In seconds of the system's monotonic clock, with which a profiler can tell what the frame did.</param>
    /// <param name="Worked">The main thread's processor time, which other programs hardly disturb. Known only on Linux.</param>
    /// <param name="Compiled">The part of its time in which .NET has compiled methods for the main thread.</param>
    /// <param name="Collected">The part in which the garbage collector has held the game.</param>
    public readonly record struct Entry(int Number, double Begun, TimeSpan Whole, TimeSpan Worked, TimeSpan Compiled, TimeSpan Collected)
    {
        public override string ToString() =>
            FormattableString.Invariant(
                $"{Whole.TotalMilliseconds:F0} ms, working {Worked.TotalMilliseconds:F0}, compiling {Compiled.TotalMilliseconds:F0}, collecting {Collected.TotalMilliseconds:F0}, frame {Number} at {Begun:F4}"
            );
    }

    const int Kept = 10;

    readonly List<Entry> longest = [];
    long begun;
    TimeSpan worked,
        compiled,
        collected;

    public void Begin()
    {
        worked = ProcessorTime();
        compiled = JitInfo.GetCompilationTime(currentThread: true);
        collected = GC.GetTotalPauseDuration();
        begun = Stopwatch.GetTimestamp();
    }

    public Entry End()
    {
        var entry = new Entry(
            Engine.Clock.Frame,
            begun / (double)Stopwatch.Frequency,
            Stopwatch.GetElapsedTime(begun),
            ProcessorTime() - worked,
            JitInfo.GetCompilationTime(currentThread: true) - compiled,
            GC.GetTotalPauseDuration() - collected
        );
        int place = longest.FindIndex(other => other.Whole < entry.Whole);
        longest.Insert(place < 0 ? longest.Count : place, entry);
        if (longest.Count > Kept)
            longest.RemoveAt(Kept);
        return entry;
    }

    /// <summary>Returns the longest frames since the last call.</summary>
    public List<Entry> TakeLongest()
    {
        List<Entry> taken = [.. longest];
        longest.Clear();
        return taken;
    }

    /// <summary>Returns how long this thread has run on a processor.</summary>
    static TimeSpan ProcessorTime()
    {
        const int ThreadClock = 3;
        if (!OperatingSystem.IsLinux() || ReadClock(ThreadClock, out var time) != 0)
            return default;
        return TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromMicroseconds(time.Nanoseconds / 1000.0);
    }

    readonly record struct ClockTime(nint Seconds, nint Nanoseconds);

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out ClockTime time);
}
