using System.Globalization;
using Zanth;
using Zanth.Game;
using Zanth.Localization;

namespace Pelvane.Gallery;

/// <summary>A vehicle in the hall, whose steps cost nothing and are done in the order of their groups.</summary>
sealed class Workshop
{
    const string HallScene = "scenes/Pelvane 2";
    /// <summary>Of the slider's 1000.</summary>
    static readonly int[] heights = [410, 0, 1000];

    readonly TruckRoot hall = Engine.Assets.Load<SceneObject>(HallScene)!.Instantiate().Get<TruckRoot>()!;
    TruckPerVehicleData record = new();
    Truck truck = null!;
    int tried;

    static TruckFunc Content => TruckFunc.Instance;
    static TruckManager Manager => TruckManager.InstanceZanth;

    public Workshop(int vehicle) => Show(vehicle);

    public TruckStepConfigData[] Steps { get; private set; } = [];
    /// <summary>The step whose turn it is. The delivery stays so: it leaves nothing to look at.</summary>
    public TruckStepConfigData Next => Steps[Math.Min(record.truckPerStepDatasDic.Count, Steps.Length - 1)];
    public int Options => Next.type == TruckStepType.ChangeHeight ? heights.Length : Next.Options().Count;
    public string Caption => $"{record.truckId}.{Next.buildid} {Localization_Zanth.GetString_Zanth(Content.GetTruckAllStepInfoData(record.truckId)[Next.buildid].name)} ({Next.type})";
    public bool IsBusy => truck.Object.Get<ClipPlayer>()!.IsPlaying() || isWorking;
    bool isWorking;

    /// <summary>As it arrives.</summary>
    public void Show(int vehicle)
    {
        var row = Content.GetTruckRegionDataFromExcel(vehicle) ?? throw new FormatException($"there is no vehicle {vehicle}");
        truck?.Object.DestroyNow();
        Steps = [.. row.truckstep.SelectMany(static group => group).Select(id => Content.GetTruckStepDataFromExcel(id, vehicle))];
        record = new() { truckId = vehicle };
        truck = Content.CreateTruck(vehicle, hall.CarEntity.Transform, withInit: false)!;
        truck.InitTruck(record);
        Rest();
    }

    /// <summary>Does or takes back steps at a stroke, until it is this one's turn.</summary>
    public void GoTo(int stepId)
    {
        int place = Array.FindIndex(Steps, step => step.buildid == stepId);
        if (place < 0) throw new FormatException($"there is no step {stepId}");
        var done = record.truckPerStepDatasDic;
        while (done.Count > place) done.RemoveAt(done.Count - 1);
        while (done.Count < place) Record(0);
        TakeBack();
    }

    /// <summary>Whatever is only tried, or still moves.</summary>
    public void TakeBack()
    {
        (tried, isWorking) = (0, false);
        hall.truckCameraRoot.Stop();
        truck.RestoreTruckCurView();
        Aim();
    }

    public void Preview(int option)
    {
        if (option < 0 || option >= Options) return;
        tried = option;
        truck.Preview(Next.buildid, option, HeightOf(option));
        Aim();
    }

    /// <summary>The next step as a player sees it, with the option that was tried last.</summary>
    public void Apply()
    {
        var (step, option) = (Next, tried);
        TakeBack();
        if (step.type == TruckStepType.Finished)
        {
            truck.PlayDeliverAni();
            hall.truckCameraRoot.Add(truck.ani_deliverCameraAni!);
            hall.truckCameraRoot.Play(truck.ani_deliverCameraAni!.Name);
            return;
        }
        isWorking = true;
        truck.RefreshViewByParam(step.buildid, option, "", HeightOf(option), () => isWorking = false);
        Record(option);
    }

    public void Enter() => truck.OnlyTruckEnter(null);

    /// <summary>The camera as the hall has it between steps.</summary>
    public void Rest() => Manager.SetDefaultViewImmediately(record.truckId);

    /// <summary>Lets the keyboard and the robot work here.</summary>
    public void Listen(Action<string> tell)
    {
        Engine.Input.KeyDown += press =>
        {
            switch (press.Key)
            {
                case Key.Space: Apply(); break;
                case Key.Right: GoTo(Beside(1)); break;
                case Key.Left: GoTo(Beside(-1)); break;
                case Key.Down when Options > 0: Preview((tried + 1) % Options); break;
                case Key.Up: TakeBack(); break;
                case Key.Tab: Show(record.truckId % Content.GetTotalTruckCount() + 1); break;
                case Key.A: Turn(-15); break;
                case Key.D: Turn(15); break;
                case Key.E: Enter(); break;
                case Key.Home: Rest(); break;
            }
            tell(Caption);
        };
        Word("vehicle", words => Show(Number(words)));
        Word("step", words => GoTo(Number(words)));
        Word("preview", words => Preview(Number(words)));
        Word("apply", _ => Apply());
        Word("back", _ => TakeBack());
        Word("enter", _ => Enter());
        Word("rest", _ => Rest());
        Word("look", words => Look(TruckCameraData.Of([.. words.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)]) ?? throw new FormatException("a camera pose is 6 numbers")));

        void Word(string word, Action<string> act) => Robot.Words[word] = words => { act(words); return Caption; };
        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
        int Beside(int places) => Steps[Math.Clamp(Array.IndexOf(Steps, Next) + places, 0, Steps.Length - 1)].buildid;
    }

    void Record(int option) => record.truckPerStepDatasDic.Add(Next.buildid, new() { buildId = Next.buildid, selectIndex = option, customValue = HeightOf(option) });

    int HeightOf(int option) => Next.type == TruckStepType.ChangeHeight ? heights[option] : 0;

    void Aim()
    {
        if (TruckCameraData.Of(Next.cameraData) is { } pose) Look(pose);
    }

    static void Turn(float degrees)
    {
        var pose = Manager.GetCurTruckSceneCameraParamData();
        Look(pose with { cameraTargetRotationY = pose.cameraTargetRotationY + degrees });
    }

    static void Look(TruckCameraData pose) => Manager.TruckCameraMove(pose, 0, fixDuration: true, Ease.Linear);
}
