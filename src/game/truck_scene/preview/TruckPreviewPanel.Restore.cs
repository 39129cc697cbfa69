using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Zanth.Game;

namespace Zanth;

// This part lets the player change finished steps: first a step is picked, then an option, with the other steps listed above.
// TruckMultiSelectOnePanel collects the changes and takes the payment.

partial class TruckPreviewPanel
{
    /// <summary>The step list slides from this fraction of its scroll range to the newest step.</summary>
    const float SlideFrom = .8f,
        SlideSeconds = .2f;

    public SceneObject ctn_refitFirstContainer = null!;
    public ScrollView ScrollViewFirstContainer = null!,
        ScrollViewSecondContainer = null!;
    public WidgetTruckPreviewFirstItem widget_truckPreviewFirstItem = null!;
    public WidgetTruckPreviewSecondItem widget_truckPreviewSecondItem = null!;

    readonly List<WidgetTruckPreviewSecondItem> otherSteps = [];

    static TruckMultiSelectOnePanel? Options => UIKit.GetPanel(UICfg.TruckMultiSelectOnePanel) as TruckMultiSelectOnePanel;

    public void OnBtnRefitClick() => OpenRefitFirstContainer(TruckEnterRestoreUITAEvent.FromPreview);

    public void RestoreFromRefitPanel() => OpenRefitFirstContainer(TruckEnterRestoreUITAEvent.FromRefitList);

    void OpenRefitFirstContainer(int from)
    {
        ShowPage(Page.Steps);
        if (otherSteps.Count == 0)
            ListSteps();
        new TruckEnterRestoreUITAEvent
        {
            truckID = TruckId,
            truckRestoretype = from,
            truckIndex = TruckIndex,
        }.Track();
    }

    void ListSteps()
    {
        var list = ScrollViewFirstContainer.Content;
        foreach (
            var step in Trucks
                .GetDoneSteps(TruckId)
                .Select(done => new RefitStep(TruckId, done.buildId))
                .Where(static step => step.HasChoice)
        )
        {
            widget_truckPreviewFirstItem.Instantiate(list).Init(step, OpenRefitSecondContainer);
            var other = widget_truckPreviewSecondItem.Instantiate(ScrollViewSecondContainer.Content);
            other.Init(step, SwitchTo);
            otherSteps.Add(other);
        }
        Engine.Layout.Rebuild(list.Object);
        float hidden = Math.Max(0, list.Width - ScrollViewFirstContainer.Rect.Width);
        list.At = new(-SlideFrom * hidden, 0);
        list.AtXTo(-hidden, SlideSeconds);
    }

    void OpenRefitSecondContainer(RefitStep step)
    {
        ShowPage(Page.Options);
        ShowSelectedStep(step);
        Engine.Layout.Rebuild(ScrollViewSecondContainer.Object);
        ScrollViewSecondContainer.ScrollFraction = new(
            otherSteps.FindIndex(other => other.Step == step) / Math.Max(1f, otherSteps.Count - 1),
            0
        );
        TruckMultiSelectOnePanel.OpenFor(new("", step.Id, step.TruckId, isInPreview: true));
        new TruckEnterChooseUITAEvent
        {
            truckstep = step.Code,
            truckID = TruckId,
            truckIndex = TruckIndex,
        }.Track();
    }

    void SwitchTo(RefitStep step)
    {
        ShowSelectedStep(step);
        Options?.InitShow(step);
    }

    void ShowSelectedStep(RefitStep step)
    {
        text_title.Value = step.Name;
        foreach (var other in otherSteps)
            other.img_highlight.SetActive(other.Step == step);
    }

    void MarkChanges()
    {
        foreach (var other in otherSteps)
            other.img_changed.SetActive(Options?.Changes?.Has(other.Step.Id) == true);
    }

    static void CloseMultiSelectOnePanel() => UIKit.ClosePanel(Options, closeAction: false);

    void OnAllRefitComplete(TruckAllRefitCompleteInPreviewEvent e)
    {
        ShowPage(Page.Steps);
        CameraCut.RunBehindFade(() => ShowWhole(TruckId));
        foreach (var (stepId, change) in e.tempChangeStepDic)
            TruckModifyDoneTAEvent.Of(TruckId, stepId, change.choiceIndex, isChosenAnew: true).Track();
    }
}
