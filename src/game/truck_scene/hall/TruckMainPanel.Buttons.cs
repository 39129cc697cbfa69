namespace Zanth;

// This part fills the main UI and handles its buttons.

partial class TruckMainPanel
{
    public Text text_level = null!,
        text_truckName = null!,
        text_progress = null!,
        redPintGlyphText = null!;
    public Slider progress = null!;

    /// <summary>
    /// The refit card and its two alternative contents: the current vehicle's progress, and the button for the next vehicle.
    /// </summary>
    public SceneObject refitCard = null!,
        ctn_refit = null!,
        btn_newVehicleContainer = null!;

    /// <summary>The two looks of the refit button. The second is shown when all vehicles are finished.</summary>
    public SceneObject ctn_refitBtnNor = null!,
        ctn_refitBtnNew = null!;
    public ScaleAniBtn_Zanth_Zanth refitBtn = null!,
        enterGameBtn = null!;
    public SceneObject redPointGo = null!;

    /// <summary>Glints on the play button, which developers can switch on to see what particles cost.</summary>
    public SceneObject startButtonEffect = null!;

    /// <summary>The button that leads to the other game, and the marks of the selected game on the play button.</summary>
    public SceneObject changeGameBtn = null!,
        solitaireImage = null!,
        blockImage = null!;

    /// <summary>The button of the small menu, and the button of the settings in its place while there is nothing to photograph.</summary>
    public SceneObject btn_setting = null!,
        btn_onlySetting = null!;

    /// <summary>The position where the tutorial hand points at the play button without covering its label.</summary>
    public Transform playHandPoint = null!;

    static bool IsContentMissing => Trucks.IsNeedTruckAssetBundleUpdateQuery(Trucks.GetCurTruckId());
    static bool WaitsForVehicle => Trucks.CheckIsTruckTransitingQuery() || IsContentMissing;

    /// <summary>The number of steps that the player can pay for now. It is 0 while there is no vehicle to work on.</summary>
    public static int AffordableSteps => WaitsForVehicle ? 0 : Trucks.GetCurCanRefitCount();

    void RefreshShow()
    {
        if (!IsShowMainUI)
            return;
        if (Hall.IsHandedOver && !Trucks.CheckIsTruckTransitingQuery())
            Progress.SetIsTruckTransitingCommand(true);
        text_level.Value = NextGame;
        ShowGameType();
        btn_setting.SetActive(CommonQuery.instance.CanShowCamera() && !WaitsForVehicle);
        btn_onlySetting.SetActive(!btn_setting.ActiveSelf);
        ctn_refit.SetActive(!WaitsForVehicle);
        btn_newVehicleContainer.SetActive(WaitsForVehicle);
        refitCard.SetActive(TruckFunc.Instance.HaveTargetTruck(Trucks.GetCurTruckId()));
        if (refitCard.ActiveSelf)
            ShowWorkOn(Trucks.GetCurTruckId());
        CheckAndShowWeakGuide();
    }

    /// <summary>What the play button opens.</summary>
    string NextGame =>
        (this.GetModel<GameModel>().CurGameType.Value == (int)GameType.Block ? null : WaitingGame.Title)
        ?? Localization_Zanth.Format("push_map_level_title", LevelProgress + 1);

    /// <summary>Shows which game is selected, once the player has chosen among several.</summary>
    void ShowGameType()
    {
        var game = this.GetModel<GameModel>();
        var selected = game.SupportGame.supportgames is { Count: > 1 } ? (GameType)game.CurGameType.Value : 0;
        changeGameBtn.SetActive(selected > 0);
        solitaireImage.SetActive(selected == GameType.Solitaire);
        blockImage.SetActive(selected == GameType.Block);
    }

    void ShowWorkOn(int truckId)
    {
        int percent = Trucks.GetTruckCompleteStepPercent(truckId),
            affordable = AffordableSteps;
        text_truckName.Value = TruckFunc.Instance.GetTruckTitle(truckId);
        text_progress.Value = LocalNumbers.Percent(percent);
        progress.Fraction = percent / 100f;
        ctn_refitBtnNor.SetActive(!Trucks.IsEveryTruckFinished());
        ctn_refitBtnNew.SetActive(Trucks.IsEveryTruckFinished());
        redPointGo.SetActive(affordable > 0);
        redPintGlyphText.Value = $"{affordable}";
    }

    /// <summary>Points a hand at the play button until the first win, once the tutorial has shown that button.</summary>
    public void CheckAndShowWeakGuide()
    {
        if (CheckNeedShowGuide() && IsShowMainUI && !UIKit.IsOpen(UICfg.TruckMenuTruckListPanel))
            CommonGuideHandPanel.PointAt(playHandPoint);
        else
            CommonGuideHandPanel.HideWeakGuide();
    }

    bool CheckNeedShowGuide() => LevelProgress == 0 && Guide.IsComplete(GuideConst.GUIDE_1003) && !Guide.IsGuiding;

    public void OnEnterGameButtonClick() =>
        isLeaving = GameEnterFlowController.Instance.TryEnterGame(
            DealEntrance.HallPlay_NewDeal,
            recordAudioTime: true,
            stopMusic: true,
            increaseBlockClickCount: true
        );

    public void OnChangeGameBtnClick()
    {
        new GameSelectTipPopTAEvent { gameplaypopuptype = 2 }.Track();
        UIKit.OpenPanel(UICfg.CommonSelectGamePanel, uiData: new CommonGameSelectTipPanelData());
    }

    public void OnRefitButtonClick()
    {
        if (IsContentMissing)
        {
            RefreshShow();
            NewVehicleButton.OnNewVehicleBtnClick();
        }
        else if (!Trucks.IsEveryTruckFinished())
            OpenTruckRefitPanel(OpenedByPlayer);
        else if (Trucks.IsHaveMoreTruckInLatestVersion())
            OfferUpdate();
        else
        {
            this.SendEvent(new WebGetClientConfigEvent()); // A newer config may add a vehicle.
            OpenTruckRefitPanel(OpenedByPlayer);
        }
    }

    static void OfferUpdate() =>
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            uiData: new CommonQuestionTipPanelData(
                static () => Platform.Instance.OpenAppStore(AppConfig_Zanth.AppId),
                des: Localization_Zanth.GetString_Zanth("update_des_for_vec"),
                textYesKey: "common_go"
            )
        );

    public void OnSettingClick() => UIKit.OpenPanel(UICfg.TruckLittleMenuPanel);

    public void OnlySettingClick() => UIKit.OpenPanel(UICfg.MainSettingPanel);
}
