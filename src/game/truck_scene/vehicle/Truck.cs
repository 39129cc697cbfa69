namespace Zanth.Game;

/// <summary>
/// A vehicle as its steps have made it. Nothing is ever undone on it: whatever is to be shown is built anew from the template,
/// step by step, so that the same steps give the same picture however they were come by.
/// </summary>
public sealed partial class Truck : Component, ICanRegisterEvent, ICanSendEvent
{
    /// <summary>Clips that every vehicle has, and the one that a vehicle with positions to choose from has too.</summary>
    public const string EnterClip = "enter",
        DeliverClip = "deliverAni",
        DefaultPositionClip = "truckDefaultPos";

    /// <summary>What sways when a part goes on, unless there is a clip "TruckShake".</summary>
    [Optional]
    public Transform? carBodyRoot;

    /// <summary>Moves the hall's camera when the vehicle is handed over.</summary>
    [Optional]
    public Clip? ani_deliverCameraAni;

    /// <summary>Shown in place of the player's progress.</summary>
    TruckPerVehicleData? foreign;

    [Runtime]
    public int TruckId { get; private set; }
    public TruckParts Parts => field ??= new(Transform);

    /// <summary>Null for a vehicle whose height cannot be set.</summary>
    public TruckLiftController? Lift => Object.Get<TruckLiftController>();

    ClipPlayer Clips => Object.GetOrAdd<ClipPlayer>();
    static TruckFunc Content => TruckFunc.Instance;
    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;
    static TruckManager Hall => TruckManager.InstanceZanth;

    IEnumerable<TruckPerStepData> DoneSteps => foreign?.truckPerStepDatasDic.Values ?? Trucks.GetDoneSteps(TruckId);

    protected override void OnCreate()
    {
        this.RegisterEvent<TruckStepCompleteEvent>(OnStepComplete).UnRegisterWhenHostObjectDestroyed(Object);
        this.RegisterEvent<TruckChoicePreviewEvent>(OnChoicePreview).UnRegisterWhenHostObjectDestroyed(Object);
        this.RegisterEvent<TruckRefreshViewEvent>(_ => RestoreTruckCurView()).UnRegisterWhenHostObjectDestroyed(Object);
    }

    /// <summary>Shows the player's vehicle of that id. One that is new to the hall drives in.</summary>
    public void InitTruck(int truckId)
    {
        Bind(truckId, null);
        CheckTruckEnter();
    }

    /// <summary>Shows somebody else's.</summary>
    public void InitTruck(TruckPerVehicleData data) => Bind(data.truckId, data);

    void Bind(int truckId, TruckPerVehicleData? data)
    {
        (TruckId, foreign) = (truckId, data);
        Object.SetLayers(ObjectLayers.IndexOf("Truck"));
        BindLooks();
        Build(DoneSteps);
    }

    void Build(IEnumerable<TruckPerStepData> steps)
    {
        StopRoutines(Motion);
        Clips.Stop();
        Parts.Reset();
        Lift?.ResetHeights();
        ResetLooks();
        // One step that does not fit this bundle must not cost the player all later ones.
        foreach (var step in steps)
            Guard.Run(
                $"Vehicle {TruckId}, step {step.buildId}",
                () => RefreshViewByParam(step.buildId, step.selectIndex, step.chooseId, step.customValue)
            );
        RefreshShadow();
    }

    // ---- trying choices ----

    /// <summary>What is paid for, and nothing that was only tried.</summary>
    public void RestoreTruckCurView()
    {
        if (!IsRefitting)
            Build(DoneSteps);
    }

    /// <summary>Shows an option that is not paid for, in place of the last one that was tried.</summary>
    public void Preview(int stepId, int selectIndex, int customValue = 0) =>
        RefreshTruckCurViewInPreviewPanel(new Dictionary<int, TempChangeStepItem> { [stepId] = new(selectIndex, customValue) });

    /// <summary>The same for several steps. One that is done keeps its place among the others.</summary>
    public void RefreshTruckCurViewInPreviewPanel(IReadOnlyDictionary<int, TempChangeStepItem> tempChangeStepDic)
    {
        OrderedDictionary<int, TruckPerStepData> steps = new(DoneSteps.Select(static step => KeyValuePair.Create(step.buildId, step)));
        foreach (var (stepId, tried) in tempChangeStepDic)
            steps[stepId] = new()
            {
                buildId = stepId,
                selectIndex = tried.choiceIndex,
                customValue = tried.customValue,
            };
        Build(steps.Values);
    }

    void OnChoicePreview(TruckChoicePreviewEvent e)
    {
        if (IsRefitting || Content.GetTruckStepConfigData(TruckId, e.stepIndex) is not { } step)
            return;
        if (e.isDefaultSelect && TruckCameraData.Of(step.cameraData) is { } pose)
            Hall.TruckCameraMove(pose, e.CameraMoveDuration, fixDuration: false, Ease.InOutSine);
        if (e.tempChangeStepItemDic is { Count: > 0 } changes)
            RefreshTruckCurViewInPreviewPanel(changes);
        else
            Preview(e.stepIndex, e.selectIndex, e.customValue);
        if (step is { type: TruckStepType.ModelInstallationMultiple, blockShake: false })
            TruckShake();
    }
}
