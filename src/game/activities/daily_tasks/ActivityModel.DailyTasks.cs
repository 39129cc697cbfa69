namespace Zanth;

partial class ActivityModel
{
    /// <summary>Whether the panel has introduced itself by opening once.</summary>
    public PlayerPrefsBooleanProperty IsDailyTaskActUnlocked { get; } = Flag(nameof(IsDailyTaskActUnlocked));
    public PlayerPrefsIntProperty DailyTaskPanelCurDayPoppedCount { get; } = Counter(nameof(DailyTaskPanelCurDayPoppedCount));

    // No rule reads the two version flags; saves and cloud copies carry them.
    public PlayerPrefsBooleanProperty IsDTNewVersionOpened { get; } = Flag(nameof(IsDTNewVersionOpened));
    public PlayerPrefsBooleanProperty IsDTThirdVersionOpened { get; } = Flag(nameof(IsDTThirdVersionOpened));

    /// <summary>Whether actions are counted. After the day's last claim they rest until <see cref="DTIntervalCountdownEndTime"/>.</summary>
    public PlayerPrefsBooleanProperty IsTaskOpen { get; } = Flag(nameof(IsTaskOpen));
    public PlayerPrefsLongProperty DTIntervalCountdownEndTime { get; } =
        new(DataKeyConst.ActivityPrefix + nameof(DTIntervalCountdownEndTime), 0);

    public PlayerPrefsIntProperty DTCurDayPassLevelCountLocal { get; } = Counter(nameof(DTCurDayPassLevelCountLocal));
    public PlayerPrefsIntProperty DTCurDayRefitCountLocal { get; } = Counter(nameof(DTCurDayRefitCountLocal));
    public PlayerPrefsIntProperty DTCurDayWatchRewardAdCountLocal { get; } = Counter(nameof(DTCurDayWatchRewardAdCountLocal));
    public PlayerPrefsIntProperty DTCurDayUseMagicCountLocal { get; } = Counter(nameof(DTCurDayUseMagicCountLocal));
    public PlayerPrefsIntProperty DTCurDayCompleteRaceCountLocal { get; } = Counter(nameof(DTCurDayCompleteRaceCountLocal));
    public PlayerPrefsIntProperty DTWeekPointsLocal { get; } = Counter(nameof(DTWeekPointsLocal));

    /// <summary>The <see cref="DailyTaskState"/> of each task, by its unique id.</summary>
    public Dictionary<int, int> DTItemStateDicLocal = [];

    /// <summary>The <see cref="WeekAwardState"/> of each week award, by its unique id.</summary>
    public Dictionary<int, int> DTWeekAwardStateDicLocal = [];

    /// <summary>Today's decision for each task: 1 is shown and 0 is hidden.</summary>
    public Dictionary<int, int> TodayDailyTaskShowDic = [];

    /// <summary>The time of each claim that has had no response yet, by task. The server recognises a claim by that time.</summary>
    public Dictionary<int, long> PendingClaims = [];

    /// <summary>The week awards that were granted, but that the player has not been shown yet.</summary>
    public List<int> UnseenWeekAwards = [];

    void InitDailyTaskData()
    {
        IsDTThirdVersionOpened.Value = true;
        TodayDailyTaskShowDic = Load(nameof(TodayDailyTaskShowDic), TodayDailyTaskShowDic);
        PendingClaims = Load(nameof(PendingClaims), PendingClaims);
        UnseenWeekAwards = Load(nameof(UnseenWeekAwards), UnseenWeekAwards);
        LoadDTItemStateDic();
        LoadDTWeekAwardStateDic();
    }

    static T Load<T>(string name, T empty) => GameStorageTool.LoadJson(DataKeyConst.ActivityPrefix + name, empty);

    static void Save<T>(string name, T value) => GameStorageTool.SaveJson(DataKeyConst.ActivityPrefix + name, value);

    void LoadDTItemStateDic() => DTItemStateDicLocal = Load(nameof(DTItemStateDicLocal), DTItemStateDicLocal);

    void LoadDTWeekAwardStateDic() => DTWeekAwardStateDicLocal = Load(nameof(DTWeekAwardStateDicLocal), DTWeekAwardStateDicLocal);

    public void SaveDTItemStateDic() => Save(nameof(DTItemStateDicLocal), DTItemStateDicLocal);

    public void SaveDTWeekAwardStateDic() => Save(nameof(DTWeekAwardStateDicLocal), DTWeekAwardStateDicLocal);

    public void SaveTodayDailyTaskShowDic() => Save(nameof(TodayDailyTaskShowDic), TodayDailyTaskShowDic);

    public void SavePendingClaims() => Save(nameof(PendingClaims), PendingClaims);

    public void SaveUnseenWeekAwards() => Save(nameof(UnseenWeekAwards), UnseenWeekAwards);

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

    public void RefreshNewDayData()
    {
        DailyTaskPanelCurDayPoppedCount.Value = 0;
        DTCurDayPassLevelCountLocal.Value = 0;
        DTCurDayRefitCountLocal.Value = 0;
        DTCurDayWatchRewardAdCountLocal.Value = 0;
        DTCurDayUseMagicCountLocal.Value = 0;
        DTCurDayCompleteRaceCountLocal.Value = 0;
        TodayDailyTaskShowDic.Clear();
        SaveTodayDailyTaskShowDic();
    }

    public void RefreshNewWeekData() => DTWeekPointsLocal.Value = 0;
}
