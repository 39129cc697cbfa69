/*
 * Simulates a clock whose time moves only through Pass. Timers from CreateTimer are Alarm entries
 * in one shared list: Change puts an alarm in or takes it out, and Pass removes the due ones and
 * runs their callbacks. Await SomebodyWaits before Pass, because a timer created afterwards counts
 * from the later time.
 */
namespace Pelvane.Tests;

/// <summary>Time that passes only when told, and then rings the timers that are due.</summary>
public sealed class ManualClock : TimeProvider
{
    readonly Lock gate = new();
    readonly List<Alarm> alarms = [];
    DateTimeOffset now = new(2026, 1, 5, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => now;

    public void Pass(TimeSpan time)
    {
        Alarm[] due;
        lock (gate)
        {
            now += time;
            due = [.. alarms.Where(alarm => alarm.At <= now)];
            foreach (var alarm in due)
                alarms.Remove(alarm);
        }
        // The callbacks run outside the lock, so one that waits for another thread using this
        // clock cannot block that thread. Each alarm has already left the list and rings again
        // only after a new Change.
        foreach (var alarm in due)
            alarm.Ring();
    }

    /// <summary>Until somebody waits for this clock.</summary>
    public async Task SomebodyWaits()
    {
        while (true)
        {
            lock (gate)
                if (alarms.Count > 0)
                    return;
            await Task.Yield();
        }
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var alarm = new Alarm(this, () => callback(state));
        alarm.Change(dueTime, period);
        return alarm;
    }

    sealed class Alarm(ManualClock clock, Action ring) : ITimer
    {
        public DateTimeOffset At { get; private set; }

        public void Ring() => ring();

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock.gate)
            {
                // Removing first keeps a rescheduled alarm from being listed twice.
                clock.alarms.Remove(this);
                if (dueTime == Timeout.InfiniteTimeSpan)
                    return true;
                At = clock.now + dueTime;
                clock.alarms.Add(this);
            }
            return true;
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, default);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
