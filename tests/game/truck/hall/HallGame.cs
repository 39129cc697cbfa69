using System.Net;
using System.Runtime.CompilerServices;
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;
using Zanth.Game;

namespace Pelvane.Tests;

/// <summary>The whole game with its real content, without a window, and a finger on it. Its server hands out files and nothing else.</summary>
sealed class HallGame : IDisposable
{
    const string Host = "http://127.0.0.1:9";

    static readonly string shipped = Path.Combine(AppContext.BaseDirectory, "content");

    readonly string serverBefore = ServerDef_Zanth.outerServerHost;
    readonly GameWorld world;

    public readonly Hand Hand;
    public readonly List<string> Errors = [];

    /// <summary>False: every download fails.</summary>
    public bool HasFiles;

    /// <param name="before">Sets up the player's past, just before the hall is entered.</param>
    public HallGame(Action? before = null, bool hasFiles = true)
    {
        HasFiles = hasFiles;
        Log.Written += Note;
        ServerDef_Zanth.outerServerHost = Host;
        world = new(options =>
            options with
            {
                FirstScene = SceneRes.Start,
                AfterFirstScene = GameArchitecture.AutoInit,
                Folders = options.Folders with { Shipped = shipped },
                Network = new FakeNetwork(Answer),
            }
        );
        Hand = new(world.Frame);
        CardGame.Model<HallStorageModel>().privacyCheck.Value = true;
        Arrive(before);
    }

    void Note(LogLine line)
    {
        if (line.Kind == LogKind.Error)
            Errors.Add(line.Text + line.Stack);
    }

    HttpResponseMessage Answer(HttpRequestMessage request) =>
        HasFiles && Path.Join(shipped, request.RequestUri!.AbsolutePath.Replace("/static/", "/")) is var file && File.Exists(file)
            ? FakeNetwork.Reply(File.ReadAllBytes(file))
            : FakeNetwork.Reply([], HttpStatusCode.NotFound);

    void Arrive(Action? before)
    {
        Until(static () => ProcedureManager.Instance.CurrentState is ProcedureTruckEnter);
        CardGame.Model<ConfigModel>().Version = new() { cdnhost = Host };
        before?.Invoke();
        Until(static () => Hall.GetTruckMainPanelScript() != null && !Shows("RollerDoorPanel/root"));
    }

    /// <summary>The program dies, and is started again.</summary>
    public void Kill(Action? before = null)
    {
        world.Kill();
        Arrive(before);
    }

    // ---- the player's past ----

    /// <summary>Takes a vehicle on, and does all its steps but the last ones.</summary>
    public static void Work(int truckId, int stepsLeft)
    {
        Career.BeginTickedOff(truckId, TruckFunc.Instance.GetTruckStepCountByTruckId(truckId) - stepsLeft);
        Career.Commands.ClearTruckNeedEnterCommand(truckId);
    }

    /// <summary>Has just begun with it.</summary>
    public static void Own(int truckId)
    {
        Career.Commands.SetTruckIndexCommand(truckId);
        Career.Commands.ClearTruckNeedEnterCommand(truckId);
    }

    // ---- what is seen ----

    public static TruckManager Hall => TruckManager.InstanceZanth;
    public static TruckMainPanel Panel => Hall.GetTruckMainPanelScript()!;
    public static CameraPose Pose => Hall.truckRoot!.Rig.Pose;
    public static int Blocks => UIRoot.Instance.GetCurBlockClickCount();

    /// <summary>The vehicles that stand in the hall.</summary>
    public static int[] OnPlate =>
        [.. Hall.truckRoot!.CarEntity.GetAllInChildren<Truck>(inactive: true).Select(static truck => truck.TruckId)];

    /// <param name="path">As the robot names it.</param>
    public static bool Shows(string path) => RobotEyes.Find(path) != null;

    public static string Words(string path) => RobotEyes.Find(path)!.GetInChildren<Text>()!.Value;

    static Vector2? PointOn(string path) =>
        RobotEyes.FindAll(path).Select(static one => RobotEyes.PointOn(one, out _)).FirstOrDefault(static point => point != null);

    // ---- time, and the finger ----

    public void Frame(int count = 1) => world.Frame(count);

    public void Run(float seconds) => world.Run(seconds);

    /// <summary>Gives up before a forgotten click block would end by itself.</summary>
    public void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string what = "")
    {
        for (int frame = 0; !done(); frame++)
        {
            if (frame > 28 / TestWorld.Step)
                Assert.Fail(
                    $"{what} does not come: {Blocks} blocks, {Errors.Count} errors, {string.Join(' ', UIKit.Table.Select(static panel => panel.GetType().Name))}"
                );
            world.Frame();
            world.Until(static () => Engine.Transfers.Count == 0);
            // Another thread checks what has come, and these frames would outrun it.
            if (TruckResourceLoadController.InstanceZanth.IsAssetDownloading())
                Thread.Sleep(2);
        }
    }

    public void UntilReady(string path) => Until(() => PointOn(path) != null, path);

    public void Tap(string path)
    {
        int atRest = 0;
        Until(() => (atRest = PointOn(path) == null ? 0 : atRest + 1) > .5f / TestWorld.Step, path);
        Hand.Tap(PointOn(path)!.Value);
    }

    /// <summary>The player can go on: buttons, tabs, nothing in the way and nothing gone wrong.</summary>
    public void UntilHallIsBack()
    {
        UntilReady("TruckMainPanel/enterGameBtn");
        UntilReady("TruckHallMenuPanel/tab_vehicles");
        AssertAllIsWell();
    }

    public void AssertAllIsWell()
    {
        Assert.True(Errors is [], string.Join('\n', Errors));
        Assert.Equal(0, Blocks);
    }

    public void Dispose()
    {
        world.Dispose();
        Log.Written -= Note;
        ServerDef_Zanth.outerServerHost = serverBefore;
    }
}
