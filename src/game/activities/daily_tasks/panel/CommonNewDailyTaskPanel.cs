/*
 * Shows the task rows and week awards from the locally stored state and keeps the countdowns
 * running once a second. OnInit subscribes to the clock, refresh and claim events, then builds
 * everything through RefreshPanel; a new day or week takes the same path behind a short cover. A
 * claim goes through GainReward instead, which updates the existing rows and leaves their order
 * alone. The bar and the point number are tweened separately, so both tweens are stopped before
 * values are set directly.
 */
namespace Zanth;

public sealed class CommonNewDailyTaskPanelData : UIPanelData
{
    public const int ByHall = 1,
        ByPlayer = 2;

    public int openType;
}

/// <summary>Lists today's tasks below the week's points and awards.</summary>
public sealed partial class CommonNewDailyTaskPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const float mBarColorMaxLen = 680,
        LoadingSeconds = .3f;
    static readonly Vector2 awardOffset = new(-30, -4.2f);

    /// <summary>The cover that hides the change of the rows at a new day.</summary>
    public SceneObject ctn_loading = null!;

    /// <summary>The list, and the countdown that takes its place while the tasks rest.</summary>
    public SceneObject ctn_dailyTask = null!,
        ctn_timeMask = null!;
    public Transform ctn_week = null!,
        DailyTaskItemContent = null!;
    public SceneObject DailyTaskItemPrefab = null!,
        WeekAwardItemPrefab = null!;
    public RectTransform img_weekBarColor = null!;
    public Text text_time = null!,
        text_pointProgress = null!,
        text_countDownTime = null!;

    readonly Dictionary<int, DailyTaskLocalItem> mDailyTaskItemDic = [];
    readonly Dictionary<int, WeekAwardLocalItem> mWeekAwardItemDic = [];
    /// <summary>
    /// The one running Tick loop. InitTime stops it before starting another, or each time sync
    /// would add a further loop.
    /// </summary>
    Routine? ticking;

    static ActivityQuery Query => ActivityQuery.Instance;
    static GameDailyTaskController Tasks => GameDailyTaskController.Instance;
    static ServerTimeManager Clock => ServerTimeManager.Instance;

    protected override void OnInit(IUIData? uiData)
    {
        Hear<ServerTimeNewDayEvent>(_ => ShowNewDay());
        Hear<ServerTimeNewWeekEvent>(_ => ShowNewDay());
        Hear<ServerTimeSyncedEvent>(_ => InitTime());
        Hear<RefreshNewDailyTaskPanelEvent>(_ => RefreshPanel());
        Hear<ClaimDailyTaskAwardEvent>(e =>
        {
            StartRoutine(GainReward(e));
            CheckBeginTimeMaskCountDownTime();
        });
        RefreshPanel();
        new DailyTaskOpenTAEvent
        {
            // 0 is reported when the panel was opened without its own kind of data.
            dailytaskopentype = (uiData as CommonNewDailyTaskPanelData)?.openType ?? 0,
            taskstate = this.GetModel<ActivityModel>().DTItemStateDicLocal,
        }.Track();
    }

    /// <summary>
    /// Rewards that were granted but not yet shown come up with the panel, without the flight that
    /// follows a claim.
    /// </summary>
    protected override void OnOpen(IUIData? uiData) => ShowUnseenRewards(isNeedFly: false);

    public void OnBtnCloseClick() => Leave();

    public void OnBackKey() => Leave();

    // ---- rows ----

    void RefreshPanel()
    {
        // States are brought up to date first, because BuildRows sorts by them and the rows draw
        // them.
        Tasks.RefreshNewDTTaskStateData();
        BuildRows();
        RefreshContent();
        InitTime();
        // Comes before RefreshTimeMaskShow, so that a rest beginning here already decides whether
        // the list or the countdown is visible.
        CheckBeginTimeMaskCountDownTime();
        RefreshTimeMaskShow();
    }

    void BuildRows()
    {
        foreach (var item in mDailyTaskItemDic.Values.Concat<Component>(mWeekAwardItemDic.Values))
        {
            // Hidden at once, so that an old row is out of sight however late its destruction
            // takes effect.
            item.Object.SetActive(false);
            item.Object.Destroy();
        }
        mDailyTaskItemDic.Clear();
        mWeekAwardItemDic.Clear();
        // OrderBy is stable, so tasks of equal rank keep the order in which the dictionary yields
        // them.
        foreach (int id in DailyTaskFunc.Instance.GetDayTaskUseDic().Keys.Where(Query.IsTaskCanShow).OrderBy(RankOf))
            mDailyTaskItemDic[id] = Create<DailyTaskLocalItem>(DailyTaskItemPrefab, DailyTaskItemContent, $"task_{id}");
        foreach (var (id, award) in DailyTaskFunc.Instance.GetWeekAwardUseDic())
        {
            // An award sits where the bar will end when its points are reached, shifted by
            // awardOffset. With a week maximum of 100, an award at 50 points gets x = 340 - 30 =
            // 310.
            var item = mWeekAwardItemDic[id] = Create<WeekAwardLocalItem>(WeekAwardItemPrefab, ctn_week, $"award_{id}");
            ((RectTransform)item.Transform).At = awardOffset + new Vector2(BarWidthAt(award.needpoints), 0);
        }
    }

    /// <summary>What can be claimed comes first, and what has been claimed last.</summary>
    static int RankOf(int taskId) =>
        Query.GetDailyTaskItemStateLocal(taskId) is var state && state == DailyTaskState.Claimable ? -1 : state;

    /// <summary>
    /// The template must carry a T, because the result is used as non-null.
    /// </summary>
    static T Create<T>(SceneObject template, Transform parent, string name)
        where T : Component
    {
        var item = template.Instantiate(parent);
        item.Name = name;
        item.SetActive(true);
        return item.Get<T>()!;
    }

    void RefreshContent()
    {
        foreach (var (id, item) in mDailyTaskItemDic)
            item.Init(id);
        foreach (var (id, item) in mWeekAwardItemDic)
            item.Init(id);
        // A count-up still running from a claim would otherwise go on overwriting the final values
        // set below.
        Engine.Tweens.Kill(img_weekBarColor);
        Engine.Tweens.Kill(text_pointProgress);
        ShowPoints(Query.GetDTWeekLocalPoints());
        RefreshWeekBarProgress(withAnimation: false);
    }

    void RefreshWeekBarProgress(bool withAnimation)
    {
        Engine.Tweens.Kill(img_weekBarColor);
        // The animated change takes CountSeconds, as the number does in CountUp, so that both
        // arrive together.
        var size = img_weekBarColor.SizeDelta with { X = BarWidthAt(Query.GetDTWeekLocalPoints()) };
        if (withAnimation)
            img_weekBarColor.SizeTo(size, CountSeconds);
        else
            img_weekBarColor.SizeDelta = size;
    }

    /// <summary>
    /// The cast keeps the fraction, Max prevents a division by zero while no maximum is known, and
    /// Min stops the bar at its full length. 30 of 120 points give 680 * 0.25 = 170; 150 of 120
    /// give 680.
    /// </summary>
    static float BarWidthAt(int points) => mBarColorMaxLen * Math.Min(1, (float)points / Math.Max(1, Query.GetDTWeekLocalMaxPoints()));

    // ---- time ----

    void ShowNewDay()
    {
        ShowLoading();
        RefreshPanel();
    }

    void ShowLoading()
    {
        ctn_loading.SetActive(true);
        Engine.Tweens.Call(LoadingSeconds, () => ctn_loading.SetActive(false), this);
    }

    void InitTime()
    {
        StopRoutine(ticking);
        // Without a valid time no loop runs. The sync is requested instead, and
        // ServerTimeSyncedEvent leads back here.
        if (Clock.IsHaveValidServerTime())
            ticking = StartRoutine(Tick());
        else
            Clock.SyncServerTime();
    }

    IEnumerator Tick()
    {
        // Has no exit of its own and draws before the first wait, so the texts are right
        // immediately.
        while (true)
        {
            RefreshTime();
            HideTimeMask();
            yield return Wait.Seconds(1);
        }
    }

    void RefreshTime()
    {
        text_time.Value = Localization_Zanth.Format("time_left", Clock.GetFormatTimeRemainingToSaturdayMidnight());
        text_countDownTime.Value = Clock.GetCountdownRemainingTime(Query.GetDTIntervalCountdownEndTime());
        foreach (var item in mDailyTaskItemDic.Values)
            item.RefreshTime(Localization_Zanth.Format("time_left", Clock.GetFormatTimeRemainingToMidnight()));
    }

    void CheckBeginTimeMaskCountDownTime()
    {
        // While counting is off, a rest must not begin again: BeginTimeMaskCountDownTime sets the
        // end at least 1800 seconds from now, so a repeat ten minutes into a half-hour rest would
        // prolong it by ten minutes.
        if (!Query.IsCanAddDTCountLocalQuery() || !Query.IsCurDayTaskAllComplete())
            return;
        Tasks.BeginTimeMaskCountDownTime();
        // Fills in the new countdown without waiting for the next tick.
        RefreshTime();
    }

    void RefreshTimeMaskShow()
    {
        bool isCounting = Query.IsCanAddDTCountLocalQuery();
        ctn_timeMask.SetActive(!isCounting);
        ctn_dailyTask.SetActive(isCounting);
    }

    /// <summary>The clock only ever hides the countdown, so that the list stays after the day's last claim.</summary>
    void HideTimeMask()
    {
        if (Query.IsCanAddDTCountLocalQuery())
            RefreshTimeMaskShow();
    }
}
