using System.Runtime.CompilerServices;

namespace Pelvane.Tests;

/// <summary>The whole game on its built content, without a window, and the means to play it. A subclass supplies the network.</summary>
abstract class RunningGame : IDisposable
{
    /// <summary>A wait gives up before a forgotten click block would expire by itself.</summary>
    const float WaitLimitSeconds = 28;

    /// <summary>A tap waits this long for opening animations to end.</summary>
    const float SettleSeconds = .5f;

    protected static readonly string BuiltContent = Path.Combine(AppContext.BaseDirectory, "content");

    readonly string hostBefore = ServerDef_Zanth.outerServerHost;
    GameWorld? world;

    protected RunningGame(string host)
    {
        ServerDef_Zanth.outerServerHost = host;
        Log.Written += RecordError;
        Hand = new(Frame);
    }

    public Hand Hand { get; }

    /// <summary>Every error that the game has logged, across restarts.</summary>
    public List<string> Errors { get; } = [];

    protected GameWorld World => world!;

    /// <summary>Ends the game on one computer, which keeps its files, and starts the game that another one has stored.</summary>
    protected GameWorld MoveTo(GameWorld? other)
    {
        var left = World;
        left.Stop();
        world = other;
        world?.Resume();
        return left;
    }

    /// <summary>Starts a fresh installation whose player has accepted the privacy notice and chosen the card game.</summary>
    protected void Install(Func<EngineOptions, EngineOptions> configure)
    {
        world?.Dispose();
        world = null;
        world = new(options =>
            configure(
                options with
                {
                    FirstScene = SceneRes.Start,
                    AfterFirstScene = GameArchitecture.AutoInit,
                    Folders = options.Folders with { Shipped = BuiltContent },
                }
            )
        );
        Model<HallStorageModel>().privacyCheck.Value = true;
        Model<GameModel>().CurGameType.Value = (int)GameType.Solitaire;
        // The daily tasks would otherwise introduce themselves in every test that starts at a later level.
        Model<ActivityModel>().IsDailyTaskActUnlocked.Value = true;
        // So would the gift chain.
        Zanth.Cargo.CargoModelController.Instance.SetCargoIsAutoOpen(true);
        // And the tutorial would cover the hall.
        GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
    }

    void RecordError(LogLine line)
    {
        if (line.Kind == LogKind.Error)
            Errors.Add(line.Text + line.Stack);
    }

    public static T Model<T>()
        where T : class, IModel => GameArchitecture.Interface.GetModel<T>();

    public static void Send<T>(T message) => GameArchitecture.Interface.SendEvent(message);

    /// <summary>Returns a list that collects all events of a type until the game ends.</summary>
    public static List<T> Listen<T>() => CardGame.Listen<T>();

    /// <summary>The number of click blocks in force.</summary>
    public static int Blocks => UIRoot.Instance.GetCurBlockClickCount();

    /// <summary>Whether an active object has this path, such as "TruckMainPanel/enterGameBtn". Levels in between may be left out.</summary>
    public static bool Shows(string path) => RobotQueries.Find(path) != null;

    public static SceneObject Find(string path) =>
        RobotQueries.Find(path) ?? throw new InvalidOperationException($"No active object is at {path}. Open panels: {OpenPanels}");

    /// <summary>Returns the first text at or below an object.</summary>
    public static string Words(string path) => Find(path).GetInChildren<Text>()!.Value;

    /// <summary>Whether a tap would reach the object now, with no panel or click block over it.</summary>
    public static bool CanTap(string path) => PointOn(path) != null;

    /// <summary>Lists the names, places and texts below an object, or of the whole screen, for writing and debugging tests.</summary>
    public static string Describe(string? path = null, int depth = 8) => RobotQueries.Describe(path == null ? null : Find(path), depth);

    static string OpenPanels => string.Join(' ', UIKit.Table.Select(static panel => panel.GetType().Name));

    /// <summary>Returns a point at which a tap would hit the object, or null when there is none now.</summary>
    public static Vector2? PointOn(string path) =>
        RobotQueries.FindAll(path).Select(static one => ScreenPlace.PointOn(one, out _)).FirstOrDefault(static point => point != null);

    /// <summary>Runs one frame, then waits for other threads with the game's time standing still.</summary>
    protected abstract void StepFrame();

    public void Frame(int count = 1)
    {
        for (int i = 0; i < count; i++)
            StepFrame();
    }

    public void Run(float seconds) => Frame((int)MathF.Ceiling(seconds / TestWorld.Step));

    /// <summary>Lets game time pass until a condition holds. The limit is in game time too, so a busy machine cannot trip it.</summary>
    public void RunUntil(Func<bool> done, [CallerArgumentExpression(nameof(done))] string what = "", float limitSeconds = WaitLimitSeconds)
    {
        for (int frame = 0; !done(); frame++)
        {
            if (frame > limitSeconds / TestWorld.Step)
                Assert.Fail(
                    $"Waited {limitSeconds} s for {what}. Click blocks: {Blocks}. Open panels: {OpenPanels}\n{string.Join('\n', Errors.Distinct())}"
                );
            StepFrame();
        }
    }

    public void RunUntilShown(string path) => RunUntil(() => Shows(path), $"{path} to show");

    public void RunUntilGone(string path) => RunUntil(() => !Shows(path), $"{path} to go");

    public void RunUntilReady(string path) => RunUntil(() => CanTap(path), $"{path} to take taps");

    /// <summary>Waits until the hall's buttons and tabs take taps, and checks that nothing has gone wrong.</summary>
    public void RunUntilHallIsBack()
    {
        RunUntilReady("TruckMainPanel/enterGameBtn");
        RunUntilReady("TruckHallMenuPanel/tab_vehicles");
        AssertAllIsWell();
    }

    /// <summary>Waits until an object takes taps, then taps it through the input system.</summary>
    public void Tap(string path)
    {
        int readyFrames = 0;
        RunUntil(() => (readyFrames = CanTap(path) ? readyFrames + 1 : 0) > SettleSeconds / TestWorld.Step, $"{path} to take taps");
        Hand.Tap(PointOn(path)!.Value);
    }

    public void Escape() => Hand.Key(Key.Escape);

    /// <summary>Checks that no error was logged and that no click block is left.</summary>
    public void AssertAllIsWell()
    {
        Assert.True(Errors is [], string.Join('\n', Errors));
        Assert.Equal(0, Blocks);
    }

    public virtual void Dispose()
    {
        world?.Dispose();
        Log.Written -= RecordError;
        ServerDef_Zanth.outerServerHost = hostBefore;
    }
}
