using System.Numerics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>
/// Starts the game headless and offline on a save with damaged values, and plays it. There is no good copy to fall back on. The keys come
/// from a played game, so those of a new feature are covered by themselves.
/// </summary>
sealed class SaveSweep : IDisposable
{
    const float Step = 1 / 30f,
        WaitLimitSeconds = 40;

    public static readonly string[] BadValues =
    [
        "\u0001garbage{\"",
        "null",
        "{}",
        "[\"text\"]",
        "-1",
        $"{int.MaxValue}",
        $"{long.MaxValue}",
    ];

    const string PlayButton = "TruckMainPanel/enterGameBtn";

    /// <summary>The controls that lead from the hall through the features that ask the server.</summary>
    static readonly string[][] waysOnline =
    [
        ["btn_tasks", "CommonNewDailyTaskPanel/btn_claim"],
        ["widget_emailEntry/button", "letter/btn_read", "CommonEmailDetailPanel/btn_claim"],
        ["btn_gifts", "node_0/btn_free", "node_1/btn_free"],
        ["widget_wrenchToken/plus", "pkg_100/btn_purchase", "PaySheetPanel/btn_buy"],
        ["ctn_shareEntrance/button", "ShareListPanel/btn_share"],
        ["widget_race/btn_race", "RaceSignUpPanel/btn_race", "RaceMainPanel/btn_leaderboard"],
    ];

    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("pelvane-sweep-");
    readonly string content;
    readonly FaultyServer? server;
    Dictionary<string, string> save = [];
    readonly List<string> errors = [];
    ManualTime time = new();

    sealed class NoNetwork : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token) =>
            Task.FromException<HttpResponseMessage>(new HttpRequestException("offline"));
    }

    sealed class Computer : DesktopDevice
    {
        public override string Id => "computer";
    }

    /// <summary>Plays a new player's game, and keeps its save as it is in the middle of a deal.</summary>
    /// <param name="server">The server to play on. Without one the game is offline.</param>
    public SaveSweep(string content, FaultyServer? server = null)
    {
        this.content = content;
        this.server = server;
        ServerDef_Zanth.outerServerHost = server == null ? "" : FaultyServer.Address;
        server?.Renew();
        Log.Written += RecordError;
        var fault = Run(
            new() { ["_GameCardGuideIndex"] = "-1" },
            () =>
            {
                Model<HallStorageModel>().privacyCheck.Value = true;
                RunUntil(static () => State is ProcedureTruckEnter, "the hall");
                BeginVehicle();
                if (server != null)
                    OpenFeatures();
                PlayEveryMode();
                EnterTable();
                DrawCard();
                save = Stored();
            }
        );
        // The keys that are read only when a save is resumed come from a second run.
        fault ??= Run(
            save,
            () =>
            {
                Play();
                Keys = [.. Engine.Preferences.KeysRead.Union(save.Keys).Order(StringComparer.Ordinal)];
            }
        );
        if (fault != null)
            throw new InvalidOperationException($"The undamaged game fails: {fault}");
    }

    /// <summary>Every key that the game has read or written.</summary>
    public string[] Keys { get; private set; } = [];

    /// <summary>Returns the undamaged text under a key, or "".</summary>
    public string ValueOf(string key) => save.GetValueOrDefault(key, "");

    /// <summary>Plays with the value under the keys, and returns what went wrong, or null.</summary>
    public string? Try(string value, params IEnumerable<string> keys)
    {
        var damaged = new Dictionary<string, string>(save);
        foreach (string key in keys)
            damaged[key] = value;
        return Run(damaged, Play);
    }

    /// <summary>Plays with one fault in all fields of the stored records, and returns what went wrong, or null.</summary>
    /// <param name="kind">One of <see cref="JsonFaults.Kinds"/>.</param>
    public string? TryFields(string kind) =>
        Run(
            save.ToDictionary(
                static pair => pair.Key,
                pair =>
                    pair.Value.StartsWith('{')
                        ? JsonFaults.Spread(kind, JObject.Parse(pair.Value), static _ => true).ToString(Formatting.None)
                        : pair.Value
            ),
            Play
        );

    /// <summary>
    /// Plays every mode on changed values and on configs that were downloaded before, both by their names, and again after a restart. Returns
    /// what went wrong, or null.
    /// </summary>
    public string? Try(IEnumerable<KeyValuePair<string, string>> values, IEnumerable<KeyValuePair<string, string>> configs)
    {
        var folder = new DirectoryInfo(Path.Combine(new Folders(data.FullName, content).Persistent, "config"));
        if (folder.Exists)
            folder.Delete(recursive: true);
        foreach (var (name, text) in configs)
        {
            string file = Path.Combine(folder.FullName, name + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        server?.Renew();
        var stored = new Dictionary<string, string>(save);
        foreach (var (key, value) in values)
            stored[key] = value;
        return Run(
                stored,
                () =>
                {
                    PlayEveryMode();
                    stored = Stored();
                }
            ) ?? Run(stored, PlayEveryMode);
    }

    static IState? State => ProcedureManager.Instance.CurrentState;

    static T Model<T>()
        where T : class, IModel => GameArchitecture.Interface.GetModel<T>();

    /// <summary>Ends the game, and returns all that it has stored.</summary>
    static Dictionary<string, string> Stored()
    {
        Engine.Quit();
        return Engine.Preferences.Keys.ToArray().ToDictionary(static key => key, static key => Engine.Preferences.GetText(key));
    }

    string? Run(Dictionary<string, string> values, Action play)
    {
        errors.Clear();
        time = new();
        try
        {
            var options = new EngineOptions
            {
                Time = time,
                Device = new Computer(),
                Network = server ?? (HttpMessageHandler)new NoNetwork(),
                BackgroundScheduler = new InlineScheduler(),
                Folders = new(data.FullName, content),
                FirstScene = SceneRes.Start,
                BeforeAll = () =>
                {
                    foreach (var (key, value) in values)
                        Engine.Preferences.Set(key, value);
                },
            };
            Engine.Start(options.WithGame());
            play();
        }
        catch (Exception e)
        {
            errors.Add(e is TimeoutException ? e.Message : e.ToString());
        }
        Engine.Stop();
        return errors.Count == 0 ? null : string.Join("\n\n", errors.Distinct().Take(8));
    }

    void RecordError(LogLine line)
    {
        if (line.Kind == LogKind.Error && !line.Text.StartsWith(GameStorageTool.DamageLogPrefix))
            errors.Add(line.Text + line.Stack);
    }

    static void BeginVehicle()
    {
        var trucks = TruckDataController.InstanceZanth;
        trucks.SetTruckIndexCommand(1);
        trucks.ClearTruckNeedEnterCommand(1);
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 500);
        for (int step = 1; step <= 3; step++)
        {
            trucks.CompleteCurTruckStepCommand(step);
            trucks.SetStepIsUiAnimFinishedCommand(step, true);
        }
    }

    /// <summary>Brings the player to a level with every feature, and with a finished vehicle to race.</summary>
    static void OpenFeatures()
    {
        GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
        var journey = Model<PushMapActivityModel>();
        journey.pushMapUserData.completeLevel = 40;
        journey.SaveUserData();
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 10_000);
        var trucks = TruckDataController.InstanceZanth;
        for (int step = 4; step <= TruckFunc.Instance.GetTruckStepCountByTruckId(1); step++)
        {
            trucks.CompleteCurTruckStepCommand(step);
            trucks.SetStepIsUiAnimFinishedCommand(step, true);
        }
        trucks.SetTruckIndexCommand(2);
        trucks.ClearTruckNeedEnterCommand(2);
    }

    /// <summary>Goes on with the saved deal if there is one, visits the hall, then deals anew, draws, wins and returns to the hall.</summary>
    void Play()
    {
        RunUntil(static () => State is ProcedureTruckEnter or ProcedureGameEnter, "the end of loading");
        if (State is ProcedureGameEnter)
            DrawCard();
        EnterHall();
        EnterTable();
        DrawCard();
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.GamePanel_NewDeal);
        DrawCard();
        GameDataController.instance.ForceVictoryRightNow();
        PushMapDataTaskController.instance.CheckPushMapTaskSuccess();
        RunUntil(static () => UIKit.IsOpen(UICfg.GameNewResultPanel), "the result");
        UIKit.ClosePanel(UICfg.GameNewResultPanel);
        EnterHall();
    }

    void PlayEveryMode()
    {
        Play();
        if (server != null)
            VisitFeatures();
        Refit();
        Race();
        PlayBlocks();
    }

    /// <summary>Does the next step of the current vehicle, or the first one of the next vehicle.</summary>
    static void Refit()
    {
        var trucks = TruckDataQuery.InstanceZanth;
        if (trucks.GetCurTruckId() < 0 || trucks.HaveNewTruck())
        {
            int next = trucks.GetNextTruckId();
            TruckDataController.InstanceZanth.SetTruckIndexCommand(next);
            TruckDataController.InstanceZanth.ClearTruckNeedEnterCommand(next);
        }
        int step = trucks.GetCurRefitGroup(isIgnoreUIAnim: true).First(step => !trucks.CheckCurStepIndexIsComplete(step));
        if (!TruckDataController.InstanceZanth.CompleteCurTruckStepCommand(step))
            throw new InvalidOperationException($"Step {step} of vehicle {trucks.GetCurTruckId()} cannot be done");
        foreach (int id in Model<TruckModel>().TruckPerVehicleDatasDic.Keys)
            if (trucks.GetTruckCompleteStepPercent(id) == 100 && !trucks.IsTruckAllStepRefitCompletedQuery(id))
                throw new InvalidOperationException($"Vehicle {id} has all its steps, and is not finished");
    }

    void Race()
    {
        RacePractice.Start(1, RacePracticeMode.Win);
        RunUntil(static () => RobotQueries.Find("FinishLineWinEffect") != null, "the finish of a race");
        RaceSimulator.Instance!.Exit();
        // A player who has raced before comes back to the race's own hall.
        RunUntil(() => IsShown(UICfg.TruckMainPanel) || IsShown(UICfg.RaceMainPanel) && GoBack(), "the way back from a race");
        EnterHall();
    }

    /// <summary>Goes to the features that ask the server, as far as each lets the player go.</summary>
    void VisitFeatures()
    {
        foreach (string[] way in waysOnline)
        {
            foreach (string control in way)
                for (int wait = 0; wait < 60 && !TryTap(control); wait++)
                    Frames(1);
            RunUntil(() => IsInReach(PlayButton) || GoBack(), $"the way back from {way[0]}");
        }
    }

    bool GoBack()
    {
        new Hand(Frames).Key(Key.Escape);
        Frames(20);
        return false;
    }

    static Vector2? PointOn(string control) => RobotQueries.Find(control) is { } found ? ScreenPlace.PointOn(found, out _) : null;

    static bool IsInReach(string control) => PointOn(control) != null;

    bool TryTap(string control)
    {
        if (PointOn(control) is not { } point)
            return false;
        new Hand(Frames).Tap(point);
        Frames(10);
        return true;
    }

    void PlayBlocks()
    {
        var player = new BlockPlayer(Frames);
        player.Enter();
        if (!player.Move())
            throw new InvalidOperationException("The block puzzle takes no piece");
        EnterHall();
        GameDataController.instance.SwitchGameType((int)GameType.Solitaire);
    }

    static bool IsShown(string panel) => UIKit.IsOpen(panel) && !UIKit.Root.RollerDoor.IsDown;

    void EnterHall()
    {
        if (State is ProcedureGameEnter table)
            table.ToTruck = true;
        RunUntil(static () => State is ProcedureTruckEnter && IsShown(UICfg.TruckMainPanel), "the hall");
    }

    void EnterTable() => ((ProcedureTruckEnter)State!).RequestEnterGame(DealEntrance.HallPlay_NewDeal);

    /// <summary>Taps the stock until a card turns. Whatever lies over the table is closed, as a player would close it.</summary>
    void DrawCard()
    {
        RunUntil(static () => State is ProcedureGameEnter && IsShown(UICfg.MainPanel), "the table");
        static int Waste() => Model<GameModel>().mGameCardsData.cardsData[PilesType.Waste].GetUpCount();
        int before = Waste();
        RunUntil(
            () =>
            {
                if (UIKit.IsOpen(UICfg.GuideCardPanel))
                    ((ProcedureGameEnter)State!).klondikeLogicalController!.klondikeGuideController.SkipGuide();
                foreach (
                    var panel in UIKit
                        .Table.OfType<UIPanel>()
                        .Where(static panel => panel is not (MainPanel or CommonReceivePropPanel))
                        .ToList()
                )
                    panel.CloseSelf();
                if (Waste() != before)
                    return true;
                var stock = Camera.Main!.ToScreen(GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(PilesType.Stock, 0, 0));
                Engine.Input.Add(new(InputKind.PointerDown, new Vector2(stock.X, stock.Y)));
                Engine.Input.Add(new(InputKind.PointerUp, new Vector2(stock.X, stock.Y)));
                return false;
            },
            "a card to be drawn"
        );
    }

    void RunUntil(Func<bool> done, string what)
    {
        for (int frame = 0; !done(); frame++)
        {
            if (frame * Step > WaitLimitSeconds)
                throw new TimeoutException(
                    $"Waited in vain for {what}. Open: {string.Join(' ', UIKit.Table.Select(static panel => panel.GetType().Name))}"
                );
            Frames(1);
        }
    }

    void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            time.Pass(Step);
            Engine.Frame();
            // Time stands still until the answers have arrived, so that a busy computer cannot make them late.
            while (Engine.Transfers.Count > 0)
            {
                Thread.Yield();
                Engine.Frame();
            }
            // The player is told of the damage, wherever it is found. Without an answer, the notice would come again.
            (UIKit.GetPanel(UICfg.CommonQuestionTipPanel) as CommonQuestionTipPanel)?.OnClickNo();
        }
    }

    public void Dispose()
    {
        Log.Written -= RecordError;
        ServerDef_Zanth.outerServerHost = "";
        data.Delete(recursive: true);
    }
}
