namespace Zanth;

/// <summary>The HUD around the card table: the back button, the player's balances, the deal's counters and the toolbar.</summary>
public sealed partial class MainPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const float TopHeight = 160,
        BottomHeight = 500;

    /// <summary>In upright windows the button takes the place of the tools, because long columns reach down to them.</summary>
    const float AutoCollectHeight = 110,
        AutoCollectHeightInWide = 126;

    public CanvasGroup ctn_all = null!;
    public RectTransform ctn_top = null!,
        ctn_bottom = null!,
        ctn_autoCollect = null!;

    CanvasGroup CollectButton => ctn_autoCollect.Object.GetOrAdd<CanvasGroup>();

    /// <summary>The elements that lie over the table itself, which are hidden during the tutorial and auto-collect.</summary>
    public SceneObject ctn_middle = null!;
    public SceneObject ctn_solution = null!,
        ctn_exit = null!,
        btn_play = null!,
        ctn_tapSkip = null!;

    /// <summary>The deal's counters and name, above the table and beside it.</summary>
    public MainGameRecord[] records = [];
    public Text[] dealTexts = [];
    public CanvasGroup dealAbove = null!;

    public MainBonusTime ctn_bonusTime = null!;
    public PushMapTaskPanel ctn_pushMapTaskPanel = null!;
    public StripProgress ctn_stripProgress = null!;

    /// <summary>The back button's image, which is greyed out during the tutorial.</summary>
    public Image img_backHome = null!;

    /// <summary>The win streak's entries, around the tools and beside the table.</summary>
    public Transform[] streakEntries = [];

    /// <summary>The entry from which the win streak's icons fly to the aces.</summary>
    public Transform StreakEntry => streakEntries[Engine.Screen.IsWide ? 1 : 0];

    public WidgetThemeEntry widgetThemeEntry = null!;

    GameModel Game => this.GetModel<GameModel>();
    bool IsFreeDeal => Game.gameMode is GameMode.Normal or GameMode.Daily;

    protected override bool CoversPlay => false;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        foreach (var record in records)
        {
            record.AddEvent();
            record.RefreshShow();
        }
        ctn_bonusTime.RefreshBonusTime();
        AddEvent();
        RefreshShow();
        CheckStripMagnifierState();
        Game.isCanRecoverGame = true;
        Game.SaveIsCanRecoverGame();
    }

    protected override void OnClose()
    {
        base.OnClose();
        foreach (var record in records)
            record.OnClose();
    }

    /// <summary>The result tells them itself.</summary>
    void HideRecords()
    {
        foreach (var record in records)
            record.Object.SetActive(false);
    }

    /// <summary>In an upright window, a panel's coupons would lie over the deal's counters and name. Only a level's name is short enough.</summary>
    protected override void OnLateUpdate()
    {
        bool isCovered = !Engine.Screen.IsWide && Game.gameMode != GameMode.PushMap && WidgetRewardCoupons.InSight.Count > 0;
        dealAbove.Alpha = isCovered ? 0 : 1;
    }

    void AddEvent()
    {
        Hear<KlondikeActiveAutoCollectionEvent>(_ => HideControlsForAutoCollect(offer: !Game.mGameCardsData.isVictory));
        Hear<KlondikeStartAutoCollectionEvent>(_ => HideControlsForAutoCollect(offer: false));
        Hear<KlondikeDealCardsEventArgs>(_ => RefreshShow());
        Hear<KlondikeDealEndEvent>(_ => LetGoOfDeal());
        Hear<KlondikeGameVictoryEvent>(_ => ctn_autoCollect.Object.SetActive(false));
        // An outdated vehicle starts downloading now, before the player returns to the hall.
        Hear<KlondikeWinEvent>(_ =>
            TruckManager.InstanceZanth.CheckTruckResourceUpdate(TruckDataQuery.InstanceZanth.GetCurTruckId(), refreshMainPanel: false)
        );
        Hear<MainPanelFadeEvent>(OnMainPanelFadeEvent);
        Hear<GameSolutionCloseEvent>(_ => OnMainPanelFadeEvent(new(show: true, fadeTime: .2f)));
        Hear<AllGameCardFadeEvent>(e => CollectButton.FadeTo(e.show ? 1 : 0, e.fadeTime)); // Without cards there is nothing to collect.
        Hear<ShowVictoryTipEvent>(OnShowVictoryTipEvent);
        Hear<GameNewResultPanelOpenEvent>(_ => HideRecords());
        Hear<AskCloseMainPanelEvent>(_ => CloseSelf());
        Hear<KlondikeClearCardsEventArgs>(_ => CloseSelf());
        Hear<ChangeGameMenuShowStateEvent>(OnChangeGameMenuShowStateEvent);
        Hear<KlondikeMoveCardsFeedBackEvent>(OnKlondikeMoveCardsFeedBack);
        Hear<KlondikeVictoryAniStateChangeEvent>(e => ctn_tapSkip.SetActive(e.start));
        Hear<KlondikeClickHintEvent>(_ => PlayHintBtnShakeAni());
        Hear<LocalizationSwitchLanguageEvent>(_ => ShowDeal());
        Hear<CloudCopyAppliedEvent>(_ => OnProgressOfAnotherComputer());
    }

    /// <summary>The player may be further in the levels there, and may have begun to earn double.</summary>
    void OnProgressOfAnotherComputer()
    {
        if (Game.mGameCardsData.IsOver) // The result is about the level that was won here.
            return;
        ShowDeal();
        Game.JoinWrenchBonus();
    }

    /// <summary>Resets the panel for a new deal, which may be of another game mode.</summary>
    void RefreshShow()
    {
        Object.GetOrAdd<CanvasGroup>().Alpha = 1;
        ctn_all.TakesHits = true;
        foreach (var record in records)
            record.Object.SetActive(IsFreeDeal);
        ctn_victoryTip.Object.SetActive(false);
        ctn_mainFeedBackEffect.Object.SetActive(false);
        ctn_pushMapTaskPanel.Object.SetActive(Game.gameMode == GameMode.PushMap);
        ctn_pushMapTaskPanel.RefreshShow();
        ctn_stripProgress.Init();
        ctn_autoCollect.Object.SetActive(false);
        CollectButton.Alpha = 1;
        ShowTools(!mBlockMenu);
        ctn_solution.SetActive(IsFreeDeal);
        ctn_exit.SetActive(Game.gameMode is GameMode.PushMap or GameMode.Strip);
        ctn_tapSkip.SetActive(false);
        btn_play
            .GetInChildren<LocalizationText_Zanth>(inactive: true)!
            .ChangeKey_Zanth(OffersOtherDeal ? "table_new_deal" : "common_retry");
        ctn_exit
            .GetInChildren<LocalizationText_Zanth>(inactive: true)!
            .ChangeKey_Zanth(Game.gameMode == GameMode.Strip ? "reveal_leave" : "table_leave_journey");
        ShowDeal();
        AdapterScreen();
    }

    void ShowDeal()
    {
        foreach (var text in dealTexts)
            text.Value =
                Game.gameMode == GameMode.Strip ? StripFunc.TitleOf(StripDataQuery.instance.GetCurStripIDQuery())
                : IsFreeDeal ? Localization_Zanth.GetString_Zanth("table_deal")
                : Localization_Zanth.Format("push_map_level_title", Game.GetLevelProgress() + 1);
    }

    protected override void OnScreenResize()
    {
        AdapterScreen();
        EndHintBtnAni();
        if (Engine.Screen.IsWide && isMenuHidden)
            ShowMenu(true);
    }

    void AdapterScreen()
    {
        float top = Platform.Instance.GetSafeAreaMaxY(),
            bottom = Platform.Instance.GetSafeAreaBottomMargin();
        ctn_top.SizeDelta = ctn_top.SizeDelta with { Y = top + TopHeight };
        ctn_bottom.SizeDelta = ctn_bottom.SizeDelta with { Y = bottom + BottomHeight };
        ctn_autoCollect.At = new(0, bottom + (Engine.Screen.IsWide ? AutoCollectHeightInWide : AutoCollectHeight));
        var task = (RectTransform)ctn_pushMapTaskPanel.Transform;
        task.OffsetMax = task.OffsetMax with { Y = -top };
    }

    /// <param name="offer">Whether to show the button that starts auto-collect.</param>
    internal void HideControlsForAutoCollect(bool offer)
    {
        FadeTools(show: false);
        if (!offer)
            return;
        ctn_autoCollect.Object.SetActive(true);
        AudioKit.PlaySound(AudioRes.AUTO_COLLECT);
    }
}
