namespace Tovak.Common;

partial class ActivityQuery
{
    /// <summary>From this version of the config on, a day has either the refit task or the race task.</summary>
    const string EitherTaskVersion = "1.0.3";

    static Dictionary<int, DailyTaskConfigData> Tasks => DailyTaskFunc.Instance.GetDayTaskUseDic();
    static Dictionary<int, DailyTaskConfigData> WeekAwards => DailyTaskFunc.Instance.GetWeekAwardUseDic();

    // ---- the feature ----

    public bool CheckDailyTaskUnlockQuery() =>
        Game.GetLevelProgress() >= GlobalFunc.instance.GetDailyTaskActUnlockLevel()
        && UserDataQueryController.instance.IsUserGroupMatchTargetGroup(
            this.GetModel<ConfigModel>().CommonConfig.useDailyTaskGroupIndex,
            UserGroupFunc.Instance.GetUserGroupDataById(UserGroupConst.useDailyTaskGroupIndex)
        );

    public bool GetIsDailyTaskActUnlocked() => Model.IsDailyTaskActUnlocked.Value;

    [Unused]
    public bool IsCanAddDTCurDayPassLevelCountQuery() => CheckDailyTaskUnlockQuery();

    public bool IsCanAddDTCountLocalQuery() => Model.IsTaskOpen.Value && CheckDailyTaskUnlockQuery();

    public long GetDTIntervalCountdownEndTime() => Model.DTIntervalCountdownEndTime.Value;

    /// <summary>The panel opens by itself once after the unlock, and then once a day if there is something to claim.</summary>
    public bool IsCanDailyTaskPanelPopQuery()
    {
        if (!CheckDailyTaskUnlockQuery())
            return false;
        if (!GetIsDailyTaskActUnlocked())
            return true;
        return ServerTimeManager.Instance.IsHaveValidServerTime()
            && IsHaveCanClaimTaskAward()
            && Model.DailyTaskPanelCurDayPoppedCount.Value < 1;
    }

    public bool IsDTNewVersionOpened() => Model.IsDTNewVersionOpened.Value;

    [Unused]
    public bool IsDTThirdVersionOpened() => Model.IsDTThirdVersionOpened.Value;

    // ---- today's tasks ----

    public int GetDailyTaskItemStateLocal(int id) => Model.DTItemStateDicLocal.GetValueOrDefault(id);

    public Dictionary<int, int> GetTodayDailyTaskShowDic() => new(Model.TodayDailyTaskShowDic);

    /// <summary>The first answer of a day is stored and holds for that day, even if the races open or close later.</summary>
    public bool IsTaskCanShow(int taskId)
    {
        if (Model.TodayDailyTaskShowDic.TryGetValue(taskId, out int decision))
            return decision == 1;
        bool hasRaceTask = RaceDataQuery.InstanceZanth.IsRaceExpected(); // It needs a season.
        if (BuildConfig.CheckIsNewVersion(DailyTaskFunc.Instance.GetVersion(), EitherTaskVersion) == 2)
            return taskId != DailyTaskConfigData.RaceTaskId || hasRaceTask;

        var decisions = GetTodayDailyTaskShowDic();
        decisions[taskId] = 1;
        // Deciding the two at different moments could show both or neither.
        if (taskId is DailyTaskConfigData.RefitTaskId or DailyTaskConfigData.RaceTaskId)
        {
            decisions[DailyTaskConfigData.RaceTaskId] = hasRaceTask ? 1 : 0;
            decisions[DailyTaskConfigData.RefitTaskId] = hasRaceTask ? 0 : 1;
        }
        Model.SetTodayDailyTaskShowDic(decisions);
        return decisions[taskId] == 1;
    }

    /// <summary>The state is tested first, so that an arrival does not decide the day's tasks before the race season is known.</summary>
    public int CountClaimableTasks() =>
        Tasks.Keys.Count(id => GetDailyTaskItemStateLocal(id) == DailyTaskState.Claimable && IsTaskCanShow(id));

    public bool IsHaveCanClaimTaskAward() => CountClaimableTasks() > 0;

    public bool IsCurDayTaskAllComplete() =>
        Tasks.Keys.All(id => GetDailyTaskItemStateLocal(id) == DailyTaskState.Claimed || !IsTaskCanShow(id));

    public int GetDTTaskAwardLocalPoint(int taskId) => Tasks[taskId].points;

    [Unused]
    public int GetDTTaskLocalPoints(int taskId) => Tasks.GetValueOrDefault(taskId)?.points ?? 0;

    public int GetDTTaskConditionTypeLocal(int taskId) => Tasks[taskId].conditiontype;

    public string GetDTTaskTitleLocal(int taskId) =>
        IsConverted(taskId)
            ? Localization_Zanth.GetString_Zanth(Tasks[taskId].titlekey2)
            : Localization_Zanth.Format(Tasks[taskId].titlekey1, Tasks[taskId].needcount);

    // ---- progress ----

    public int GetDTCurDayPassLevelCountLocal() => Model.DTCurDayPassLevelCountLocal.Value;

    public int GetDTCurDayRefitCountLocal() => Model.DTCurDayRefitCountLocal.Value;

    public int GetDTCurDayWatchRewardAdCountLocal() => Model.DTCurDayWatchRewardAdCountLocal.Value;

    public int GetDTCurDayUseMagicCountLocal() => Model.DTCurDayUseMagicCountLocal.Value;

    public int GetDTCurDayCompleteRaceCountLocal() => Model.DTCurDayCompleteRaceCountLocal.Value;

    public bool IsNeedConvertToWatchAdTask(int conditionType) =>
        conditionType == DailyTaskCondition.Refit && TruckDataQuery.InstanceZanth.IsEveryTruckFinished();

    /// <summary>Whether one advert completes the task, because too few refit steps were left for it.</summary>
    public bool IsConverted(int taskId) =>
        IsNeedConvertToWatchAdTask(Tasks[taskId].conditiontype) && GetDTCurDayRefitCountLocal() < Tasks[taskId].needcount;

    public int GetDTTaskMaxProgressLocal(int taskId) => IsConverted(taskId) ? 1 : Tasks[taskId].needcount;

    public int GetDTTaskCompleteProgressLocal(int taskId, int conditionType)
    {
        int count = (IsConverted(taskId) ? DailyTaskCondition.WatchRewardAd : conditionType) switch
        {
            DailyTaskCondition.PassLevel => GetDTCurDayPassLevelCountLocal(),
            DailyTaskCondition.Refit => GetDTCurDayRefitCountLocal(),
            DailyTaskCondition.UseMagic => GetDTCurDayUseMagicCountLocal(),
            DailyTaskCondition.CompleteRace => GetDTCurDayCompleteRaceCountLocal(),
            DailyTaskCondition.WatchRewardAd => GetDTCurDayWatchRewardAdCountLocal(),
            _ => 0,
        };
        return Math.Min(count, GetDTTaskMaxProgressLocal(taskId));
    }

    public bool CheckDTTaskCompleteConditionLocal(int taskId, int conditionType) =>
        GetDTTaskCompleteProgressLocal(taskId, conditionType) >= GetDTTaskMaxProgressLocal(taskId);

    // ---- the week ----

    public int GetDTWeekLocalPoints() => Model.DTWeekPointsLocal.Value;

    public int GetDTWeekLocalMaxPoints() => WeekAwards.Values.Select(static award => award.needpoints).DefaultIfEmpty().Max();

    public int GetWeekAwardStateLocal(int id) => Model.DTWeekAwardStateDicLocal.GetValueOrDefault(id);

    public int GetDTWeedAwardLocalNeedPoints(int id) => WeekAwards.GetValueOrDefault(id)?.needpoints ?? 0;

    public List<AwardPropInfo> GetDTWeekLocalAward(int id) => AwardPropInfo.ListOf(WeekAwards.GetValueOrDefault(id)?.awardpropinfos);

    /// <summary>Returns the week awards that a gain has just reached.</summary>
    /// <param name="weekPoints">The points including the gain, if they are not the stored ones.</param>
    public List<int> GetNewWeekLocalAwardId(int gainedPoints, int? weekPoints = null)
    {
        int after = weekPoints ?? GetDTWeekLocalPoints();
        return
        [
            .. from award in WeekAwards.Values
            where after - gainedPoints < award.needpoints && award.needpoints <= after
            select award.uniqueid,
        ];
    }
}
