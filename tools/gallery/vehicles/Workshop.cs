using Zanth;
using Zanth.Common;
using Zanth.Game;
using Zanth.Localization;

namespace Pelvane.Gallery;

/// <summary>The workshop shows a vehicle in the hall and plays its steps in order, free of charge.</summary>
sealed partial class Workshop
{
    public const string HallScene = "scenes/" + SceneRes.Truck;

    /// <summary>These ride heights, out of the slider's 1000, are the options of a height step.</summary>
    static readonly int[] heights = [410, 0, 1000];

    TruckPerVehicleData record = new();
    int tried;
    bool isWorking;

    static TruckFunc Content => TruckFunc.Instance;
    static TruckManager Manager => TruckManager.InstanceZanth;

    public Workshop(int vehicle) => Show(vehicle);

    public TruckRoot Hall { get; } = Engine.Assets.Load<SceneObject>(HallScene)!.Instantiate().GetInChildren<TruckRoot>()!;
    public Truck Truck { get; private set; } = null!;
    public TruckStepConfigData[] Steps { get; private set; } = [];

    /// <summary>This is the next step to play. The delivery stays the next one for ever, since it leaves nothing to look at.</summary>
    public TruckStepConfigData Next => Steps[Math.Min(record.truckPerStepDatasDic.Count, Steps.Length - 1)];
    public int Options => Next.type == TruckStepType.ChangeHeight ? heights.Length : Next.Options().Count;
    public string Caption =>
        $"{record.truckId}.{Next.buildid} {Localization_Zanth.GetString_Zanth(Content.GetTruckAllStepInfoData(record.truckId)[Next.buildid].name)} ({Next.type})";
    public bool IsBusy => Truck.Object.Get<ClipPlayer>()!.IsPlaying() || isWorking;

    /// <summary>Whether the camera renders. Game time can be skipped much faster while it does not.</summary>
    public bool IsSeen
    {
        set => Hall.baseCamera.Enabled = value;
    }

    /// <summary>Shows a vehicle in the state in which it arrives.</summary>
    public void Show(int vehicle)
    {
        var row = Content.GetTruckRegionDataFromExcel(vehicle) ?? throw new FormatException($"there is no vehicle {vehicle}");
        Truck?.Object.DestroyNow();
        Steps = [.. row.truckstep.SelectMany(static group => group).Select(id => Content.GetTruckStepDataFromExcel(id, vehicle))];
        record = new() { truckId = vehicle };
        Truck = Content.CreateTruck(vehicle, Hall.CarEntity.Transform, withInit: false)!;
        Truck.InitTruck(record);
        Rest();
    }

    /// <summary>Applies or undoes steps without animation until the given one is next.</summary>
    public void GoTo(int stepId)
    {
        int place = Array.FindIndex(Steps, step => step.buildid == stepId);
        if (place < 0)
            throw new FormatException($"there is no step {stepId}");
        var done = record.truckPerStepDatasDic;
        while (done.Count > place)
            done.RemoveAt(done.Count - 1);
        while (done.Count < place)
            Record(0);
        TakeBack();
    }

    /// <summary>Cancels any preview and running animation.</summary>
    void TakeBack()
    {
        tried = 0;
        isWorking = false;
        Hall.truckCameraRoot.Stop();
        Truck.RestoreTruckCurView();
        Aim();
    }

    public void Preview(int option)
    {
        if (option < 0 || option >= Options)
            return;
        tried = option;
        Truck.CheckMoveCameraRefreshViewByParam(Next.buildid, option, customValue: HeightOf(option));
        Aim();
    }

    /// <summary>Plays the next step as a player sees it, with the option that was previewed last.</summary>
    public void Apply()
    {
        var (step, option) = (Next, tried);
        TakeBack();
        if (step.type == TruckStepType.Finished)
        {
            Truck.PlayDeliverAni();
            Hall.truckCameraRoot.Add(Truck.ani_deliverCameraAni!);
            Hall.truckCameraRoot.Play(Truck.ani_deliverCameraAni!.Name);
            return;
        }
        isWorking = true;
        Truck.WatchWork(step);
        Truck.RefreshViewByParam(step.buildid, option, "", HeightOf(option), () => isWorking = false);
        Record(option);
    }

    void Enter() => Truck.OnlyTruckEnter(null);

    /// <summary>Puts the camera where the hall has it between steps.</summary>
    void Rest() => Manager.SetDefaultViewImmediately(record.truckId);

    void Record(int option) =>
        record.truckPerStepDatasDic.Add(
            Next.buildid,
            new()
            {
                buildId = Next.buildid,
                selectIndex = option,
                customValue = HeightOf(option),
            }
        );

    int HeightOf(int option) => Next.type == TruckStepType.ChangeHeight ? heights[option] : 0;

    void Aim()
    {
        if (Truck.ViewOfOptions(Next.buildid, isChosenAnew: false) is { } pose)
            Manager.TruckCameraMove(pose, 0, fixDuration: true, Ease.Linear);
    }

    static void Look(TruckCameraData pose) => Manager.TruckCameraMove(pose, 0, fixDuration: true, Ease.Linear);
}
