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
    int selected;

    static TruckMultiSelectOnePanel? Options => UIKit.GetPanel(UICfg.TruckMultiSelectOnePanel) as TruckMultiSelectOnePanel;

    public void OnBtnRefitClick() => ChooseAnew(TruckEnterRestoreUITAEvent.FromPreview);

    public void RestoreFromRefitPanel() => ChooseAnew(TruckEnterRestoreUITAEvent.FromRefitList);

    void ChooseAnew(int from)
    {
        OpenRefitFirstContainer();
        new TruckEnterRestoreUITAEvent
        {
            truckID = TruckId,
            truckRestoretype = from,
            truckIndex = TruckIndex,
        }.Track();
    }

    // ---- the list of steps ----

    public void OpenRefitFirstContainer()
    {
        ShowPage(Page.Steps);
        if (otherSteps.Count == 0)
            ListSteps();
    }

    public void CloseRefitFirstContainer() => ShowPage(Page.Buttons);

    void ListSteps()
    {
        var list = ScrollViewFirstContainer.Content;
        var steps = Trucks.GetDoneSteps(TruckId).Where(step => Trucks.IsStepHasMultipleChoiceWithTruckIndex(TruckId, step.buildId));
        foreach (var (i, step) in steps.Index())
        {
            widget_truckPreviewFirstItem.Instantiate(list).Init(i, TruckId, step.buildId);
            var other = widget_truckPreviewSecondItem.Instantiate(ScrollViewSecondContainer.Content);
            other.Init(i, TruckId, step.buildId);
            otherSteps.Add(other);
        }
        Engine.Layout.Rebuild(list.Object);
        ScrollViewFirstContainer.ScrollFraction = Vector2.UnitX;
        float end = list.At.X;
        ScrollViewFirstContainer.ScrollFraction = new(SlideFrom, 0);
        list.AtXTo(end, SlideSeconds);
    }

    // ---- the options of one step ----

    public void OpenRefitSecondContainer(int posIndex, int truckId, int stepIndex)
    {
        ShowPage(Page.Options);
        SetSecondContainerItemHighLight(posIndex);
        Engine.Layout.Rebuild(ScrollViewSecondContainer.Object);
        RevealSelected();
        OpenMultiSelectOnePanel(truckId, stepIndex);
    }

    void RevealSelected() => ScrollViewSecondContainer.Reveal(otherSteps[selected].Object);

    /// <summary>A wide window shows all steps, so a narrower one would begin with the first again.</summary>
    protected override void OnResize()
    {
        if (page == Page.Options)
            RevealSelected();
    }

    void SwitchTo(int posIndex)
    {
        SetSecondContainerItemHighLight(posIndex);
        var list = ScrollViewSecondContainer.Content;
        var from = list.At;
        RevealSelected();
        float to = list.At.X;
        list.At = from;
        list.AtXTo(to, SlideSeconds);
    }

    public void CloseRefitSecondContainer() => ShowPage(Page.Steps);

    public void OpenMultiSelectOnePanel(int truckId, int stepIndex)
    {
        TruckMultiSelectOnePanel.OpenFor(new("", stepIndex, truckId, isInPreview: true));
        new TruckEnterChooseUITAEvent
        {
            truckstep = RefitCode.Of(truckId, stepIndex, 0),
            truckID = truckId,
            truckIndex = TruckIndex,
        }.Track();
    }

    public void CloseMultiSelectOnePanel() => UIKit.ClosePanel(Options, closeAction: false);

    /// <summary>Marks a step above the options as the selected one, and shows its name as the title.</summary>
    public void SetSecondContainerItemHighLight(int posIndex)
    {
        selected = posIndex;
        text_title.Value = otherSteps[posIndex].Step.Name;
        foreach (var (i, other) in otherSteps.Index())
            other.SetHighLight(i == posIndex);
    }

    void MarkChanges()
    {
        foreach (var other in otherSteps)
            other.img_changed.SetActive(Options?.Changes?.Has(other.Step.Id) == true);
    }

    void OnTruckAllRefitCompleteInPreviewEvent(TruckAllRefitCompleteInPreviewEvent e)
    {
        CloseRefitSecondContainer();
        ScreenDarkAndReturnDefaultView();
        foreach (var (stepId, change) in e.tempChangeStepDic)
            TruckModifyDoneTAEvent.Of(TruckId, stepId, change.choiceIndex, isChosenAnew: true).Track();
    }

    /// <summary>Cuts back to the whole vehicle, behind a fade.</summary>
    public void ScreenDarkAndReturnDefaultView() =>
        CameraCut.RunBehindFade(() =>
        {
            Hall.SetDefaultViewImmediately(TruckId);
            Hall.InitCameraController();
        });
}
