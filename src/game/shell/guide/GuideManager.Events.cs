using static Zanth.GuideConst;

namespace Zanth;

// This part decides which step is due.

partial class GuideManager
{
    /// <summary>The stories that delay a step: the first vehicle's own, and those of its first two refits.</summary>
    string mFirstStoryId = "";
    PlayerPrefsStringProperty mFirstStepRefitEndBindStoryId = null!,
        mSecondStepRefitEndBindStoryId = null!;

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;
    int Wins => this.GetModel<GameModel>().GetLevelProgress();

    /// <summary>Listens for the rest of the run. Call it once.</summary>
    public void Init()
    {
        mFirstStepRefitEndBindStoryId = new("_GuideManager_mFirstStepRefitEndBindStoryId", "");
        mSecondStepRefitEndBindStoryId = new("_GuideManager_mSecondStepRefitEndBindStoryId", "");
        this.RegisterEvent<StoryStartEvent>(e => CheckStoryBindGuide(e.storyId));
        this.RegisterEvent<StoryEndEvent>(e => OnStoryEnd(e.storyId));
        this.RegisterEvent<ShowGuideEvent>(e => DoGuide(e.GuideId));
        this.RegisterEvent<AnswerGuideEvent>(static _ => (UIKit.GetPanel(UICfg.GuidePanel) as GuidePanel)?.OnClickTargetBtn());
        this.RegisterEvent<StoryDueEvent>(e => CheckStoryBindGuide(e.StoryId));
        this.RegisterEvent<GuideEndEvent>(OnGuideEnd);
        this.RegisterEvent<TruckEnterEvent>(_ => OnHallEntered());
        this.RegisterEvent<KlondikeDealCardsEventArgs>(_ => CompleteByDeed(GUIDE_1003));
        this.RegisterEvent<KlondikeRecoverGameEvent>(_ => CompleteByDeed(GUIDE_1003));
        this.RegisterEvent<BlockGameEnterEventArgs>(_ => CompleteByDeed(GUIDE_1003));
        this.RegisterEvent<KlondikeWinEvent>(_ => OnWin());
        this.RegisterEvent<BlockGameWinEventArgs>(_ => OnWin());
        this.RegisterEvent<OpenForceMultipleSelectionOnePanelEvent>(OnOptionsShown);
        this.RegisterEvent<TruckDeliverAniEndEvent>(_ => OnDelivered());
        this.RegisterEvent<TruckMainPanelDoorOpenEvent>(_ => ShowVehicleList());
        this.RegisterEvent<TruckMainMenuOpenEvent>(_ => ShowVehicleList());
        this.RegisterEvent<TruckMenuRefreshEvent>(OnTabChosen);
        this.RegisterEvent<TruckRefitAniEffectEndEvent>(_ => OnRefitShown());
        this.RegisterEvent<GarageEnterEvent>(_ => OnGarageEntered());
        this.RegisterEvent<RaceEnterEvent>(_ => OnRaceHallEntered());
        this.RegisterEvent<TruckEnterFinishEvent>(e => OnVehicleArrived(e.TruckId));
        this.RegisterEvent<TruckStepCompleteEvent>(OnRefitPaid);
    }

    /// <summary>Makes a step due, unless the player has done it.</summary>
    void MakeDue(string id)
    {
        if (!IsGuideComplete(id))
            SetCurGuideId(id);
    }

    /// <summary>Who does by himself what a closed hint has shown needs no hand that points there again.</summary>
    /// <param name="isShown">Whether the deed may end a hint that is still shown, because the hint itself would not notice it.</param>
    void CompleteByDeed(string id, bool isShown = false)
    {
        if (GetCurGuideId() != id || Guiding && !isShown)
            return;
        SetCurGuideId("");
        CompleteGuide(id);
    }

    // ---- stories ----

    string? StepBoundTo(string storyId) =>
        storyId == "" ? null
        : storyId == mFirstStoryId ? GUIDE_1001
        : storyId == mFirstStepRefitEndBindStoryId.Value ? GUIDE_1003
        : storyId == mSecondStepRefitEndBindStoryId.Value ? GUIDE_1004_2
        : null;

    /// <summary>Makes the step due that follows a story.</summary>
    public void CheckStoryBindGuide(string storyId)
    {
        if (StepBoundTo(storyId) is { } id)
            MakeDue(id);
    }

    void OnStoryEnd(string storyId)
    {
        if (StepBoundTo(storyId) is not { } id || id != GUIDE_1004_2 && Wins > 0)
            return;
        MakeDue(id);
        DoCurGuide();
    }

    // ---- the hall ----

    void OnHallEntered()
    {
        if (!DoCurGuide())
            DoGarageGuide();
    }

    void OnVehicleArrived(int truckId)
    {
        if (Trucks.GetCompleteTruckCount() > 0)
            return;
        mFirstStoryId = Trucks.GetTruckRegionBindStoryId(truckId);
        MakeDue(GUIDE_1001);
        if (mFirstStoryId == "")
            DoCurGuide();
    }

    void OnRefitPaid(TruckStepCompleteEvent e)
    {
        CompleteByDeed(GUIDE_1005, isShown: true); // "Fit this one" closes the hint without a choice.
        if (!Guiding)
            foreach (string id in (ReadOnlySpan<string>)[GUIDE_1001, GUIDE_1002])
                CompleteGuide(id); // Who has closed the hints and found the refits himself needs none at the next start.
        CompleteByDeed(GUIDE_1004);
        CompleteByDeed(GUIDE_1004_2);
        if (Trucks.GetCompleteTruckCount() > 0)
            return;
        int steps = Trucks.GetDoneSteps(e.truckId).Count();
        if (steps is not (1 or 2))
            return;
        string story = Trucks.GetTruckStepBindStoryId(e.truckId, e.stepIndex);
        (steps == 1 ? mFirstStepRefitEndBindStoryId : mSecondStepRefitEndBindStoryId).Value = story;
        if (story == "")
            MakeDue(steps == 1 ? GUIDE_1003 : GUIDE_1004_2);
    }

    void OnRefitShown()
    {
        if (
            GetCurGuideId() == GUIDE_1003 && mFirstStepRefitEndBindStoryId.Value == ""
            || GetCurGuideId() == GUIDE_1004_2 && mSecondStepRefitEndBindStoryId.Value == ""
            || GetCurGuideId() == GUIDE_1005
        )
            DoCurGuide();
    }

    void OnWin()
    {
        if (Wins != 1)
            return;
        CompleteGuide(GUIDE_1003); // Who has won needs no hand that points at "Play".
        MakeDue(GUIDE_1004);
    }

    void OnOptionsShown(OpenForceMultipleSelectionOnePanelEvent e)
    {
        if (IsGuideComplete(GUIDE_1005) || Model.PutOff.Contains(GUIDE_1005) || UIKit.IsOpen(UICfg.TruckPreviewPanel))
            return;
        SetCurGuideId(GUIDE_1005);
        DoGuide(GUIDE_1005, e.allItem);
    }

    /// <summary>The event comes again at every visit until the player has seen the gift.</summary>
    void OnDelivered()
    {
        if (Trucks.GetCurCompleteTruckCount() == 1)
            MakeDue(GUIDE_1006);
    }

    void ShowVehicleList()
    {
        if (GetCurGuideId() == GUIDE_1006 && !Guiding)
            DoCurGuide();
    }

    void OnTabChosen(TruckMenuRefreshEvent e)
    {
        if (e.MenuItemType == TruckHallMenuItemType.TruckList)
            CompleteByDeed(GUIDE_1006);
    }

    // ---- the garage and the race ----

    void OnGarageEntered()
    {
        CompleteGuide(GUIDE_1007); // Who has closed the hint and gone there by himself knows the way.
        if (!Garage.GarageDataQuery.InstanceZanth.IsKnown)
            DoGuide(GUIDE_1007_2);
    }

    void OnRaceHallEntered()
    {
        if (!IsGuideComplete(GUIDE_1008_2))
            DoGuide(GUIDE_1008_2);
        else if (!IsGuideComplete(GUIDE_1008_5) && this.GetModel<RaceModel>().exitTimes.Value > 0)
            DoGuide(GUIDE_1008_5);
    }

    // ---- a step has ended ----

    void OnGuideEnd(GuideEndEvent e)
    {
        if (GetCurGuideId() == e.guideId)
            SetCurGuideId("");
        if (e.endAll || e.guideId == null)
            return;
        switch (e.guideId)
        {
            case GUIDE_1001:
                SetCurGuideId(GUIDE_1002);
                DoGuide(GUIDE_1002);
                break;
            case GUIDE_1002:
                SetCurGuideId(GUIDE_1003);
                break;
            case GUIDE_1007_2:
                DoGuide(GUIDE_1007_3);
                break;
            case GUIDE_1007_3:
                DoGuide(GUIDE_1007_4);
                break;
            case GUIDE_1007_4:
                new GarageFinishGuideTAEvent().Track();
                break;
            case GUIDE_1008_2:
                RaceHallManager.Instance.TrackGuideStep(buttonType: 3);
                break;
            case GUIDE_1008_5:
                RaceHallManager.Instance.TrackGuideStep(buttonType: 6);
                RaceMainPanel.Current?.ShowWeakGuide();
                break;
        }
        CompleteGuide(e.guideId);
        TruckMainPanel.Current?.CheckAndShowWeakGuide(); // The player may close the question which game to play.
    }
}
