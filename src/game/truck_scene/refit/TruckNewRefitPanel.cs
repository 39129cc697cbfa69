namespace Zanth;

public sealed class TruckNewRefitPanelData : UIPanelData
{
    /// <summary>How the list was opened, as one of the constants of <see cref="TruckOpenTAEvent"/>.</summary>
    public int OpenType;

    /// <summary>The callback that restores the hall's UI. It is not called when the list closes for a step or for the preview.</summary>
    public Action? CloseCallback;

    /// <summary>Whether the vehicle has just been delivered, so that its gift is still to be shown.</summary>
    public bool truckComplete;
}

/// <summary>The refit list, which shows the current vehicle's available steps and its progress.</summary>
public sealed partial class TruckNewRefitPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The sheet's width in a wide window, with the free strips on both sides.</summary>
    static readonly Vector2 cover = new(1140, 0);

    public Text text_title = null!;
    public WidgetWrenchToken widget_wrenchToken = null!;
    public WidgetProp widget_gem = null!;
    public WidgetRewardCoupons widget_rewardCoupons = null!;
    public ClipPlayer ani_refit = null!;

    /// <summary>The rows for the steps of the current group whose completion animation has not played.</summary>
    public List<TruckRefitPanelContentItem> RefitContentItemTemplates = [];
    public RectTransform ctn_scrollView = null!;
    public ColumnLayout sheet = null!,
        scrollContent = null!;

    /// <summary>The locked delivery step, shown so that the player sees the goal.</summary>
    public SceneObject ctn_handOver = null!;
    public Image img_handOver = null!;
    public Text text_handOver = null!;

    /// <summary>The button that starts a deal, shown while there is something left to pay for.</summary>
    public SceneObject ctn_play = null!;
    public SceneObject btn_restore = null!;
    public Text text_wrenches = null!,
        text_wellDone = null!;

    TruckNewRefitPanelData _newRefitPanelData = new();
    bool skipsCloseCallback;

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;
    static int TruckId => Trucks.GetCurTruckId();
    static string TruckName => TruckFunc.Instance.GetTruckTitle(TruckId);
    IEnumerable<TruckRefitPanelContentItem> ShownRows => RefitContentItemTemplates.Where(static row => row.Object.ActiveSelf);

    protected override void OnInit(IUIData? uiData)
    {
        Hear<TruckBeginToRefitEvent>(e => FlyWrenchToken(e.contentItem));
        Hear<GamePropChangeEvent>(OnGamePropChangeEvent);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        AudioKit.PlaySound(AudioRes.TASK_OPEN);
        _newRefitPanelData = uiData as TruckNewRefitPanelData ?? new();
        text_title.Value = TruckName;
        if (_newRefitPanelData.truckComplete)
            ShowCountersBeforeGift();
        InitShow();
        ctn_scrollView.Height = scrollContent.Preferred().Y;
        RefreshProgress();
        ReportThinkEvent();
        StartRoutine(InitDisplayAnim());
        ShowVehicleBehind();
    }

    /// <summary>Freezes the hall behind the list, in a wide window once the vehicle stands beside it.</summary>
    void ShowVehicleBehind()
    {
        var hall = TruckManager.InstanceZanth;
        Hold(nameof(hall.SlideVehicleAside), () => hall.SlideVehicleAside(default));
        hall.SlideVehicleAside(cover, () => Render.GarageRenderTextureCapturer.ShowBehind(this));
    }

    void ReportThinkEvent() =>
        new TruckOpenTAEvent
        {
            Truckopentype = _newRefitPanelData.OpenType,
            truckID = TruckId,
            truckIndex = Trucks.GetTruckIndexByTruckId(TruckId),
        }.Track();

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines();
        if (!skipsCloseCallback)
            _newRefitPanelData.CloseCallback?.Invoke();
    }

    // ---- rows ----

    void InitShow()
    {
        List<int> open =
        [
            .. Trucks.GetCurRefitGroup(isIgnoreUIAnim: false).Where(static step => !Trucks.GetStepIsUiAnimFinishedQuery(step)),
        ];
        foreach (var (i, row) in RefitContentItemTemplates.Index())
        {
            row.Object.SetActive(i < open.Count);
            if (i < open.Count)
                row.SetData(new(TruckId, open[i]));
        }
        text_wellDone.Object.SetActive(open.Count == 0);
        text_wellDone.Value = Localization_Zanth.Format("reward_truck", TruckName);
        ShowHandOver();
        btn_restore.SetActive(Trucks.IsCanShowBtnRestoreInRefitPanel(TruckId));
        ctn_play.SetActive(ctn_handOver.ActiveSelf || ShownRows.Any(static row => row.Step is { Record: null, Price: > 0 }));
        ShowWrenches();
    }

    void ShowHandOver()
    {
        var last = new RefitStep(TruckId, TruckFunc.Instance.GetTruckDeliverStepId(TruckId));
        ctn_handOver.SetActive(last.Id > 0 && last.Record == null && !ShownRows.Any(row => row.Step == last));
        if (ctn_handOver.ActiveSelf)
        {
            img_handOver.Sprite = last.Icon;
            text_handOver.Value = last.Name;
        }
    }

    /// <param name="price">What is being paid, which is still in the box.</param>
    void ShowWrenches(int price = 0) =>
        text_wrenches.Value = Localization_Zanth.Format("refit_have", LocalNumbers.Count(GamePropQuery.instance.Wrenches - price));

    /// <summary>Refreshes the rows, because wrenches can arrive while the list is open.</summary>
    void OnGamePropChangeEvent(GamePropChangeEvent e)
    {
        if (e.GamePropId != GamePropId.WrenchToken)
            return;
        foreach (var row in ShownRows)
            row.SetData(row.Step);
        ShowWrenches();
    }

    // ---- a step begins ----

    /// <summary>
    /// Animates a step's payment. The wrenches are really spent when the step is recorded, after the player has chosen any option.
    /// </summary>
    void FlyWrenchToken(TruckRefitPanelContentItem row)
    {
        ShowWrenches(row.Step.Price);
        if (row.Step.Price == 0)
        {
            BeginToRefit(row.Step);
            return;
        }
        widget_wrenchToken.ShowPayment(row.Step.Price, row.img_wrench, row.btn_refit.Transform, () => BeginToRefit(row.Step));
    }

    /// <summary>A step that is paid for while newer progress waits would undo what that has brought.</summary>
    void BeginToRefit(RefitStep step)
    {
        if (State == PanelState.Closed || SynchroniesController.Instance.IsAboutToReplaceProgress)
            return;
        CloseWithoutCallback();
        if (step.HasChoice)
            TruckMultiSelectOnePanel.OpenFor(new(step.NameKey, step.Id, step.TruckId, isInPreview: false));
        else if (!TruckDataController.InstanceZanth.CompleteCurTruckStepCommand(step.Id))
            _newRefitPanelData.CloseCallback?.Invoke();
    }

    void CloseWithoutCallback()
    {
        skipsCloseCallback = true;
        UIKit.ClosePanel(this, closeAction: false);
    }

    // ---- other buttons ----

    public void OnClickCloseBtn() => CloseSelf();

    public void OnBackKey() => CloseSelf();

    public void OnClickPlay()
    {
        GameEnterFlowController.Instance.PlayForRewards();
        CloseSelf();
    }

    /// <summary>Opens the preview, where the player can change the options of finished steps.</summary>
    public void OnClickRestoreBtn()
    {
        var data = new TruckPreviewPanelData
        {
            truckName = TruckName,
            truckId = TruckId,
            openType = TruckPreviewPanelData.FromRefitList,
            closeCallback = _newRefitPanelData.CloseCallback,
        };
        CloseWithoutCallback();
        ((TruckPreviewPanel)UIKit.OpenPanel(UICfg.TruckPreviewPanel, uiData: data)).RestoreFromRefitPanel();
    }
}
