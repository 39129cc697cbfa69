namespace Zanth;

partial class ActivityModel
{
    /// <summary>Whether the panel has introduced itself by opening once.</summary>
    public PlayerPrefsBooleanProperty IsDailyTaskActUnlocked { get; } = new(DataKeyConst.IsDailyTaskActUnlocked, false);
    public PlayerPrefsIntProperty DailyTaskPanelCurDayPoppedCount { get; } = Counter(DataKeyConst.DailyTaskPanelCurDayPoppedCount);

    // No rule reads the two version flags; saves and cloud copies carry them.
    public PlayerPrefsBooleanProperty IsDTNewVersionOpened { get; } = new(DataKeyConst.IsDTNewVersionOpened, false);
    public PlayerPrefsBooleanProperty IsDTThirdVersionOpened { get; } = new(DataKeyConst.IsDTThirdVersionOpened, false);

    /// <summary>Whether actions are counted. After the day's last claim they rest until <see cref="DTIntervalCountdownEndTime"/>.</summary>
    public PlayerPrefsBooleanProperty IsTaskOpen { get; } = new(DataKeyConst.IsTaskOpen, false);
    public PlayerPrefsLongProperty DTIntervalCountdownEndTime { get; } = new(DataKeyConst.DTIntervalCountdownEndTime, 0);

    public PlayerPrefsIntProperty DTCurDayPassLevelCountLocal { get; } = Counter(DataKeyConst.DTCurDayPassLevelCountLocal);
    public PlayerPrefsIntProperty DTCurDayRefitCountLocal { get; } = Counter(DataKeyConst.DTCurDayRefitCountLocal);
    public PlayerPrefsIntProperty DTCurDayWatchRewardAdCountLocal { get; } = Counter(DataKeyConst.DTCurDayWatchRewardAdCountLocal);
    public PlayerPrefsIntProperty DTCurDayUseMagicCountLocal { get; } = Counter(DataKeyConst.DTCurDayUseMagicCountLocal);
    public PlayerPrefsIntProperty DTCurDayCompleteRaceCountLocal { get; } = Counter(DataKeyConst.DTCurDayCompleteRaceCountLocal);

    /// <summary>The day's counters in the order of <see cref="DailyTaskCondition"/>.</summary>
    public IReadOnlyList<PlayerPrefsIntProperty> DayCounters =>
        [
            DTCurDayPassLevelCountLocal,
            DTCurDayRefitCountLocal,
            DTCurDayUseMagicCountLocal,
            DTCurDayCompleteRaceCountLocal,
            DTCurDayWatchRewardAdCountLocal,
        ];

    public PlayerPrefsIntProperty DTWeekPointsLocal { get; } = Counter(DataKeyConst.DTWeekPointsLocal);

    /// <summary>The <see cref="DailyTaskState"/> of each task, by its unique id.</summary>
    public Dictionary<int, int> DTItemStateDicLocal = [];

    /// <summary>The <see cref="WeekAwardState"/> of each week award, by its unique id.</summary>
    public Dictionary<int, int> DTWeekAwardStateDicLocal = [];

    /// <summary>Today's decision for each task: 1 is shown and 0 is hidden.</summary>
    public Dictionary<int, int> TodayDailyTaskShowDic = [];

    /// <summary>The week awards that were granted, but that the player has not been shown yet.</summary>
    public HashSet<int> UnseenWeekAwards = [];

    void InitDailyTaskData()
    {
        IsDTThirdVersionOpened.Value = true;
        TodayDailyTaskShowDic = GameStorageTool.LoadJson(DataKeyConst.TodayDailyTaskShowDic, TodayDailyTaskShowDic);
        UnseenWeekAwards = GameStorageTool.LoadJson(DataKeyConst.UnseenWeekAwards, UnseenWeekAwards);
        LoadDTItemStateDic();
        LoadDTWeekAwardStateDic();
    }

    void LoadDTItemStateDic() => DTItemStateDicLocal = GameStorageTool.LoadJson(DataKeyConst.DTItemStateDicLocal, DTItemStateDicLocal);

    void LoadDTWeekAwardStateDic() =>
        DTWeekAwardStateDicLocal = GameStorageTool.LoadJson(DataKeyConst.DTWeekAwardStateDicLocal, DTWeekAwardStateDicLocal);

    public void SaveDTItemStateDic() => GameStorageTool.SaveJson(DataKeyConst.DTItemStateDicLocal, DTItemStateDicLocal);

    public void SaveDTWeekAwardStateDic() => GameStorageTool.SaveJson(DataKeyConst.DTWeekAwardStateDicLocal, DTWeekAwardStateDicLocal);

    /// <summary>Keeps which tasks are shown today.</summary>
    public void SetTodayDailyTaskShowDic(Dictionary<int, int> decisions)
    {
        TodayDailyTaskShowDic = decisions;
        SaveTodayDailyTaskShowDic();
    }

    public void SaveTodayDailyTaskShowDic() => GameStorageTool.SaveJson(DataKeyConst.TodayDailyTaskShowDic, TodayDailyTaskShowDic);

    public void AddUnseenWeekAward(int id)
    {
        UnseenWeekAwards.Add(id);
        GameStorageTool.SaveJson(DataKeyConst.UnseenWeekAwards, UnseenWeekAwards);
    }

    public void ForgetUnseenWeekAwards()
    {
        UnseenWeekAwards.Clear();
        GameStorageTool.SaveJson(DataKeyConst.UnseenWeekAwards, UnseenWeekAwards);
    }

    /// <summary>Gives a state to every task and week award of the config that has none yet.</summary>
    public void InitDailyTaskList()
    {
        RefreshDailyTaskList();
        RefreshWeekAwardDic();
    }

    public void RefreshDailyTaskList()
    {
        foreach (int id in DailyTaskFunc.Instance.GetDayTaskUseDic().Keys)
            DTItemStateDicLocal.TryAdd(id, DailyTaskState.InProgress);
        SaveDTItemStateDic();
    }

    public void RefreshWeekAwardDic()
    {
        foreach (int id in DailyTaskFunc.Instance.GetWeekAwardUseDic().Keys)
            DTWeekAwardStateDicLocal.TryAdd(id, WeekAwardState.NotReached);
        SaveDTWeekAwardStateDic();
    }

    /// <summary>Begins a day. A task without a state is in progress, so this needs no config.</summary>
    public void RefreshNewDayData()
    {
        DTItemStateDicLocal.Clear();
        SaveDTItemStateDic();
        DailyTaskPanelCurDayPoppedCount.Value = 0;
        foreach (var counter in DayCounters)
            counter.Value = 0;
        TodayDailyTaskShowDic.Clear();
        SaveTodayDailyTaskShowDic();
    }

    public void RefreshNewWeekData()
    {
        DTWeekAwardStateDicLocal.Clear();
        SaveDTWeekAwardStateDic();
        RefreshNewDayData();
        DTWeekPointsLocal.Value = 0;
        IsDTThirdVersionOpened.Value = true;
    }
}
