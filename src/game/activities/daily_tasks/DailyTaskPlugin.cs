namespace Pelvane;

/// <summary>Counts what the player does, greets the player with the daily tasks, and takes the day's counts to other computers.</summary>
sealed class DailyTaskPlugin : IStartsWithTheGame, IHallGreeter, ICloudSaveSection, ICanGetModel, ICanRegisterEvent
{
    static GameDailyTaskController Tasks => GameDailyTaskController.Instance;

    ActivityModel Model => this.GetModel<ActivityModel>();

    /// <summary>Without the server, the greeting would only take the place of another one, and show an error.</summary>
    bool CanAskServer => this.GetModel<UserModel>().isLogin && WebManager.Instance.IsNetworkReachability();

    /// <summary>The refit task depends on the vehicles that are left.</summary>
    public int Order => 1;

    public void StartWithTheGame()
    {
        this.RegisterEvent<PlayerActionEvent>(static e => Count(e.Action));
        this.RegisterEvent<ServerTimeDayEndedEvent>(static e => Tasks.ClaimFinished(e.Time));
        this.RegisterEvent<SynchronieResultEvent>(static e => Tasks.RepeatClaims(e));
        this.RegisterEvent<PlayedApartEvent>(e => Apply(e.Other));
    }

    static void Count(PlayerAction action)
    {
        switch (action)
        {
            case PlayerAction.WonLevel:
                Tasks.AddDTCurDayPassLevelCountLocal();
                break;
            case PlayerAction.Refitted:
                Tasks.AddDTCurDayRefitCountLocal();
                break;
            case PlayerAction.UsedWand:
                Tasks.AddDTCurUseMagicCountLocal();
                break;
            case PlayerAction.EndedRace:
                Tasks.AddDTCurDayCompleteRaceCountLocal();
                break;
            case PlayerAction.EarnedAdvertReward:
                Tasks.AddDTCurDayWatchRewardAdCountLocal();
                break;
        }
    }

    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = PriorityPopPanelController.PRIORITY_DAILY_TASK_PANEL,
            Condition = () => CanAskServer && IsGreetingDue(),
            OpenFunc = () => hall.StartRoutine(Tasks.AutoSendGetDTConfigDataFromServerRequest(CountGreeting)),
        };

    /// <summary>At the first arrival of a day, yesterday's tasks would still seem to wait.</summary>
    static bool IsGreetingDue()
    {
        if (ServerTimeManager.Instance.IsHaveValidServerTime())
            ServerTimeManager.Instance.RefreshActivityTimePoint();
        return ActivityQuery.Instance.IsCanDailyTaskPanelPopQuery();
    }

    static void CountGreeting(RequestOp<object?> op)
    {
        if (op.Error != null)
            return;
        Tasks.SetIsDailyTaskActUnlocked(true);
        Tasks.AddDailyTaskPanelCurDayPopCount();
    }

    public void Write(CloudCopy copy)
    {
        copy.Data.IsDTNewVersionOpened = ActivityQuery.Instance.IsDTNewVersionOpened();
        if (Model.DayCounters.Any(static counter => counter.Value > 0))
            copy.Data.DailyTaskCounts.Add(Model.DayCounters.Select(static counter => counter.Value));
    }

    /// <summary>What was done on the same day on both computers counts where there is more of it. Claims and week points come with the task list.</summary>
    public void Apply(CloudCopy copy)
    {
        if (!TimeUtils_Zanth.IsSameDay_Zanth(copy.Data.LastCheckedDateUTCTS, ServerTimeManager.Instance.GetLastCheckedDateUTCTS()))
            return;
        foreach (var (counter, count) in Model.DayCounters.Zip(copy.Data.DailyTaskCounts))
            counter.Value = Math.Max(counter.Value, count);
        Tasks.RefreshNewDTTaskStateData();
    }
}
