namespace Zanth;

/// <summary>Lets the player replay the deal, start a new one or see the statistics. The game clock pauses meanwhile.</summary>
public sealed class MainSelectDealPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    static readonly string[] ofFreeDeals = ["btn_randomGame", "btn_replay", "btn_level", "btn_statistics", "btn_homepage"];

    static readonly Dictionary<GameMode, string[]> mGameModeToShowChildNameListMap = new()
    {
        [GameMode.Normal] = ofFreeDeals,
        [GameMode.Daily] = ofFreeDeals,
        [GameMode.PushMap] = ["btn_newDeal", "btn_replay"],
        [GameMode.Strip] = ["btn_funTime", "btn_replay"],
    };

    /// <summary>The parent of the buttons, which are found by name.</summary>
    public Transform ctn_btnLayout = null!;

    /// <summary>The mark of a deal of the day that has not been won yet.</summary>
    public SceneObject red_dot = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        RefreshShow();
        UpdateDailyBtn();
        this.PauseGameClock(startAfterwards: true);
        this.CloseWithDeal();
    }

    void RefreshShow()
    {
        var shown = mGameModeToShowChildNameListMap.GetValueOrDefault(this.GetModel<GameModel>().gameMode, []);
        foreach (var button in ctn_btnLayout.Children)
            button.Object.SetActive(shown.Contains(button.Name));
        var level = ctn_btnLayout.Find("btn_level")!.Object.GetInChildren<LocalizationText_Zanth>(inactive: true)!;
        level.Value = Localization_Zanth.Format("push_map_level_title", this.GetModel<GameModel>().GetLevelProgress() + 1);
        if (!WantsReplayOnTop)
            return;
        var replay = ctn_btnLayout.Find("btn_replay")!;
        var deal = ctn_btnLayout.Find("btn_newDeal")!;
        if (replay.Index < deal.Index)
            return;
        int place = deal.Index;
        deal.SetIndex(replay.Index);
        replay.SetIndex(place);
    }

    bool WantsReplayOnTop =>
        UserDataQueryController.instance.IsUserGroupMatchTargetGroup(
            this.GetModel<ConfigModel>().CommonConfig.useReplayOnTopGroupIndex,
            UserGroupFunc.Instance.GetUserGroupDataById(UserGroupConst.useReplayOnTopGroupIndex)
        );

    public void OnBtnReplayClick() => Leave(DealType.Replay, DealEntrance.GamePanel_Replay);

    public void OnBtnNewDealClick() => Leave(DealType.NewDeal, DealEntrance.GamePanel_NewDeal);

    /// <summary>Leads from a free deal to the level, which may be half-played. The free deal waits, as it does by way of the levels' page.</summary>
    public void OnBtnLevelClick()
    {
        if (GameDataDealController.instance.Table is { CanLeaveDeal: false })
            return;
        CloseSelf();
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.PushMap, DealEntrance.GamePanel_NewDeal);
    }

    /// <summary>The button belongs to the free deals, and brings the next one.</summary>
    public void OnBtnRandomGameClick() => DealExit.LeaveFrom(this, DealType.Random, GameMode.Normal, DealEntrance.GamePanel_Random);

    void Leave(DealType type, DealEntrance entrance) => DealExit.LeaveFrom(this, type, GameMode.PushMap, entrance);

    public void OnBtnStatisticsClick() => GoTo(UICfg.MainStatisticsPanel);

    public void OnBtnHomePageClick() => GoTo(UICfg.HallPanel);

    public void OnBtnJourneyClick() => GoTo(UICfg.HallPanel, new HallPanelData { showPushMap = true });

    public void OnBtnChallengeClick() => GoTo(UICfg.HallPanel, new HallPanelData { showDaily = true });

    public void OnBtnFunTimeClick() => GoTo(UICfg.HallPanel, new HallPanelData { showStrip = true });

    void GoTo(string panel, IUIData? data = null)
    {
        UIKit.OpenPanel(panel, uiData: data);
        CloseSelf();
    }

    public void OnBtnCloseClick() => CloseAndJudgeCounting(startCount: true);

    /// <summary>Closes the panel, with which the game clock goes on.</summary>
    public void CloseAndJudgeCounting(bool startCount)
    {
        if (startCount)
            CloseSelf();
    }

    void UpdateDailyBtn() => red_dot.SetActive(!this.GetModel<GameModel>().dailyChallenge.IsPlayed(Engine.Clock.Local));

    public void OnBackKey() => OnBtnCloseClick();
}
