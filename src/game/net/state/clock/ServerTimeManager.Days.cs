namespace Game.Common;

partial class ServerTimeManager
{
    const int SecondsPerDay = 86_400;

    static readonly TimeSpan LastSecond = new(23, 59, 59);

    readonly PlayerPrefsLongProperty LastCheckedDateUTCTS = new("LastCheckedDateUTCTS", 0);

    /// <summary>Returns the Unix time at which the game last detected a new day.</summary>
    public long GetLastCheckedDateUTCTS() => LastCheckedDateUTCTS.Value;

    public void SyncLastCheckedData(long time) => LastCheckedDateUTCTS.Value = time;

    public void UpdateLastCheckedDate() => SyncLastCheckedData(GetCurrentServerUnixTime());

    /// <summary>Resets the daily tasks and sends the new-day or new-week event, once for each change of date.</summary>
    public void RefreshActivityTimePoint()
    {
        var tasks = this.GetModel<ActivityModel>();
        // The tasks rest for a day at most. A longer rest began before the clock was set back.
        long restEnds = ActivityQuery.Instance.GetDTIntervalCountdownEndTime();
        if (IsCountdownTimeEnds(restEnds) || !IsCountdownTimeEnds(restEnds - SecondsPerDay))
            tasks.IsTaskOpen.Value = true;
        long lastCheck = LastCheckedDateUTCTS.Value;
        DateTime last = DateOf(lastCheck).Date,
            today = GetCurrentServerDateTime().Date;
        if (last == today)
            return;
        bool isNewWeek = SundayOf(last) != SundayOf(today);
        UpdateLastCheckedDate();
        this.SendEvent(new ServerTimeDayEndedEvent(lastCheck));
        if (isNewWeek)
        {
            tasks.RefreshNewWeekData();
            this.SendEvent(new ServerTimeNewWeekEvent());
        }
        else
        {
            tasks.RefreshNewDayData();
            this.SendEvent(new ServerTimeNewDayEvent());
        }
    }

    public bool IsSameWeek(long one, long other) => SundayOf(DateOf(one).Date) == SundayOf(DateOf(other).Date);

    /// <summary>Returns the Sunday that identifies the date's week. Unlike a week number, it does not change at New Year.</summary>
    static DateTime SundayOf(DateTime date) => date.AddDays(-(int)date.DayOfWeek);

    /// <summary>Returns the day of the week, from 1 for Sunday to 7 for Saturday.</summary>
    public int GetCurDayOfWeek() => NumberOf(GetCurrentServerDateTime());

    [Unused]
    public int GetDayOfWeek(int year, int month, int day) => NumberOf(new(year, month, day));

    static int NumberOf(DateTime date) => (int)date.DayOfWeek + 1;

    // ---- remaining time; days and weeks end at 23:59:59 ----

    public TimeSpan GetRemainingTimeToMidnightUTC() => Until(0, 1);

    public TimeSpan GetRemainingTimeToSaturdayMidnightUTC() => Until(7 - GetCurDayOfWeek(), 7);

    TimeSpan Until(int daysAhead, int period)
    {
        var now = GetCurrentServerDateTime();
        var end = now.Date.AddDays(daysAhead) + LastSecond;
        return (end > now ? end : end.AddDays(period)) - now;
    }

    public string GetFormatTimeRemainingToMidnight() => LocalTimes.Remaining((long)GetRemainingTimeToMidnightUTC().TotalSeconds);

    public string GetFormatTimeRemainingToSaturdayMidnight() =>
        LocalTimes.Remaining((long)GetRemainingTimeToSaturdayMidnightUTC().TotalSeconds);

    public string GetCountdownRemainingTime(long targetTime) =>
        TimeUtils_Zanth.FormatTime_Zanth(Math.Max(0, targetTime - GetCurrentServerUnixTime()));

    public bool IsCountdownTimeEnds(long targetTime) => targetTime < GetCurrentServerUnixTime();
}
