namespace Zanth.Common;

/// <summary>This part counts the player's login days by the local calendar.</summary>
partial class LoadingScene
{
    const int SecondsPerDay = 86400;

    /// <summary>A window may stay open over midnight without ever being minimised, so the day is also checked while it is shown.</summary>
    IEnumerator WatchDays()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1, wakes: false);
            // After a change of account, the first day is counted by the next start.
            long last = this.GetModel<StatisticModel>().everyDayFirstLoginTime.Value;
            if (last != 0 && IsLaterDay(TimeUtils_Zanth.GetCurTimeNum(), last))
                CheckDay();
        }
    }

    /// <summary>If the clock was set back by a little, no day is later until it has caught up.</summary>
    static bool IsLaterDay(long now, long last) =>
        now > last && !TimeUtils_Zanth.IsSameDay_Zanth(last, now) || TimeUtils_Zanth.IsFromWrongClock(last);

    void CheckDay()
    {
        EnterAppFrontOrLogin();
        this.SendEvent(new TryReportNewUserLogInToAfEvent_Zanth());
        this.SendEvent(new EnterAppFrontOrLoginEvent_Zanth());
    }

    internal void EnterAppFrontOrLogin()
    {
        var statistics = this.GetModel<StatisticModel>();
        long now = TimeUtils_Zanth.GetCurTimeNum(),
            last = statistics.everyDayFirstLoginTime.Value;
        if (last != 0 && !IsLaterDay(now, last))
            return;
        statistics.everyDayFirstLoginTime.Value = now;
        ResetDateWhenNewDay_Zanth(isFirstReset: last == 0);
        ResetDateWhenAdjacentNaturalDay(last == 0 || TimeUtils_Zanth.IsAdjacentNaturalDay_Zanth(last, now));
        if (last == 0)
            this.GetModel<UserModel>().IsFirsLogin = true;
    }

    /// <summary>Records the time of the day's first login. <see cref="EnterAppFrontOrLogin"/> has already counted the day.</summary>
    internal void TryRecordUserLogin_Zanth()
    {
        var stamp = this.GetModel<UserModel>().EveryDayFirstLoginTime_Zanth;
        long now = TimeUtils_Zanth.GetCurTimeNum();
        if (stamp.Value == 0 || IsLaterDay(now, stamp.Value))
            stamp.Value = now;
    }

    void ResetDateWhenNewDay_Zanth(bool isFirstReset)
    {
        var user = this.GetModel<UserModel>();
        var report = this.GetModel<ReportModel>();
        var statistics = this.GetModel<StatisticModel>();
        user.TodayRvTimes.Value = user.TodayLevelRvTimes.Value = user.TodayPlayLevels_Zanth.Value = report.watchAdToday.Value = 0;
        this.GetModel<GarageModel>().rewardAdDailyTimes.Value = 0;
        statistics.ResetDataWhenNewDay();
        if (!isFirstReset)
            report.dayCount.Value++; // The count starts at 1, which is the first day.
        statistics.loginDays.Value = Math.Max(statistics.loginDays.Value + 1, report.dayCount.Value);
    }

    void ResetDateWhenAdjacentNaturalDay(bool isAdjacent)
    {
        var days = this.GetModel<StatisticModel>().loginNaturalDay;
        days.Value = isAdjacent ? days.Value + 1 : 0;
    }

    /// <summary>
    /// Reports retention: whether a new player returns on the second and third day. A day counts only once the attribution service runs,
    /// since it must hear nothing before the player's consent.
    /// </summary>
    void OnReportNewUserLogInToAf_Zanth()
    {
        if (!Platform.Instance.IsInitedAdjust)
            return;
        var user = this.GetModel<UserModel>();
        long now = TimeUtils_Zanth.GetCurTimeNum(),
            since = now - user.firstLaunchTime.Value;
        if (IsSecondDay_Zanth(since))
            user.IsSecondDayReport_Zanth.Value = true;
        if (IsThirdData_Zanth(since) && user.IsSecondDayReport_Zanth.Value)
            user.IsThirdDayReport_Zanth.Value = true;
        if (NeedRecordNatureDayCount_Zanth(user))
        {
            user.LastLogInTime_Zanth.Value = now;
            user.LogInNatureDayCount_Zanth.Value = 1;
        }
        if (!NeedReportLogInToAf_Zanth(user, now))
            return;
        user.LastLogInTime_Zanth.Value = now;
        switch (++user.LogInNatureDayCount_Zanth.Value)
        {
            case 2:
                Platform.Instance.OnAFReportEvent(AFReportEvent.Logon2);
                break;
            case 3:
                Platform.Instance.OnAFReportEvent(AFReportEvent.Logon3);
                break;
        }
    }

    static bool IsSecondDay_Zanth(long sinceFirstLaunch) => sinceFirstLaunch / SecondsPerDay == 1;

    static bool IsThirdData_Zanth(long sinceFirstLaunch) => sinceFirstLaunch / SecondsPerDay == 2;

    static bool NeedRecordNatureDayCount_Zanth(UserModel user) =>
        UserDataQueryController.instance.IsFirstDay() && user.LogInNatureDayCount_Zanth.Value == 0;

    static bool NeedReportLogInToAf_Zanth(UserModel user, long now) =>
        user.LogInNatureDayCount_Zanth.Value is >= 1 and <= 3
        && TimeUtils_Zanth.IsAdjacentNaturalDay_Zanth(user.LastLogInTime_Zanth.Value, now);
}
