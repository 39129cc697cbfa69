using HostGameFramework.Runtime;
using Tovak.Framework.Audio;
using Zanth.Game;

namespace Zanth;

// What stands on the tray: options in two rows, or the slider of a height. Whatever is picked is tried on the vehicle at once.

partial class TruckMultiSelectOnePanel
{
    const float CameraTime = .75f;

    public SceneObject Content = null!, ctn_slider = null!;
    public RowLayout content_up = null!, content_down = null!;
    public TruckMainPanelMulChoiceContentItem truckMainPanelMulChoiceContentItemTemp = null!;
    /// <summary>In thousandths of the lift's way.</summary>
    public Slider slider = null!;
    public Text text_height = null!;

    readonly List<TruckMainPanelMulChoiceContentItem> _tempMulChoiceContentItemList = [];
    /// <summary>-1 while a step is being laid out.</summary>
    int _choiceIndex = -1;

    bool IsHeight => step.Type == TruckStepType.ChangeHeight;
    int CustomValue => IsHeight ? (int)slider.Value : 0;

    void InitShow(RefitStep shown)
    {
        AudioKit.PlaySound(AudioRes.TRUCK_MUL_CHOICE);
        (step, _choiceIndex) = (shown, -1);
        btn_resetView.SetActive(false);
        Mask.SetActive(!TruckFunc.instance.GetCanMoveCameraByBuildId(step.Id, step.TruckId));
        Content.SetActive(!IsHeight);
        ctn_slider.SetActive(IsHeight);
        LayOutOptions();
        var start = Changes?.Of(step.Id);
        if (IsHeight) slider.Value = start?.customValue ?? LiftHeight() * slider.Max;
        this.SendEvent(new TruckMulSelectClickedEvent(start?.choiceIndex ?? 0, (int)step.Type, true));
    }

    void LayOutOptions()
    {
        foreach (var old in _tempMulChoiceContentItemList) old.Object.Destroy();
        _tempMulChoiceContentItemList.Clear();
        int count = step.Options.Count;
        var rows = OptionRows.Of(count);
        (content_up.Spacing, content_down.Spacing) = (rows.UpperSpacing, rows.LowerSpacing);
        content_down.Object.SetActive(count > rows.Upper);
        for (int i = 0; i < count; i++)
        {
            var option = truckMainPanelMulChoiceContentItemTemp.Instantiate((i < rows.Upper ? content_up : content_down).Transform);
            option.Transform.LocalScale = new(rows.Scale);
            option.Init(step, i, costs: Changes != null && Changes.Recorded(step.Id).choiceIndex != i);
            option.Object.SetActive(true);
            _tempMulChoiceContentItemList.Add(option);
        }
    }

    float LiftHeight()
    {
        if (TruckManager.Instance.mCurTruck is not { Destroyed: false } truck) return 0;
        return truck.Object.Get<TruckLiftController>()?.HeightValue
            ?? truck.Object.Get<TruckLiftExController>()?.GetTruckLiftHeight(int.Parse(TruckFunc.instance.GetTruckStepDataFromExcel(step.Id, step.TruckId).operate[0])) ?? 0;
    }

    void OnMulItemChoiceClick(TruckMulSelectClickedEvent e)
    {
        if (e.SelectIndex == _choiceIndex) return;
        _choiceIndex = e.SelectIndex;
        foreach (var option in _tempMulChoiceContentItemList) option.ShowSelected(_choiceIndex);
        Preview(e.IsDefaultSelect);
    }

    public void OnSlide()
    {
        if (_choiceIndex >= 0) Preview(isFirst: false);
    }

    /// <param name="isFirst">The step has just come up, and the camera goes to it.</param>
    void Preview(bool isFirst)
    {
        if (!isFirst) Changes?.Set(step.Id, _choiceIndex, CustomValue);
        text_height.Value = $"{MathF.Round(slider.Part * 100)}%";
        SetButtonView();
        this.SendEvent(new TruckChoicePreviewEvent(step.Id, _choiceIndex, isFirst && step.IsBehindCut ? 0 : CameraTime, CustomValue, isFirst, Changes?.With(step.Id) ?? []));
    }
}
