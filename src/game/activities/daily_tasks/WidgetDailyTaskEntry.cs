namespace Zanth;

/// <summary>The hall's entry of the daily tasks, with the time left in the week and the number of tasks to claim.</summary>
public sealed class WidgetDailyTaskEntry : Component, ICanGetModel
{
    const int TickMilliseconds = 1000;

    public SceneObject button = null!,
        ctn_redPoint = null!;
    public Text text_time = null!,
        text_claimable = null!;

    /// <summary>Whether the latest list request has allowed the entry.</summary>
    bool canShow;
    Routine? opening;

    static GameDailyTaskController Tasks => GameDailyTaskController.Instance;
    static ServerTimeManager Clock => ServerTimeManager.Instance;

    protected override void OnStart()
    {
        this.Hear<ServerTimeSyncedEvent>(_ => TimeTick());
        this.Hear<ClaimDailyTaskAwardEvent>(_ => TimeTick());
        this.Hear<UserLoginSuccessEvent>(_ => FetchList()); // The hall may open before a slow login has ended.
        canShow = Tasks.LastActive && ActivityQuery.Instance.CheckDailyTaskUnlockQuery();
        TimeTick();
        TimerManager.InstanceZanth.Add(_ => TimeTick(), Object, TickMilliseconds, uint.MaxValue);
        FetchList();
    }

    void FetchList()
    {
        if (!ActivityQuery.Instance.CheckDailyTaskUnlockQuery() || !this.GetModel<UserModel>().isLogin)
            return;
        TruckMainPanel.Current?.StartRoutine(
            Tasks.InitSendGetDTConfigDataFromServerRequest(op =>
            {
                Tasks.LastActive = canShow = op.Error == null;
                TimeTick();
            })
        );
    }

    public void TimeTick()
    {
        bool isShown = canShow && Clock.IsHaveValidServerTime();
        HallEntries.Show(this, button, isShown);
        if (!isShown)
            return;
        text_time.Value = Clock.GetFormatTimeRemainingToSaturdayMidnight();
        // A gift of the week that came by itself at midnight is told in the panel.
        int claimable = ActivityQuery.Instance.CountClaimableTasks() + this.GetModel<ActivityModel>().UnseenWeekAwards.Count;
        ctn_redPoint.SetActive(claimable > 0);
        text_claimable.Value = $"{claimable}";
    }

    public void OnClickDailyTaskEntry()
    {
        if (opening is not { IsOver: false })
            opening = StartRoutine(Tasks.SendGetDTConfigDataFromServerRequest());
    }
}
