namespace Zanth;

// A clock that was a day ahead for a while ends the day too early. Once it is put right, the day's tasks go on where they were.

partial class ActivityModel
{
    /// <param name="Time">A moment of the day.</param>
    /// <param name="Counts">What was done here, one for each <see cref="DailyTaskCondition"/>.</param>
    /// <param name="States">The <see cref="DailyTaskState"/> of each task, after the claims with which the day has ended.</param>
    /// <param name="Shown">The day's <see cref="TodayDailyTaskShowDic"/>.</param>
    /// <param name="Elsewhere">What was known of the other computers. Earlier versions have added it to the counts.</param>
    internal sealed record EndedDay(
        long Time,
        int[] Counts,
        Dictionary<int, int> States,
        Dictionary<int, int> Shown,
        DayCounts? Elsewhere = null
    );

    /// <summary>The counters in the order of <see cref="DailyTaskCondition"/>.</summary>
    PlayerPrefsIntProperty[] DayCounters =>
        [
            DTCurDayPassLevelCountLocal,
            DTCurDayRefitCountLocal,
            DTCurDayUseMagicCountLocal,
            DTCurDayCompleteRaceCountLocal,
            DTCurDayWatchRewardAdCountLocal,
        ];

    /// <summary>Keeps the tasks of a day that is about to end. Whatever is finished gets claimed then, and must not be claimed again.</summary>
    internal void KeepEndedDay(long time)
    {
        int[] counts = [.. DayCounters.Select(static counter => counter.Value)];
        var states = DTItemStateDicLocal.ToDictionary(
            static task => task.Key,
            static task => task.Value == DailyTaskState.InProgress ? DailyTaskState.InProgress : DailyTaskState.Claimed
        );
        GameStorageTool.SaveJson(DataKeyConst.DTEndedDay, new EndedDay(time, counts, states, TodayDailyTaskShowDic, TodayElsewhere));
    }

    /// <summary>Goes on with the tasks of a day that has come back. Nothing of another day is taken over.</summary>
    internal void ResumeEndedDay(long now)
    {
        var day = GameStorageTool.LoadJson(
            DataKeyConst.DTEndedDay,
            new EndedDay(0, [], [], []),
            static day => day is { Counts: not null, States: not null, Shown: not null }
        );
        if (!TimeUtils_Zanth.IsSameDay_Zanth(day.Time, now))
            return;
        foreach (var (counter, count) in DayCounters.Zip(day.Counts))
            counter.Value = count;
        if (day.Elsewhere != null && !IsSameDay(countsElsewhere.Time, now)) // What has come since tells more.
            SetCountsElsewhere(day.Elsewhere);
        DTItemStateDicLocal = day.States;
        SaveDTItemStateDic();
        SetTodayDailyTaskShowDic(day.Shown);
    }
}
