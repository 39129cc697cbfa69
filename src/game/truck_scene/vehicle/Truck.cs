namespace Zanth.Game;

/// <summary>
/// A vehicle with its refit steps applied. No step is ever undone: each state is rebuilt from the template, step by step, so that the same
/// steps always give the same look.
/// </summary>
public sealed partial class Truck : Component, ICanSendEvent
{
    /// <summary>
    /// The names of the two clips that every vehicle has, and of the default pose of a vehicle with poses to choose from.
    /// </summary>
    public const string EnterClip = "enter",
        DeliverClip = "deliverAni",
        DefaultPositionClip = "truckDefaultPos";

    /// <summary>The transform that rocks when a part is fitted, unless the vehicle has a "TruckShake" clip.</summary>
    [Optional]
    public Transform? carBodyRoot;

    /// <summary>The clip that moves the hall's camera during the delivery.</summary>
    [Optional]
    public Clip? ani_deliverCameraAni;

    /// <summary>Another player's progress, which is shown instead of the local player's.</summary>
    TruckPerVehicleData? otherPlayersData;

    [Runtime]
    public int TruckId { get; private set; }
    public TruckParts Parts => field ??= new(Transform);

    /// <summary>The height control, or null for a vehicle whose height cannot be set.</summary>
    public TruckLiftController? Lift => Object.Get<TruckLiftController>();

    /// <summary>It is added on first use, unless the vehicle's template has one with its own wheels and portrait cameras.</summary>
    public Race.TruckRaceComponent raceComponent => Object.GetOrAdd<Race.TruckRaceComponent>();

    ClipPlayer Clips => Object.GetOrAdd<ClipPlayer>();
    static TruckFunc Content => TruckFunc.Instance;
    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;
    static TruckManager Hall => TruckManager.InstanceZanth;

    IEnumerable<TruckPerStepData> DoneSteps => otherPlayersData?.truckPerStepDatasDic.Values ?? Trucks.GetDoneSteps(TruckId);

    protected override void OnCreate()
    {
        this.Hear<TruckStepCompleteEvent>(OnStepComplete);
        this.Hear<TruckChoicePreviewEvent>(OnChoicePreview);
        this.Hear<TruckRefreshViewEvent>(_ => RestoreTruckCurView());
    }

    /// <summary>Shows the player's vehicle with this id. A vehicle that is new to the hall drives in.</summary>
    public void InitTruck(int truckId)
    {
        Bind(truckId, null);
        CheckTruckEnter();
    }

    /// <summary>Shows another player's vehicle. When the record does not fit the vehicle, the stored progress is shown instead.</summary>
    public void InitTruck(TruckPerVehicleData data)
    {
        try
        {
            Bind(data.truckId, data);
        }
        catch (Exception e)
        {
            Log.Error($"InitTruck Error {e}");
            Bind(data.truckId, null);
        }
    }

    void Bind(int truckId, TruckPerVehicleData? data)
    {
        TruckId = truckId;
        otherPlayersData = data;
        Object.SetLayers(TruckConst.TRUCK_LAYER);
        BindLooks();
        Build(DoneSteps, skipsFailedSteps: data == null);
    }

    void Build(IEnumerable<TruckPerStepData> steps, bool skipsFailedSteps = true)
    {
        StopRoutines(Motion);
        Clips.Stop();
        Parts.Reset();
        Lift?.ResetHeights();
        ResetLooks();
        foreach (var step in steps)
            try
            {
                RefreshViewByParam(step.buildId, step.selectIndex, step.chooseId, step.customValue);
            }
            catch (Exception e) when (skipsFailedSteps)
            {
                // One step that does not fit this bundle must not cost the player all later ones.
                Log.Error($"Vehicle {TruckId}, step {step.buildId}", e);
            }
        RefreshShadow();
    }

    // ---- trying choices ----

    /// <summary>Drops all previews and shows the paid steps.</summary>
    public void RestoreTruckCurView()
    {
        if (!IsRefitting)
            Build(DoneSteps);
    }

    void OnChoicePreview(TruckChoicePreviewEvent e)
    {
        if (IsRefitting || Content.GetTruckStepConfigData(TruckId, e.stepIndex) is not { } step)
            return;
        if (e.tempChangeStepItemDic is { Count: > 0 } changes)
            CheckMoveCameraRefreshViewByParamInPreviewPanel(e.stepIndex, e.isDefaultSelect, e.CameraMoveDuration, changes);
        else
            CheckMoveCameraRefreshViewByParam(e.stepIndex, e.selectIndex, e.isDefaultSelect, e.CameraMoveDuration, e.customValue);
        if (step is { type: TruckStepType.ModelInstallationMultiple, blockShake: false })
            TruckShake();
    }

    /// <summary>Previews an unpaid option, replacing the previous preview.</summary>
    /// <param name="needMoveCamera">Whether the camera goes to the step's pose.</param>
    public void CheckMoveCameraRefreshViewByParam(
        int stepIndex,
        int selectIndex,
        bool needMoveCamera = false,
        float cameraMoveDuration = 0,
        int customValue = 0
    )
    {
        if (needMoveCamera)
            ShowOptions(stepIndex, isChosenAnew: false, cameraMoveDuration);
        RefreshTruckCurViewInPreviewPanel(new Dictionary<int, TempChangeStepItem> { [stepIndex] = new(selectIndex, customValue) });
    }

    /// <summary>Previews the changes of a finished vehicle, and may move the camera to one of its steps.</summary>
    public void CheckMoveCameraRefreshViewByParamInPreviewPanel(
        int stepIndex,
        bool needMoveCamera,
        float cameraMoveDuration,
        IReadOnlyDictionary<int, TempChangeStepItem> tempChangeStepDic
    )
    {
        if (needMoveCamera)
            ShowOptions(stepIndex, isChosenAnew: true, cameraMoveDuration);
        RefreshTruckCurViewInPreviewPanel(tempChangeStepDic);
    }

    /// <summary>Moves the camera to the pose from which the player compares a step's options.</summary>
    public void ShowOptions(int stepId, bool isChosenAnew, float seconds)
    {
        if (ViewOfOptions(stepId, isChosenAnew) is { } pose)
            Hall.TruckCameraMove(pose, seconds, fixDuration: false, Ease.InOutSine);
    }

    /// <summary>Previews unpaid options of several steps. A finished step keeps its position in the order of steps.</summary>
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
}
