namespace Zanth;

/// <summary>
/// The hall's screen, which is open for the whole visit. It hides its main UI for lists, stories and refits, and restores it afterwards.
/// </summary>
public sealed partial class TruckMainPanel : UIPanel, ICanGetModel, ICanSendEvent
{
    /// <summary>The root of the main UI.</summary>
    public SceneObject content = null!;
    public ClipPlayer mAnimation = null!;

    /// <summary>The orbit controls, which also work while the main UI is hidden.</summary>
    public TruckCameraController truckCameraController = null!;

    public WidgetRace widget_race = null!;
    public SceneObject ctn_shareEntrance = null!;

    public bool IsShowMainUI => content.ActiveSelf;

    /// <summary>Whether the player is on his way to the table.</summary>
    bool isLeaving;

    /// <summary>The open panel, or null outside the hall.</summary>
    public static TruckMainPanel? Current => (TruckMainPanel?)UIKit.GetPanel(UICfg.TruckMainPanel);

    static TruckManager Hall => TruckManager.InstanceZanth;
    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;
    static TruckDataController Progress => TruckDataController.InstanceZanth;

    int LevelProgress => this.GetModel<GameModel>().GetLevelProgress();

    /// <summary>Whether the player still gets the tutorial hand. For later players the refit list reopens by itself after a step.</summary>
    bool IsBeginner => LevelProgress <= 1;

    protected override void OnInit(IUIData? uiData)
    {
        Hear<TruckClickEnterLevelEvent>(_ =>
        {
            SwitchBtnView(true);
            OnEnterGameButtonClick();
        });
        Hear<LocalizationSwitchLanguageEvent>(_ => RefreshShow());
        Hear<GamePropChangeEvent>(_ => RefreshShow());
        Hear<TruckSaveListRenderAvatarEvent>(_ => SaveListPicture());
        Hear<TruckRegionRefreshEvent>(_ => OnTruckRegionRefreshEvent());

        Hear<TruckStepCompleteEvent>(OnTruckStepCompleteEvent);
        Hear<TruckRefitAniEffectEndEvent>(_ => StartRoutine(ReturnFromRefit()));
        Hear<TruckDeliverAniEndEvent>(_ => StartRoutine(ShowCompletion()));
        Hear<StoryStartEvent>(OnStoryStartEvent);
        Hear<StoryEndEvent>(_ => OnStoryEndEvent());

        Hear<TruckConvertOldToNewEvent>(_ => OnTruckConvertOldToNewEvent());
        Hear<TruckSelectCompleteEvent>(OnTruckSelectCompleteEvent);
        Hear<TruckNewVehicleDisplayEvent>(_ => OnTruckNewVehicleDisplayEvent());
        Hear<TruckNewVehicleDoItEvent>(_ => OnTruckNewVehicleDoItEvent());
        Hear<TruckPreviewEvent>(OnTruckPreviewEvent);
        Hear<TruckAbDownloadEndEvent>(OnTruckAbDownloadEndEvent);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        isLeaving = false;
        HideMainUI();
        debugAreaGo.SetActive(false);
        TimeSyncController.Instance.SyncTimestamp(needCoolDown: false);
        this.SendEvent(new KlondikeClearCardsEventArgs());
        this.SendEvent(new AskCloseMainPanelEvent());
        GameDataRecordController.Instance.StopCountingGameDuration();
    }

    protected override void OnClose()
    {
        base.OnClose();
        HideOpaqueBtn();
        StopRoutines();
        CommonGuideHandPanel.HideWeakGuide();
    }

    /// <summary>Connects the orbit controls to the camera and loads the vehicle's limits, if the vehicle exists.</summary>
    public void InitCameraController(CameraRig rig, int truckId)
    {
        truckCameraController.Init(rig);
        if (TruckFunc.Instance.HaveTargetTruck(truckId))
            truckCameraController.RefreshCameraAreaData(truckId);
    }

    public void ShowMainUI()
    {
        if (State == PanelState.Closed)
            return; // Lists also call this when the whole hall is closing.
        if (UIKit.IsOpen(UICfg.TruckCameraPanel))
            return; // Photo mode calls this again when it closes.
        if (isLeaving)
            return; // The refit list has closed on the way to the table, and the buttons would flash up before the door is down.
        this.SendEvent(new TruckMainPanelStartShowEvent());
        // Without a server, or with the one inside the game, an invitation would lead a friend nowhere.
        ctn_shareEntrance.SetActive(LevelProgress >= ShareEntrance.UnlockProgress && ServerDef_Zanth.IsServerShared);
        if (!IsShowMainUI)
        {
            content.SetActive(true);
            foreach (var counter in content.GetAllInChildren<PropCounter>(inactive: true))
                counter.InitShow();
            mAnimation.Play("ani_truck_main_show");
            StartRoutine(CoverScene());
        }
        if (!UIKit.IsOpen(UICfg.TruckHallMenuPanel))
            UIKit.OpenPanel(
                UICfg.TruckHallMenuPanel,
                UILevel.TruckHallMenu,
                uiData: new TruckHallMenuPanelData(TruckHallMenuItemType.WorkShop)
            );
        bool hasWaited = btn_newVehicleContainer.ActiveSelf;
        RefreshShow();
        // The refit button has taken the place of the one that led to the vehicle.
        if (hasWaited && !btn_newVehicleContainer.ActiveSelf && Engine.Input.Choice.IsInUse)
            Engine.Input.Choice.GoTo(refitBtn.Object);
        TruckRenderTexCaptureManager.InstanceZanth.SaveMissingPicture();
        if (Trucks.IsEveryTruckFinished())
            NotificationPermissionPanel.OpenIfNeeded(NotificationPermissionPanelOpenType.AllTruck);
        RefreshCargoEntry();
    }

    /// <summary>Lets the camera leave out what the main UI covers, once its animation has ended.</summary>
    IEnumerator CoverScene()
    {
        yield return Wait.For(() => !mAnimation.IsPlaying());
        if (IsShowMainUI)
            ShowOpaqueBtn();
    }

    static void ShowOpaqueBtn() => OpaqueUIManager.Instance?.SetTruckMainPanel(active: true);

    static void HideOpaqueBtn() => OpaqueUIManager.Instance?.SetTruckMainPanel(active: false);

    public void HideMainUI()
    {
        HideOpaqueBtn();
        content.SetActive(false);
        CommonGuideHandPanel.HideWeakGuide();
        UIKit.ClosePanel(UICfg.TruckHallMenuPanel);
        UIKit.ClosePanel(UICfg.QuestionTipPanel);
    }

    /// <summary>Hides the main UI and stops the music, for a scene that takes the hall's place.</summary>
    public void Exit()
    {
        HideMainUI();
        AudioKit.StopMusic();
    }

    static void SaveListPicture() => TruckRenderTexCaptureManager.InstanceZanth.SaveTruckListRenderTexture();
}
