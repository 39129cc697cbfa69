namespace Zanth;

/// <summary>Counts the player's actions for the daily tasks.</summary>
public sealed partial class GameDailyTaskController : ICanGetModel, ICanSendEvent
{
    const int ShortestRestSeconds = 30 * 60;

    static readonly PerRun<GameDailyTaskController> made = new(static () => new());
    public static GameDailyTaskController Instance => made.Value;

    /// <summary>Whether the hall's entry was last shown, so that the next visit shows it before the server has answered.</summary>
    public bool LastActive;

    GameDailyTaskController() => claims = new(WebConst.daily_reward, AddClaimFields, Grant);

    ActivityModel Model => this.GetModel<ActivityModel>();
    static ActivityQuery Query => ActivityQuery.Instance;
    static ServerTimeManager Clock => ServerTimeManager.Instance;

    // ---- counting ----

    public void AddDTCurDayPassLevelCountLocal() => Count(DailyTaskCondition.PassLevel);

    public void AddDTCurDayRefitCountLocal() => Count(DailyTaskCondition.Refit);

    public void AddDTCurDayWatchRewardAdCountLocal() => Count(DailyTaskCondition.WatchRewardAd);

    public void AddDTCurUseMagicCountLocal() => Count(DailyTaskCondition.UseMagic);

    public void AddDTCurDayCompleteRaceCountLocal() => Count(DailyTaskCondition.CompleteRace);

    void Count(int condition)
    {
        if (!Query.IsCanAddDTCountLocalQuery())
            return;
        Model.DayCounters[condition - 1].Value++;
        RefreshNewDTTaskStateData();
    }

    /// <summary>Makes the tasks claimable whose count is reached.</summary>
    public void RefreshNewDTTaskStateData()
    {
        foreach (var (id, task) in DailyTaskFunc.Instance.GetDayTaskUseDic())
            if (
                Query.GetDailyTaskItemStateLocal(id) == DailyTaskState.InProgress
                && Query.CheckDTTaskCompleteConditionLocal(id, task.conditiontype)
            )
                ChangeDTDailyLocalData(id, DailyTaskState.Claimable);
    }

    // ---- state ----

    public void ChangeDTDailyLocalData(int id, int state)
    {
        Model.DTItemStateDicLocal[id] = state;
        Model.SaveDTItemStateDic();
    }

    public void ChangeDTWeekLocalData(int id, int state)
    {
        Model.DTWeekAwardStateDicLocal[id] = state;
        Model.SaveDTWeekAwardStateDic();
    }

    [Unused]
    public void AddDTWeekPointsLocal(int points) => Model.DTWeekPointsLocal.Value += points;

    public void AddDailyTaskPanelCurDayPopCount() => Model.DailyTaskPanelCurDayPoppedCount.Value++;

    public void SetIsDailyTaskActUnlocked(bool isUnlocked) => Model.IsDailyTaskActUnlocked.Value = isUnlocked;

    public void SetIsTaskOpen(bool isOpen) => Model.IsTaskOpen.Value = isOpen;

    [Unused]
    public void SetIsDTNewVersionOpen(bool isOpen) => Model.IsDTNewVersionOpened.Value = isOpen;

    [Unused]
    public void SetIsDTThirdVersionOpen(bool isOpen) => Model.IsDTThirdVersionOpened.Value = isOpen;

    [Unused]
    public void SetTodayDailyTaskShowDic(Dictionary<int, int> decisions) => Model.SetTodayDailyTaskShowDic(decisions);

    // ---- days and weeks ----

    /// <summary>Rests the tasks until the end of the day, but for half an hour at least.</summary>
    public void BeginTimeMaskCountDownTime()
    {
        var now = Clock.GetCurrentServerDateTime();
        var left = Clock.GetRemainingTimeToMidnightUTC();
        // In the day's last second, the clock already counts to the end of the next day, whose tasks must not rest.
        long secondsLeft = (now + left).Date == now.Date ? (long)left.TotalSeconds : 0;
        Model.DTIntervalCountdownEndTime.Value = Clock.GetCurrentServerUnixTime() + Math.Max(secondsLeft, ShortestRestSeconds);
        SetIsTaskOpen(false);
    }

    [Unused]
    public void RefreshNewDayData() => Model.RefreshNewDayData();

    [Unused]
    public void RefreshNewWeekData() => Model.RefreshNewWeekData();
}
