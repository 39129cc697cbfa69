namespace Zanth;

// A game that was started without a connection does not know the server's day. What is done then may belong to the one that begins with the
// first answer.

partial class ActivityModel
{
    /// <param name="Time">A moment of the day, by this computer's clock.</param>
    /// <param name="Counts">One for each <see cref="DailyTaskCondition"/>.</param>
    sealed record CountsByLocalClock(long Time, int[] Counts);

    CountsByLocalClock NoCountsYet(long time) => new(time, new int[DayCounters.Length]);

    CountsByLocalClock LoadCountsByLocalClock() =>
        GameStorageTool.LoadJson(DataKeyConst.DTCountsByLocalClock, NoCountsYet(0), day => day.Counts?.Length == DayCounters.Length);

    /// <summary>Counts one more for the day that this computer's clock shows, unless the server's day is known.</summary>
    internal void AddByLocalClock(int condition)
    {
        if (ServerTimeManager.Instance.IsHaveValidServerTime())
            return;
        long now = Engine.Clock.UtcMilliseconds / 1000;
        var day = LoadCountsByLocalClock();
        if (!IsSameDay(day.Time, now))
            day = NoCountsYet(now);
        day.Counts[condition - 1]++;
        GameStorageTool.SaveJson(DataKeyConst.DTCountsByLocalClock, day);
    }

    /// <summary>Begins a day with what was done on it before the server's answer.</summary>
    internal void TakeCountsByLocalClock(long today)
    {
        var day = LoadCountsByLocalClock();
        if (!IsSameDay(day.Time, today))
            return;
        foreach (var (counter, count) in DayCounters.Zip(day.Counts))
            counter.Value += count;
        GameStorageTool.SaveJson(DataKeyConst.DTCountsByLocalClock, NoCountsYet(0));
    }
}
