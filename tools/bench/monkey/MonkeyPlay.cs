using System.Diagnostics;
using System.Globalization;
using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>
/// This robot presses, drags, resizes and kills at random. It ends at a logged error, at a screen that takes no input, at a mode that it
/// cannot leave, and when the program holds too much memory.
/// </summary>
sealed class MonkeyPlay(string data, int seed, int megabyteLimit, string? album) : IDisposable
{
    /// <summary>The program may need more memory for a moment, while it changes the scene.</summary>
    const int SecondsAboveLimit = 60;

    /// <summary>Longer than any scene that is only watched, in seconds of game time.</summary>
    const int BlockedSeconds = 20;

    /// <summary>The presses after which the hall must have come back from any mode.</summary>
    const int PressesToHall = 300;
    const double KillChance = .15;

    /// <summary>So many days at most pass between a kill and the next start, so that streaks break and racing seasons end.</summary>
    const int MostDaysAway = 5;

    /// <summary>On the way back, the monkey drives properly once in so many looks at the pedal.</summary>
    const int DrivesIn = 10;
    const string Pedal = "throttle",
        Hall = "TruckMainPanel/enterGameBtn";

    static readonly TimeSpan visit = TimeSpan.FromSeconds(40);
    static readonly string[] sizes = ["540x960", "960x540", "540x960", "720x720", "405x900", "540x960", "1000x480", "800x600"];
    static readonly string[] keys =
    [
        "escape",
        "escape",
        "escape",
        "escape",
        "enter",
        "space",
        "tab",
        "back",
        "f11",
        "left",
        "down",
        "f1",
        "f2",
        "h",
        "home",
    ];
    static readonly string[] exits = ["close", "back", "exit", "leave", "skip", "tab_workshop", "home", "continue", "btn_no", "hall"];

    /// <summary>A press here would only start the game or its player anew, and too often.</summary>
    static readonly string[] forbidden = ["CommonQuitGameTipPanel/btn_yes", "AccountDeletePanel/btn_confirm"];

    readonly Random chance = new(seed);
    readonly Dictionary<string, int> presses = [];
    readonly HashSet<string> panels = [];
    readonly Stopwatch time = Stopwatch.StartNew();
    readonly List<string> script = [];
    RunningGame game = new(data, folder: Starts.Folder);
    int starts = 1,
        screenWidth = 1080,
        screenHeight = 1920;
    int? blockedSince;
    TimeSpan? aboveLimitSince;
    TimeSpan later;

    public int MostMegabytes { get; private set; }
    public int Kills { get; private set; }
    public int Presses => presses.Values.Sum();
    public IEnumerable<string> Pressed => presses.Keys;

    /// <summary>The panels that the monkey has met.</summary>
    public IReadOnlySet<string> Panels => panels;

    /// <param name="only">Visits only the modes with one of these names, or all when there is none.</param>
    public void Play(TimeSpan length, string[] only)
    {
        MonkeyMode[] modes = [.. MonkeyMode.All.Where(mode => only.Length == 0 || only.Contains(mode.Name))];
        if (modes.Length == 0)
            throw new MonkeyFaultException(
                $"There is no such mode. The modes are: {string.Join(", ", MonkeyMode.All.Select(static mode => mode.Name))}"
            );
        Begin();
        chance.Shuffle(modes);
        for (int i = 0; time.Elapsed < length; i++)
        {
            var mode = modes[i % modes.Length];
            ReturnToHall();
            Note($"# {mode.Name}");
            foreach (string line in mode.Way)
                Try(line);
            Show(mode);
            for (var end = time.Elapsed + visit; time.Elapsed < end; )
                Act(Look());
            Console.WriteLine(
                $"{time.Elapsed:hh\\:mm\\:ss}  {mode.Name, -22}{game.Megabytes, 5} MB  {Presses} presses on {presses.Count} objects, {panels.Count} panels, {starts} starts; {Ask("memory")?.Split(':')[0]}"
            );
            foreach (string line in MonkeyMode.After)
                Try(line);
            if (chance.NextDouble() < KillChance)
                Kill();
        }
    }

    /// <summary>Plays as a player would who knows the game. It may fail, because a random press may have led elsewhere.</summary>
    void Show(MonkeyMode mode)
    {
        try
        {
            mode.Skill?.Invoke(game);
        }
        catch (InvalidOperationException) when (game.ExitCode is null)
        {
            Note($"# failed at: {mode.Name}");
        }
    }

    /// <summary>Takes a new player to the hall, with everything open that a level or a vehicle opens.</summary>
    void Begin()
    {
        game.SitDown();
        game.Do("level 41", "wrenches 100", "gems 1000", "wait 0.1");
        Kill();
    }

    void Kill()
    {
        Kills++;
        later += TimeSpan.FromDays(chance.Next(MostDaysAway + 1));
        Restart();
    }

    /// <summary>Starts the program anew on the same data. Its script begins anew too.</summary>
    void Restart()
    {
        game.Dispose();
        script.Clear();
        starts++;
        blockedSince = null;
        game = new(data, folder: Starts.Folder, later: later);
        game.Do("speed 10");
        if (album != null)
            game.Do($"album {album}");
        Resize(sizes[chance.Next(sizes.Length)]);
    }

    void ReturnToHall()
    {
        for (int i = 0; i < PressesToHall; i++)
        {
            var targets = Look();
            if (targets.Any(static one => one.Name == Hall))
                return;
            // A driver who cannot keep the revs in the green never gets past the first lesson.
            if (targets.Any(static one => one.Name == Pedal) && chance.Next(DrivesIn) == 0)
                Driver.Drive(game);
            var ways = targets
                .Where(static one => exits.Any(word => one.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
                .ToArray();
            if (i % 4 == 3)
                Try("key escape");
            else if (i % 4 == 2 || ways.Length == 0)
                Act(targets);
            else
                Press(ways[chance.Next(ways.Length)]);
            Try("wait 0.5");
        }
        throw new MonkeyFaultException($"{PressesToHall} presses have not led back to the hall");
    }

    /// <summary>Checks the game, and returns what takes input now.</summary>
    MonkeyTarget[] Look()
    {
        if (Ask("errors") is { } errors && errors != "0")
            throw new MonkeyFaultException("an error was logged");
        if (game.HasSaid("blocked for too long") || game.HasSaid("has not come to its end"))
            throw new MonkeyFaultException("the game had to free itself");
        CheckMemory();
        panels.UnionWith(Ask("panels")?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? []);
        var targets = MonkeyTarget.ReadAll(Ask("targets") ?? "");
        if (targets.Any(static one => one.IsPressed))
            blockedSince = null;
        else if (int.TryParse(Ask("clock"), CultureInfo.InvariantCulture, out int now) && now - (blockedSince ??= now) > BlockedSeconds)
            throw new MonkeyFaultException($"nothing has taken input for {BlockedSeconds} s");
        return [.. targets.Where(static one => !forbidden.Contains(one.Name))];
    }

    void CheckMemory()
    {
        int megabytes = game.Megabytes;
        MostMegabytes = Math.Max(MostMegabytes, megabytes);
        aboveLimitSince = megabytes <= megabyteLimit ? null : aboveLimitSince ?? time.Elapsed;
        if (time.Elapsed - aboveLimitSince > TimeSpan.FromSeconds(SecondsAboveLimit))
            throw new MonkeyFaultException($"the program holds {megabytes} MB");
    }

    void Act(MonkeyTarget[] targets)
    {
        switch (chance.Next(100))
        {
            case < 55 when targets.Length > 0:
                Press(Choose(targets));
                break;
            case < 60 when targets.Length > 0:
                var twice = Choose(targets);
                Press(twice);
                Press(twice);
                break;
            case < 63 when targets.Length > 0:
                DragWithBreak(targets);
                break;
            case < 72 when targets.Length > 0:
                Try($"drag {Choose(targets).At} {Place()} {chance.Next(1, 10) / 10.0:0.0}");
                break;
            case < 76:
                Try($"fling {Place()} {Place()}");
                break;
            case < 84:
                Try($"tap {Place()}");
                break;
            case < 87:
                Try($"hold {Place()} {chance.Next(1, 30) / 10.0:0.0}");
                break;
            case < 89:
                Try($"wheel {Place()} {chance.Next(-5, 6)}");
                break;
            case < 95:
                Try($"key {keys[chance.Next(keys.Length)]}");
                break;
            case 95:
                Resize(sizes[chance.Next(sizes.Length)]);
                break;
            case 96:
                LoseFocus();
                break;
            case 97:
                Minimise();
                break;
            case 98:
                Try("type Monkey 7");
                break;
            default:
                Try("pick");
                break;
        }
        Try($"wait {Math.Pow(chance.NextDouble(), 3) * 2:0.00}");
    }

    void LoseFocus()
    {
        Try("window focus_lost");
        Try("wait 0.5");
        Try("window focus_gained");
    }

    void Minimise()
    {
        Try("window minimized");
        Try("wait 1");
        Try("window restored");
    }

    /// <summary>Holds something while time passes or the window changes, and then lets go of it.</summary>
    void DragWithBreak(MonkeyTarget[] targets)
    {
        Try($"press {Choose(targets).At}");
        Try($"move {Place()}");
        switch (chance.Next(6))
        {
            case 0:
                Resize(sizes[chance.Next(sizes.Length)]);
                break;
            case 1:
                LoseFocus();
                break;
            case 2:
                Minimise();
                break;
            case 3:
                Try($"key {keys[chance.Next(keys.Length)]}");
                break;
            default:
                Try($"wait {chance.Next(1, 30) / 10.0:0.0}");
                break;
        }
        Try($"release {Place()}");
    }

    /// <summary>Chooses an object, rather one that was seldom pressed before, so that the monkey gets around.</summary>
    MonkeyTarget Choose(MonkeyTarget[] targets) => targets.MinBy(one => (presses.GetValueOrDefault(one.Name) + 1) * chance.NextDouble());

    void Press(MonkeyTarget target)
    {
        presses[target.Name] = presses.GetValueOrDefault(target.Name) + 1;
        Note($"# {target.Name}");
        Try($"tap {target.At}");
    }

    void Resize(string size)
    {
        Note($"resize {size}");
        if (Ask($"resize {size}")?.Split(' ') is [var width, var height])
            (screenWidth, screenHeight) = (int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture));
    }

    /// <summary>Returns a random place on the screen, in points.</summary>
    string Place() => $"{chance.Next(screenWidth)},{chance.Next(screenHeight)}";

    void Try(string line)
    {
        Note(line);
        Ask(line);
    }

    /// <summary>Returns the answer to a command, or null when it failed or the player has quit.</summary>
    string? Ask(string line)
    {
        try
        {
            return game.Do(line);
        }
        catch (InvalidOperationException) when (game.ExitCode is null)
        {
            return null;
        }
        catch (InvalidOperationException) when (game.ExitCode is 0)
        {
            Restart();
            return null;
        }
    }

    void Note(string line) => script.Add(line);

    /// <summary>Saves what was done since the last start as a script for tools/drive, and what the game shows now.</summary>
    /// <returns>A description of the fault.</returns>
    public string Report(string fault)
    {
        string file = Path.Combine(data, "monkey.txt");
        File.WriteAllLines(file, script);
        string log = game.Failure(fault).Message;
        if (game.ExitCode != null)
            return log;
        Ask($"shot {Path.Combine(data, "monkey.png")}");
        return $"{log}\n{Ask("place")}, {Ask("state")}, {Ask("memory")}";
    }

    public void Dispose() => game.Dispose();
}
