namespace Zanth;

/// <param name="truckIndex">A vehicle id, or -1 for the current one.</param>
/// <param name="isInPreview">Whether the player is changing a finished step.</param>
/// <param name="closeCallBack">Called when the panel has closed after a new step was paid for.</param>
public sealed class TruckMultiSelectOnePanelData(
    string titleKey,
    int stepIndex,
    int truckIndex,
    bool isInPreview,
    Action? closeCallBack = null
) : UIPanelData
{
    public readonly string titleKey = titleKey;
    public readonly RefitStep step = truckIndex == -1 ? RefitStep.OfCurrentTruck(stepIndex) : new(truckIndex, stepIndex);
    public readonly bool isInPreview = isInPreview;
    public readonly Action? closeCallBack = closeCallBack;
}

/// <summary>Lets the player try the options of a step on the vehicle. Nothing is paid until one is confirmed.</summary>
public sealed partial class TruckMultiSelectOnePanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    const float SlideSeconds = .5f,
        TitleAway = 500,
        TrayAway = -900;

    public RectTransform ctn_title = null!,
        btn_back = null!,
        ctn_operation = null!;
    public Text text_title = null!;
    public SceneObject ConfirmButton = null!,
        RestoreButton = null!;
    public Text text_confirm = null!,
        text_price = null!;

    /// <summary>The text that replaces the pay button while nothing is changed.</summary>
    public SceneObject text_unchanged = null!;
    public WidgetWrenchToken widget_wrenchToken = null!;

    /// <summary>The destination of the flying wrench icons.</summary>
    public Transform img_wrench = null!;

    /// <summary>The overlay that blocks the camera's orbit controls.</summary>
    public SceneObject Mask = null!;
    public SceneObject btn_resetView = null!;

    TruckMultiSelectOnePanelData _data = null!;
    RefitStep step;

    /// <summary>The unpaid changes, or null unless the player is changing finished steps.</summary>
    [Runtime]
    public PendingChanges? Changes { get; private set; }

    /// <summary>Opens the panel, behind a fade if the step's camera cuts instead of flying.</summary>
    public static void OpenFor(TruckMultiSelectOnePanelData data)
    {
        void Open() => UIKit.OpenPanel(UICfg.TruckMultiSelectOnePanel, UILevel.Truck, uiData: data);
        if (data.step.Config.CutsBehindFade() && TruckMainPanel.Current != null)
            CameraCut.RunBehindFade(Open);
        else
            Open();
    }

    protected override void OnInit(IUIData? uiData)
    {
        Hear<TruckMulSelectClickedEvent>(OnMulItemChoiceClick);
        Hear<TruckBeginDragCameraEvent>(_ => OnBeginDragCamera());
        Hear<TruckSwitchRefitStepInPreviewEvent>(e => InitShow(new(e.truckId, e.stepIndex)));
        Hear<TruckChangeRefitChoiceInPreviewEvent>(e =>
            Changes?.Set(e.stepIndex, Changes.Of(e.stepIndex) with { choiceIndex = e.choiceIndex })
        );
        Hear<TruckChangeCustomValueInPreviewEvent>(e =>
            Changes?.Set(e.stepIndex, Changes.Of(e.stepIndex) with { customValue = e.customValue })
        );
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        _data = (TruckMultiSelectOnePanelData)uiData!;
        Changes = _data.isInPreview ? new(_data.step.TruckId) : null;
        ConfirmButton.SetActive(!_data.isInPreview);
        widget_wrenchToken.Object.SetActive(_data.isInPreview);
        TruckMainPanel.Current?.truckCameraController.KeepVehicleAbove(ctn_operation, hasIcons: _data.isInPreview, this);
        InitAnim();
        InitShow(_data.step);
    }

    void InitAnim()
    {
        ctn_title.Object.SetActive(!_data.isInPreview);
        if (_data.isInPreview)
            return;
        text_title.Value = TruckFunc.Instance.GetTruckRelatedText(_data.step.TruckId, _data.titleKey).Text;
        ctn_title.At = new(0, TitleAway);
        ctn_title.AtYTo(0, SlideSeconds);
    }

    void SetButtonView()
    {
        RestoreButton.SetActive(Changes is { Any: true });
        text_unchanged.SetActive(Changes is { Any: false });
        if (Changes != null)
            text_price.Value = $"{Changes.Price}";
        else
            text_confirm.Value = ConfirmWords();
    }

    string ConfirmWords() =>
        step.Type switch
        {
            TruckStepType.ModelInstallationMultiple => Localization_Zanth.GetString_Zanth("choice_fit"),
            TruckStepType.ChangeHeight => Localization_Zanth.GetString_Zanth("choice_height"),
            TruckStepType.ChangeColor when ColourName() is { } colour => Localization_Zanth.Format("choice_colour", colour),
            _ => Localization_Zanth.GetString_Zanth("choice_take"),
        };

    /// <summary>Returns the selected colour's localized name, or null if it has none, as with leather.</summary>
    string? ColourName()
    {
        string key = "colour_" + step.Options[_choiceIndex];
        return Localization_Zanth.GetString_Zanth(key) is var name && name != key ? name : null;
    }

    // ---- a new step: take it, or leave it for now ----

    public void OnMulChoiceClick()
    {
        if (!TruckDataController.InstanceZanth.CompleteCurTruckStepCommand(step.Id, _choiceIndex, CustomValue))
        {
            TruckLackPassesPanel.OpenFor(WrenchLack.Refit, step.Price, step.Name);
            return;
        }
        var block = UIRoot.Instance.BlockClicks(this);
        btn_resetView.SetActive(false);
        ctn_title.AtYTo(TitleAway, SlideSeconds);
        ctn_operation
            .AtYTo(TrayAway, SlideSeconds)
            .OnComplete(() =>
            {
                UIKit.ClosePanel(this, closeAction: false);
                _data.closeCallBack?.Invoke();
                block.Release();
            });
    }

    /// <summary>In the preview, the preview panel handles the back key.</summary>
    public bool HandlesBackKey => !_data.isInPreview;

    public void OnBackKey()
    {
        CloseSelf();
        this.SendEvent(new TruckRefreshViewEvent());
        CameraCut.ReturnToDefaultView();
        TruckMainPanel.Current?.OpenTruckRefitPanel(TruckOpenTAEvent.ByGame);
    }

    // ---- finished steps: pay for all that was changed ----

    public void OnClickRestoreButton()
    {
        int price = Changes!.Price;
        if (price > GamePropQuery.instance.Wrenches)
            TruckLackPassesPanel.OpenFor(WrenchLack.Restore, price, Localization_Zanth.GetString_Zanth("preview_change"));
        else
            widget_wrenchToken.ShowPayment(price, img_wrench, RestoreButton.Transform, Restore);
    }

    void Restore()
    {
        if (State == PanelState.Closed || Changes!.Pay() is not { } paid)
            return;
        UIKit.ClosePanel(this, closeAction: false); // The preview's own tray replaces the panel at once.
        this.SendEvent(new TruckAllRefitCompleteInPreviewEvent(paid));
    }

    // ---- the camera ----

    /// <summary>Blocks the orbit controls for a step that must be seen from its own side.</summary>
    void CheckCanMoveCamera() => Mask.SetActive(!step.Config.canMoveCam);

    void OnBeginDragCamera() => btn_resetView.SetActive(true);

    public void OnClickResetView()
    {
        btn_resetView.SetActive(false);
        var hall = TruckManager.InstanceZanth;
        if (hall.CurTruck?.ViewOfOptions(step.Id, isChosenAnew: Changes != null) is not { } pose || !hall.HasCameraLeft(pose.ToData()))
            return;
        if (step.Config.CutsBehindFade())
            CameraCut.RunBehindFade(() => hall.TruckCameraMove(pose, 0, fixDuration: true, Ease.InOutSine));
        else
            hall.TruckCameraMove(pose, CameraCut.MoveSeconds, fixDuration: true, Ease.OutBack);
    }
}
