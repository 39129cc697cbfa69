namespace Zanth;

public sealed class TruckPreviewPanelData : UIPanelData
{
    /// <summary>The screens that open the preview. The return from a replayed drive counts as the vehicle list.</summary>
    public const int FromRefitList = 1,
        FromVehicleList = 2;

    /// <summary>The vehicle's name, or its text key.</summary>
    public string truckName = "";
    public int truckId = -1;
    public int openType = FromVehicleList;

    /// <summary>The callback that restores the hall's UI. Only the refit list sets it.</summary>
    public Action? closeCallback;
}

/// <summary>Shows one of the player's vehicles, with buttons to replay its drive, take a photo or change its options.</summary>
public sealed partial class TruckPreviewPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The frames to wait before a newly shown vehicle can be captured.</summary>
    const int SettleFrames = 2;

    /// <summary>The root of the panel's whole UI, which is hidden in photo mode.</summary>
    public SceneObject ctn_container = null!;
    public Text text_title = null!,
        text_finished = null!;
    public SceneObject ctn_finished = null!,
        ctn_buttons = null!;
    public SceneObject btn_refit = null!,
        btn_review = null!,
        btn_camera = null!,
        btn_return = null!;

    enum Page
    {
        Buttons,
        Steps,
        Options,
    }

    TruckPreviewPanelData truckPreviewPanelData = new();
    Page page;

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;
    static TruckManager Hall => TruckManager.InstanceZanth;
    int TruckId => truckPreviewPanelData.truckId;
    int TruckIndex => Trucks.GetTruckIndexByTruckId(TruckId);
    public bool IsFromRefitPanel => truckPreviewPanelData.openType == TruckPreviewPanelData.FromRefitList;

    protected override void OnInit(IUIData? uiData)
    {
        Hear<TruckOpenPreviewRefitSecondContainerEvent>(e => OpenRefitSecondContainer(e.itemIndex, e.truckId, e.stepIndex));
        Hear<TruckSwitchRefitStepInPreviewEvent>(e => SwitchTo(e.itemIndex));
        Hear<TruckChoicePreviewEvent>(_ => MarkChanges());
        Hear<TruckAllRefitCompleteInPreviewEvent>(OnTruckAllRefitCompleteInPreviewEvent);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        truckPreviewPanelData = uiData as TruckPreviewPanelData ?? new();
        btn_camera.SetActive(!IsFromRefitPanel && CommonQuery.instance.CanShowCamera());
        btn_refit.SetActive(Trucks.IsCanShowBtnRestoreInRefitPanel(TruckId));
        btn_review.SetActive(Trucks.IsTruckAllStepRefitCompletedQuery(TruckId));
        text_finished.Value = Localization_Zanth.Format("vehicles_finished", LocalTimes.Day(Trucks.GetTruckRefitDoneTime(TruckId) ?? ""));
        ShowPage(Page.Buttons);
        if (!File.Exists(TruckRenderTexCaptureManager.PathOf(TruckId)))
            StartRoutine(TakeListPicture());
        EnterPanelTAReport();
    }

    void EnterPanelTAReport() => new TruckEnterPreviewUITAEvent { truckID = TruckId, truckIndex = TruckIndex }.Track();

    protected override void OnClose()
    {
        base.OnClose();
        CloseMultiSelectOnePanel();
        new TruckExitPreviewUITAEvent().Track();
    }

    static IEnumerator TakeListPicture()
    {
        for (int i = 0; i < SettleFrames; i++)
            yield return null;
        TruckRenderTexCaptureManager.InstanceZanth.SaveTruckListRenderTexture();
    }

    void ShowPage(Page next)
    {
        var before = page;
        page = next;
        if (page != Page.Options)
        {
            CloseMultiSelectOnePanel();
            text_title.Value = Localization_Zanth.GetString_Zanth(truckPreviewPanelData.truckName);
        }
        ctn_buttons.SetActive(page == Page.Buttons);
        // A vehicle that was finished in an old version has no date.
        ctn_finished.SetActive(
            page == Page.Buttons && btn_review.ActiveSelf && !string.IsNullOrEmpty(Trucks.GetTruckRefitDoneTime(TruckId))
        );
        ShowTray(before);
        ScrollViewSecondContainer.Object.SetActive(page == Page.Options && otherSteps.Count > 1);
        btn_return.SetActive(page > (IsFromRefitPanel ? Page.Steps : Page.Buttons));
        if (page == Page.Steps)
            TruckMainPanel.Current?.truckCameraController.KeepVehicleAbove(
                (RectTransform)ctn_refitFirstContainer.Transform,
                hasIcons: false,
                this
            );
        else
            TruckMainPanel.Current?.truckCameraController.UseWholeWindow();
    }

    /// <summary>The tray with the steps fades in and out. Only the options' tray, which closes at once, makes way for it at once.</summary>
    void ShowTray(Page before)
    {
        var tray = ctn_refitFirstContainer;
        var group = tray.GetOrAdd<CanvasGroup>();
        Engine.Tweens.Kill(group);
        group.TakesHits = page == Page.Steps;
        if (page == Page.Steps)
        {
            tray.SetActive(true);
            group.FadeTo(1, PanelOpenFade.FadeSeconds).From(before == Page.Options ? 1 : 0);
        }
        else if (page == before)
            tray.SetActive(false);
        else
            // It goes slowly at first, or the floor would shine through before the options' tray has come in below it.
            group.FadeTo(0, PanelOpenFade.FadeSeconds).Ease(Ease.InCubic).OnComplete(() => tray.SetActive(false));
    }

    // ---- buttons ----

    public void OnBtnReviewClick()
    {
        Hall.ReviewTruckDeliverAndDrive();
        CloseSelf();
    }

    public void OnClickCamera()
    {
        ChangeShowState(show: false);
        new OpenThePhotoPage { openthephotopagetype = OpenThePhotoPage.FromPreview }.Track();
        UIKit.OpenPanel(
            UICfg.TruckCameraPanel,
            uiData: new TruckCameraPanelData { closeAction = CameraCut.RememberView() + (() => ChangeShowState(show: true)) }
        );
    }

    public void ChangeShowState(bool show)
    {
        if (this.IsAlive())
            ctn_container.SetActive(show);
    }

    // ---- going back, which discards unpaid changes ----

    public bool HandlesBackKey => ctn_container.ActiveSelf;

    public void OnBackKey()
    {
        if (btn_return.ActiveSelf)
            OnBtnReturnClick();
        else
            OnCloseBtnClick();
    }

    public void OnBtnReturnClick()
    {
        CameraCut.ReturnToDefaultView();
        if (page != Page.Options)
        {
            CloseRefitFirstContainer();
            return;
        }
        this.SendEvent(new TruckRefreshViewEvent());
        CloseRefitSecondContainer();
    }

    public void OnCloseBtnClick()
    {
        if (TruckMainPanel.Current is not { } hall)
            return;
        if (truckPreviewPanelData.closeCallback is { } showHall)
        {
            CloseSelf();
            this.SendEvent(new TruckRefreshViewEvent());
            showHall();
            CameraCut.ReturnToDefaultView();
            return;
        }
        var block = UIRoot.Instance.BlockClicks(this);
        UIRoot.Instance.RollerDoor.Close(() =>
        {
            block.Release();
            if (State == PanelState.Closed)
                return; // The code that closed the panel is changing the scene, and raises the door itself.
            UIKit.ClosePanel(this, closeAction: false);
            BringBackCurrentTruck(hall);
            UIRoot.Instance.RollerDoor.Open();
        });
    }

    void BringBackCurrentTruck(TruckMainPanel hall)
    {
        hall.ShowMainUI();
        Hall.ClearTruckWorkShop();
        int current = Trucks.GetCurTruckId();
        if (!Trucks.CheckIsTruckTransitingQuery() && !Trucks.IsNeedTruckAssetBundleUpdateQuery(current))
        {
            Hall.RecordAudioTime();
            Hall.LoadOneVehicleByTruckId(current);
        }
        Hall.RefreshTruckManager();
        Hall.InitCameraArea();
        Hall.InitCameraController();
        this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.TruckList));
    }
}
