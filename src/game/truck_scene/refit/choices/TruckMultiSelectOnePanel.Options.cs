namespace Zanth;

// This part fills the tray with two rows of options or a height slider. Each pick is previewed on the vehicle at once.

partial class TruckMultiSelectOnePanel
{
    const float CameraSeconds = .75f;

    /// <summary>The spacing of the two rows, and of the options where both rows are one.</summary>
    const float RowSpacing = 8;

    public ColumnLayout Content = null!;
    public SceneObject ctn_slider = null!;
    public RowLayout content_up = null!,
        content_down = null!;
    public TruckMainPanelMulChoiceContentItem truckMainPanelMulChoiceContentItemTemp = null!;

    /// <summary>The height slider, in thousandths of the lift's range.</summary>
    public Slider slider = null!;
    public Text text_height = null!;
    public HeightScale heightScale = null!;

    readonly List<TruckMainPanelMulChoiceContentItem> _tempMulChoiceContentItemList = [];

    /// <summary>The selected option, or -1 while a step is being laid out.</summary>
    int _choiceIndex = -1;

    bool IsHeight => step.Type == TruckStepType.ChangeHeight;

    /// <summary>The chosen height. One that reads like the fitted height is the fitted one, or going back to it would cost wrenches.</summary>
    int CustomValue =>
        !IsHeight ? 0
        : Lift != null
        && Changes?.Recorded(step.Id).customValue is { } fitted
        && CentimetresAt(fitted / slider.Max) == CentimetresAt(slider.Fraction)
            ? fitted
        : (int)slider.Value;

    static TruckLiftController? Lift => TruckManager.InstanceZanth.CurTruck?.Lift;

    public void InitShow(RefitStep shown)
    {
        AudioKit.PlaySound(AudioRes.TRUCK_MUL_CHOICE);
        step = shown;
        _choiceIndex = -1;
        btn_resetView.SetActive(false);
        CheckCanMoveCamera();
        Content.Object.SetActive(!IsHeight);
        ctn_slider.SetActive(IsHeight);
        LayOutOptions();
        this.SendEvent(new OpenForceMultipleSelectionOnePanelEvent(_tempMulChoiceContentItemList, step.Id));
        var start = Changes?.Of(step.Id);
        if (IsHeight)
        {
            heightScale.Show(lowest: CentimetresAt(0), highest: CentimetresAt(1));
            slider.Value = start?.customValue ?? (Lift?.GetTruckLiftHeight(step.Config.LiftGroup()) ?? 0) * slider.Max;
        }
        this.SendEvent(new TruckMulSelectClickedEvent(start?.choiceIndex ?? 0, step.Type, IsDefaultSelect: true));
    }

    void LayOutOptions()
    {
        foreach (var old in _tempMulChoiceContentItemList)
            old.Object.Destroy();
        _tempMulChoiceContentItemList.Clear();
        int count = step.Options.Count;
        var rows = OptionRows.Of(count);
        SpaceOptions();
        content_down.Object.SetActive(count > rows.Upper);
        for (int i = 0; i < count; i++)
        {
            var option = truckMainPanelMulChoiceContentItemTemp.Instantiate((i < rows.Upper ? content_up : content_down).Transform);
            option.Transform.LocalScale = new(rows.Scale);
            option.Init(step, i, Changes);
            option.Object.SetActive(true);
            _tempMulChoiceContentItemList.Add(option);
        }
        Engine.Layout.Rebuild(ctn_operation.Object); // The camera needs the tray's height.
    }

    protected override void OnScreenResize()
    {
        SpaceOptions();
        Engine.Layout.Rebuild(ctn_operation.Object);
        // A view that the player has turned follows by itself.
        if (!btn_resetView.ActiveSelf && TruckManager.InstanceZanth.CurTruck is { IsRefitting: false } truck)
            truck.ShowOptions(step.Id, isChosenAnew: Changes != null, seconds: 0);
    }

    void SpaceOptions()
    {
        var rows = OptionRows.Of(step.Options.Count);
        content_up.Spacing = Content.IsRow ? RowSpacing : rows.UpperSpacing;
        content_down.Spacing = Content.IsRow ? RowSpacing : rows.LowerSpacing;
    }

    void ShowHeight()
    {
        text_height.Value = Localization_Zanth.Format("choice_centimetres", CentimetresAt(slider.Fraction).ToString("+0;−0;0"));
    }

    int CentimetresAt(float fraction) => (int)MathF.Round(100 * Lift?.RiseAt(fraction, step.Config.LiftGroup()) ?? 0);

    void OnMulItemChoiceClick(TruckMulSelectClickedEvent e)
    {
        if (e.SelectIndex == _choiceIndex)
            return;
        _choiceIndex = e.SelectIndex;
        if (Changes != null && !e.IsDefaultSelect)
            this.SendEvent(new TruckChangeRefitChoiceInPreviewEvent(step.TruckId, step.Id, _choiceIndex));
        Preview(e.IsDefaultSelect);
    }

    /// <summary>The trucks at the ends of the slider lower and lift this one a little.</summary>
    public void OnClickHeight(int way) => ((ISteppedByKeys)slider).Step(way);

    public void OnSlide()
    {
        // A drag that holds the slider keeps moving it after Escape has closed the panel.
        if (_choiceIndex < 0 || State == PanelState.Closed)
            return;
        if (Changes != null)
            this.SendEvent(new TruckChangeCustomValueInPreviewEvent(step.TruckId, step.Id, CustomValue));
        Preview(isFirst: false);
    }

    /// <param name="isFirst">Whether the step has just opened, which moves the camera to it.</param>
    void Preview(bool isFirst)
    {
        if (IsHeight)
            ShowHeight();
        SetButtonView();
        this.SendEvent(
            new TruckChoicePreviewEvent(
                step.Id,
                _choiceIndex,
                isFirst && step.Config.CutsBehindFade() ? 0 : CameraSeconds,
                CustomValue,
                isFirst,
                Changes?.With(step.Id)
            )
        );
    }
}
