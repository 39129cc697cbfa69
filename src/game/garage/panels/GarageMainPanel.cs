using Newtonsoft.Json;

namespace Garage.UI;

/// <summary>The garage's screen, which is open from entering the tab to leaving it. Its controls make way for the picker and the view mode.</summary>
public sealed partial class GarageMainPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    public const float FadeSeconds = .15f;
    const float DarkSeconds = .05f;

    /// <summary>How long it takes after the camera's cut until the room is bright again.</summary>
    public const float BrightenSeconds = DarkSeconds + FadeSeconds;

    public GarageCameraController garageCameraController = null!;
    public GarageEditorCameraController garageEditorCameraController = null!;
    public GarageUI garageUI = null!;
    public WidgetProp widget_gem = null!;

    /// <summary>All buttons, and the counters, which stay while the picker is open.</summary>
    public SceneObject buttonsNode = null!,
        topNode = null!;
    public CanvasGroup buttonsGroup = null!;
    public Image darkImageLayer = null!;
    public SceneObject saveDefaultCameraPositionButton = null!,
        showDefaultCameraPositionButton = null!;

    /// <summary>The point that the garage opened on, or whose picker was opened last.</summary>
    int mPointId = GarageDef.WALL_ID;

    static GarageManager Manager => GarageManager.InstanceZanth!;
    static GarageFunc Tables => GarageFunc.Instance;

    bool IBackKeyHandler.HandlesBackKey => buttonsNode.ActiveSelf;

    protected override void OnInit(IUIData? uiData)
    {
        Hear<TruckClickEnterLevelEvent>(_ => StartDeal());
        Hear<TruckAbDownloadEndEvent>(OnTruckAbDownloadEndEvent);
        Hear<GamePropChangeEvent>(_ => OnPropChanged());
        Hear<GarageWatchAdEvent>(_ => CheckAdvert());
        Hear<ServerTimeDayEndedEvent>(_ => CheckAdvert()); // A new day has new adverts.
        // Without a connection, nothing has answered the last question.
        Hear<UserLoginSuccessEvent>(_ => CheckAdvert());
        this.AskAgainWithCoupons(() => btnAd.ActiveSelf, CheckAdvert);
        Hear<GarageUnLockDecorationEvent>(OnDecorationUnlocked);
        Hear<GarageSkinRewardedEvent>(e => StartRoutine(FlyRewards(e.rewardInfos)));
        CheckAdvert();
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        saveDefaultCameraPositionButton.SetActive(ConfigFunc.instance.CanSaveSources);
        showDefaultCameraPositionButton.SetActive(ConfigFunc.instance.CanSaveSources);
        _skinActivity.Object.SetActive(!Tables.GetIsAllReward());
        if (_skinActivity.Object.ActiveSelf)
            _skinActivity.OnSkinActivityWidgetInit();
        RefreshDiceButton();
    }

    public void OnBackKey() => this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.WorkShop));

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines();
        _skinActivity.OnSkinActivityWidgetClose();
        UIKit.ClosePanel(UICfg.CommonGarageTipPanel); // It speaks of the garage's buttons.
    }

    public void InitGarageCameraController(Transform cameraRoot, Camera camera) => garageCameraController.Init(cameraRoot, camera);

    public void InitGarageEditorCameraController(Transform cameraRoot, Camera camera) =>
        garageEditorCameraController.Init(cameraRoot, camera);

    /// <summary>Does what takes long before <see cref="Enter"/> shows the room.</summary>
    public void Prepare(IReadOnlyDictionary<int, DecorationPoint> decorationPoints)
    {
        garageUI.InitBubble(decorationPoints);
        var garage = GarageDataQuery.InstanceZanth;
        mPointId = garage.IsKnown ? garage.GetFocusPointId() : GarageDef.WALL_ID;
    }

    /// <returns>The camera's glide to the point that the garage opens on.</returns>
    public IWait Enter()
    {
        garageUI.ShowBubble();
        return ShowPoint();
    }

    public void Exit() => garageUI.HideBubble();

    void OnPropChanged()
    {
        garageUI.RefreshHighlights();
        RefreshDiceButton();
    }

    // ---- making way ----

    public void StartSetDecoration(int pointId)
    {
        mPointId = pointId;
        garageCameraController.event_cameraTouchArea.Enabled = false;
        garageUI.HideBubble();
        SetButtons(active: false);
    }

    public void EndSetDecoration()
    {
        garageUI.ShowBubble();
        SetButtons(active: true);
    }

    /// <summary>Buttons that come back do so gently, like the tab bar below them. After a cut of the camera they come with the room.</summary>
    public void SetButtons(bool active)
    {
        buttonsNode.SetActive(active);
        if (active && !darkImageLayer.Object.ActiveSelf)
            buttonsGroup.FadeTo(1, FadeSeconds).From(0);
    }

    public void SetAllButton(bool active)
    {
        SetButtons(active);
        topNode.SetActive(active);
        if (active)
        {
            garageUI.ShowBubble();
            UIKit.ShowPanel(UICfg.TruckHallMenuPanel);
        }
        else
        {
            garageUI.HideBubble();
            UIKit.HidePanel(UICfg.TruckHallMenuPanel);
        }
    }

    /// <summary>
    /// Fades the room to black and back, to hide a cut of the camera after <see cref="FadeSeconds"/>. Buttons that are shown meanwhile come with
    /// the room.
    /// </summary>
    public void ScreenDark()
    {
        Engine.Tweens.Kill(darkImageLayer);
        Engine.Tweens.Kill(buttonsGroup);
        darkImageLayer.Object.SetActive(true);
        buttonsGroup.Alpha = 0;
        Engine
            .Tweens.Sequence(darkImageLayer)
            .Append(darkImageLayer.FadeTo(1, FadeSeconds))
            .AppendPause(DarkSeconds)
            .Append(darkImageLayer.FadeTo(0, FadeSeconds))
            .Join(buttonsGroup.FadeTo(1, FadeSeconds))
            .OnComplete(() => darkImageLayer.Object.SetActive(false));
    }

    public void OnClickView() => Manager.EnterView();

    // ---- what the hall's screen does while it is open ----

    static void StartDeal() =>
        GameEnterFlowController.Instance.TryEnterGame(
            DealEntrance.HallPlay_NewDeal,
            recordAudioTime: false,
            stopMusic: true,
            increaseBlockClickCount: true
        );

    static void OnTruckAbDownloadEndEvent(TruckAbDownloadEndEvent e)
    {
        var hall = TruckManager.InstanceZanth;
        if (e.TruckId != TruckDataQuery.InstanceZanth.GetCurTruckId())
            return;
        if (hall.IsTurntableEmpty && !hall.IsHandedOver)
        {
            hall.SetTruckIdToCurTruckId();
            hall.InitCurTruck();
            hall.CurTruck?.Object.SetActive(false);
        }
        hall.CheckDownloadNextCar();
    }

    // ---- authoring ----

    public void OnClickSaveDefaultCameraPosition()
    {
        var pose = garageCameraController.GetCameraData();
        Tables.GetAllGaragePointCameraData()[mPointId] = pose;
        if (Tables.SaveGaragePointCameraData())
            Log.Info($"Save CameraData pointId {mPointId} {JsonConvert.SerializeObject(pose)}");
    }

    public void OnClickShowDefaultCameraPosition() => ShowPoint();

    IWait ShowPoint() =>
        Tables.GetGaragePointCameraData(mPointId) is { } pose
            ? garageCameraController.SetView(pose)
            : garageCameraController.SetDefaultView();
}
