namespace Race.UI;

/// <summary>The race hall: the season's truck before the start line, the player's standing, the top three and the button for a race.</summary>
public sealed partial class RaceMainPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const float AfterMidnightSeconds = 2,
        RetrySeconds = 10;

    /// <summary>The name of the routines that fetch the standing.</summary>
    const string Refreshing = nameof(Refreshing);

    /// <summary>Their counters include the gems, which the race hall lacks. In an upright window they would cover half of the season's time.</summary>
    static readonly string[] panelsWithGems = [UICfg.CommonShopPanel, UICfg.TruckLackPassesPanel, UICfg.CommonGainRewardPanel];

    static readonly PerRun<List<RankUserData>> topRows = new(static () => []);
    static readonly PerRun<string> seasonOfTopRows = new(static () => "");

    public ScaleAniBtn_Zanth_Zanth buttonRace = null!;
    public TimerComponent timerComponent = null!,
        wrenchFreeTime = null!;
    public WidgetWrenchToken widgetWrenchToken = null!;
    public Transform buttonLeaderBoard = null!;
    public Text textTrophy = null!,
        textPersonalBest = null!,
        textWrenchCost = null!;
    public List<RaceLeaderBoardItem> leaderBoardItems = [];
    public SceneObject fxBestTrophy = null!,
        fxBestTime = null!;

    /// <summary>The wrench beside the price.</summary>
    public Transform endWrenchImg = null!;

    /// <summary>The two faces of the race button. The paid one holds the price.</summary>
    public SceneObject textFree = null!,
        textNoFree = null!;

    RaceBaseInfo? mRaceBaseInfo;
    PlayerRaceData mPlayerRaceData = new();

    /// <summary>The latest top rows. They outlive the panel, so that the next visit shows them at once.</summary>
    public static IReadOnlyList<RankUserData> SmallLeaderBoardRankList => topRows.Value;

    /// <summary>The open panel, or null outside the race hall.</summary>
    public static RaceMainPanel? Current => (RaceMainPanel?)UIKit.GetPanel(UICfg.RaceMainPanel);

    RaceModel Model => this.GetModel<RaceModel>();
    GuideModel Guide => this.GetModel<GuideModel>();

    /// <summary>The results and the race button. They stand below the truck, or beside it in wide windows.</summary>
    public WidePlace desk = null!;

    RaceHallStage? stage;

    int TruckId => mPlayerRaceData.truckid;

    protected override void OnOpen(IUIData? uiData)
    {
        UIKit.HidePanel(UICfg.TruckHallMenuPanel);
        if (uiData is not RaceMainPanelData { playerRaceData: { } standing } data)
            return;
        mRaceBaseInfo = data.baseInfo;
        mPlayerRaceData = standing;
        var lastVisit = data.raceRankRecord ?? new(standing);
        Hear<TruckClickEnterLevelEvent>(_ =>
            GameEnterFlowController.Instance.TryEnterGame(
                DealEntrance.HallPlay_NewDeal,
                recordAudioTime: false,
                stopMusic: true,
                increaseBlockClickCount: true
            )
        );
        CountSeasonDown();
        ShowStanding(lastVisit);
        InitWrenchFreeTime(standing);
        bool isOfYesterday = Model.GetRaceNextFreeTime() <= 0; // The last race's result was left open until after midnight.
        if (RaceTries.IsLost(standing.openmatch) || RaceHallManager.Instance.IsStandingOld || isOfYesterday)
            StartRoutine(RefreshStanding(), Refreshing);
        InitSmallLeaderBoard();
        TrackOpening();
        stage = new(TruckId, desk);
        stage.Show();
        StartRoutine(PlayIntro(lastVisit));
    }

    protected override void OnLateUpdate()
    {
        bool isCovered = !Engine.Screen.IsWide && Array.Exists(panelsWithGems, UIKit.IsOpen);
        timerComponent.Object.GetOrAdd<CanvasGroup>().Alpha = isCovered ? 0 : 1;
    }

    protected override void OnScreenResize() => stage?.AimCamera();

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines();
        stage?.Clear();
        UIKit.ShowPanel(UICfg.TruckHallMenuPanel);
        CommonGuideHandPanel.HideWeakGuide();
        RaceHallManager.Instance?.OnHallClosed();
    }

    void TrackOpening() =>
        new RacePageOpenTAEvent
        {
            competitiontheme = $"{TruckId}",
            entrytimes = Model.GetEntryTimes(),
            playercompetitionvehicle = TruckDataController.GetTruckRefitInfo(
                TruckId,
                TruckDataQuery.InstanceZanth.GetTruckUserData(TruckId) ?? new()
            ),
            seasonTimeRange = Model.SeasonTimeRange,
        }.Track();

    void CountSeasonDown() => timerComponent.CountSeasonDown(Model.GetRaceLeftTime());

    // ---- tries ----

    void InitWrenchFreeTime(PlayerRaceData data)
    {
        mPlayerRaceData = data;
        int left = Math.Max(data.dailyfreecount - data.daycount, 0),
            secondsToRefill = Model.GetRaceNextFreeTime();
        string tries = Localization_Zanth.Format("DragRace_Daily_Attempts", left, data.dailyfreecount);
        wrenchFreeTime.InitTimerComponent(secondsToRefill, () => StartRoutine(RefillTries()), overrideFormat: Describe);
        // Without a time from the server, no countdown runs.
        wrenchFreeTime.timeText.Value = secondsToRefill > 0 ? Describe(secondsToRefill) : tries;

        int price = RaceTries.PriceOf(data.openmatch, data.daycount);
        textFree.SetActive(price == 0);
        textNoFree.SetActive(price > 0);
        textWrenchCost.Value = $"{price}";

        string Describe(int seconds) => $"{tries} (<sprite=0>{TimeUtils_Zanth.FormatTime_Zanth(Math.Max(0, seconds))})";
    }

    /// <summary>
    /// The countdown is rounded down, so the server's new day begins a little later. After the season's end, none refills the tries.
    /// </summary>
    IEnumerator RefillTries()
    {
        yield return Wait.Seconds(AfterMidnightSeconds);
        while (Model.GetRaceNextFreeTime() <= 0 && Model.GetRaceLeftTime() > 0)
        {
            StartRoutine(RefreshStanding(), Refreshing);
            yield return Wait.Seconds(RetrySeconds);
        }
    }

    /// <summary>Fetches the standing again when a new day refills the tries, or a race has changed it without an answer.</summary>
    IEnumerator RefreshStanding() =>
        RaceHallManager.Instance.UpdateRaceData(
            isFromUser: false,
            this,
            (success, result) =>
            {
                if (!success)
                    return;
                CountSeasonDown();
                bool wasFree = textFree.ActiveSelf;
                InitWrenchFreeTime(result!.data!);
                if (wasFree && !textFree.ActiveSelf) // A press that is on its way to a free race must not pay for one.
                    UIRoot.Instance.IgnoreLatePress();
                if (isIntroOver)
                    ShowNews();
                StartRoutine(FetchTopRows()); // The player may be among them.
            }
        );

    // ---- the top three ----

    void InitSmallLeaderBoard()
    {
        bool isSameSeason = seasonOfTopRows.Value == Model.SeasonTimeRange;
        seasonOfTopRows.Value = Model.SeasonTimeRange;
        SetSmallLeaderBoard(isSameSeason ? [.. SmallLeaderBoardRankList] : []);
        StartRoutine(FetchTopRows());
    }

    IEnumerator FetchTopRows()
    {
        var call = RaceServer.GetRank(leaderBoardItems.Count);
        yield return call;
        if (call.Result is { code: WebResultCode.Success, data.ranklist: { } rows })
            SetSmallLeaderBoard(rows);
        else
            new RaceGetLeaderBoardFailTAEvent { failreason = call.Result.IsUnreadable ? "result == null" : $"{call.Result.code}" }.Track();
    }

    public void SetSmallLeaderBoard(List<RankUserData> list)
    {
        topRows.Value.Clear();
        topRows.Value.AddRange(list);
        foreach (var (index, item) in leaderBoardItems.Index())
            item.Set(list.ElementAtOrDefault(index));
    }

    // ---- buttons ----

    public void OnClickLeaderBoard(int enterType)
    {
        if (!Guide.IsComplete(GuideConst.GUIDE_1008_6))
            RaceHallManager.Instance.TrackGuideStep(buttonType: 8);
        Guide.Complete(GuideConst.GUIDE_1008_6);
        CommonGuideHandPanel.HideWeakGuide();
        RaceLeaderBoard.OpenEmpty().OnClickOpen();
    }

    public void OnClickTip() => UIKit.OpenPanel(UICfg.RaceTipsPanel);

    public void OnClickClose()
    {
        RaceHallManager.Instance.Exit(unloadAssetBundle: true);
        CloseSelf();
        TruckManager.InstanceZanth.Enter();
    }

    public void OnBackKey() => OnClickClose();

    /// <summary>Marks the leaderboard button for a player who has never opened it.</summary>
    public void ShowWeakGuide() => CommonGuideHandPanel.PointAt(buttonLeaderBoard.Transform, showHand: false);
}
