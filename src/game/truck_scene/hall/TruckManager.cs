namespace Zanth;

/// <summary>
/// Runs the truck hall: entering it, the vehicle on the turntable, the camera and the music. It outlives the hall's scene, so its
/// references into that scene are dead while the player is elsewhere.
/// </summary>
public sealed partial class TruckManager : MonoSingleton_Zanth<TruckManager>, ICanSendEvent, ICanGetModel, ICanSendQuery
{
    const int None = -1;

    /// <summary>Whether the refit list opens at the start of the next visit.</summary>
    public bool NeedOpenRefit;

    [Runtime]
    public TruckRoot? truckRoot { get; private set; }
    public TruckHallBookmark Bookmark { get; } = new();

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;

    public void SetTruckRoot(TruckRoot root)
    {
        truckRoot = root;
        SetDefaultViewImmediately();
    }

    /// <summary>Returns the hall's main panel, or null while it is closed.</summary>
    public TruckMainPanel? GetTruckMainPanelScript() => TruckMainPanel.Current;

    TruckMainPanel OpenMainPanel()
    {
        var panel = GetTruckMainPanelScript() ?? (TruckMainPanel)UIKit.OpenPanel(UICfg.TruckMainPanel, UILevel.Truck);
        InitCameraController();
        return panel;
    }

    // ---- a visit ----

    /// <param name="onFinished">Called when the hall is ready to be shown.</param>
    /// <param name="addressPopPanel">Whether a queued popup may open.</param>
    public void Init(Action onFinished, bool addressPopPanel) => StartRoutine(IEInit(onFinished, addressPopPanel));

    /// <summary>Starts the first visit, in which the hall is empty and the player chooses a vehicle.</summary>
    public void SelectTruckInit(Action onFinished) => StartRoutine(IESelectTruckInit(onFinished));

    /// <summary>Stops the hall's coroutines, so that none keeps running in the next scene.</summary>
    public void EndVisit() => StopRoutines();

    IEnumerator IEInit(Action onFinished, bool addressPopPanel)
    {
        yield return Wait.For(() => truckRoot.IsAlive());
        bool isPreview = IsReview && !Trucks.IsNeedTruckAssetBundleUpdateQuery(mPreViewTruckId);
        mCurTruckId = isPreview ? mPreViewTruckId : Trucks.GetCurTruckId();
        mPreViewTruckId = None;
        IsSkippedInside = false;
        ClearTruckWorkShop();
        InitCameraArea();
        var panel = OpenMainPanel();
        yield return null;

        if (Trucks.IsNeedTruckAssetBundleUpdateQuery(mCurTruckId))
        {
            CheckTruckResourceUpdate(mCurTruckId, refreshMainPanel: true);
            NeedOpenRefit = false;
            onFinished();
            yield break;
        }
        if (isPreview || !IsHandedOver)
            InitCurTruck();
        if (isPreview)
            panel.EnterFromOutSideReview();
        else
            this.SendEvent(new TruckEnterEvent(mCurTruckId));
        // The next vehicle drives in at once, so that the door hides the camera's cut. After a race, the race hall may come first.
        bool isNextComing = !isPreview && addressPopPanel && TruckMainPanel.IsNextVehicleReady;
        if (isNextComing)
            panel.Enter(addressPopPanel);
        yield return null; // The vehicle's slow first frame is rendered behind the closed door.

        onFinished();
        if (Race.RaceHallManager.Instance.Entered)
            yield break; // After a race the player goes straight on to the race hall, which has its own music and no popups.
        PlayTruckBGM();
        if (isPreview)
            yield break;
        if (!isNextComing)
            panel.Enter(addressPopPanel);
        CheckDownloadNextCar();
        ResumeDelivery();
    }

    IEnumerator IESelectTruckInit(Action onFinished)
    {
        NeedOpenRefit = false;
        yield return Wait.For(() => truckRoot.IsAlive());
        SetDefaultViewImmediately(Trucks.GetNextTruckId());
        OpenMainPanel().TruckSelectEnter();
        PlayTruckBGM();
        yield return null;
        onFinished();
        yield return Wait.For(() => this.SendQuery(new IsAgreePrivacyQuery()));
        UIKit.OpenPanel(
            UICfg.TruckSelectPanel,
            uiData: new TruckSelectPanelData { truckSelectGroup = Trucks.GetFirstTruckNeedSelectGroup() }
        );
    }

    // ---- while something else uses the scene ----

    public void Exit()
    {
        CurTruck?.Object.SetActive(false);
        UIKit.ClosePanel(UICfg.TruckMainPanel);
        UIKit.ClosePanel(UICfg.QuestionTipPanel);
    }

    public void Enter()
    {
        if (CurTruck is { } truck)
            truck.Object.SetActive(true);
        else if (!IsHandedOver)
            InitCurTruck();
        if (GetTruckMainPanelScript() == null)
        {
            InitCameraArea();
            OpenMainPanel().ShowMainUI();
        }
        PlayTruckBGM();
    }
}
