using System.Diagnostics;
using System.Text.Json;
using Pelvane.Tests;
using Zanth;

namespace Pelvane.Bench;

/// <summary>
/// This benchmark plays the whole game day by day, from a new player's first deal to the last vehicle's gift box, then every mode and every
/// way to lose, and at last moves to another computer.
/// </summary>
sealed class Career : IDisposable
{
    public const int Vehicles = 6;

    /// <summary>An ordinary player wins this many deals a day.</summary>
    const int WinsPerDay = 8;

    /// <summary>
    /// An ordinary player wins this many deals while a gift doubles the wrenches. The robot would win all of the day's, so it opens its gifts
    /// only when so many are left.
    /// </summary>
    const int DoubledWins = 2;

    /// <summary>After so many days of play, the player can pay for the cheaper gift chain, and the other one is on offer.</summary>
    const int DaysToSave = 21;

    /// <summary>From so many wins on, the player has a window that is wider than high.</summary>
    const int WinsInUprightWindow = 10;

    /// <summary>These wrenches pay for all vehicles.</summary>
    const int Grant = 300 * Vehicles;

    /// <summary>A career takes about this many presses; the kills are spread over them.</summary>
    const double Presses = 1500;

    /// <summary>What the books must hold in the end, because the career has come by it.</summary>
    static readonly string[] sources =
    [
        "outputWin",
        "refitConsume",
        "truckComplete",
        "FromEmail",
        "dailyTask",
        "cargoActivityFree",
        "cargoActivityAD",
        "cargoActivityPay",
        "raceSeasonWin",
        "unlockGarage",
        "garageConsume",
        "skinActivity",
        "dice",
        "masterPack",
        "fromQuestionnaire",
        "rewardFromWinGame",
        "rewardAdFromLack",
        "garageAd",
        "flyBeeGet",
    ];

    sealed record Room(int[] Affordable);

    readonly long begun = Stopwatch.GetTimestamp();
    readonly string data;
    readonly string? album;
    readonly int kills;
    readonly Calendar calendar;
    readonly Mechanic mechanic;

    /// <summary>The server that the game plays on, or null for its own.</summary>
    string? serverAddress;

    /// <param name="data">The folder of the player's data.</param>
    /// <param name="album">The folder for a picture of each panel.</param>
    Career(string data, int kills, string? album)
    {
        this.data = data;
        this.kills = kills;
        this.album = album;
        int seed = Random.Shared.Next();
        Console.WriteLine($"Seed {seed}, data in {data}");
        calendar = new(Path.Combine(data, "calendar"));
        mechanic = new(Start, seed) { PicksEitherVehicle = true };
    }

    /// <summary>Whether an earlier run has done a part of the career, which this one then has not seen.</summary>
    bool IsResumed { get; init; }

    /// <summary>Whether the wrenches are given, so that no deal need be won.</summary>
    bool IsGranted { get; init; }

    /// <param name="left">The data folder of a failed run to resume.</param>
    public static int Run(int kills, string? left, bool isGranted, string? album)
    {
        var data = left == null ? Directory.CreateTempSubdirectory("pelvane-bench-") : new(left);
        using (var career = new Career(data.FullName, kills, album) { IsResumed = left != null, IsGranted = isGranted })
            career.Play();
        if (left == null)
            data.Delete(recursive: true);
        return 0;
    }

    void Play()
    {
        FinishVehicles();
        VisitEveryMode();
        FinishPictures();
        WinSeasonReward();
        while (!Try(Errand.WholeGiftChain))
            SavePocketMoney();
        Console.WriteLine(mechanic.Entries);
        CheckSources();
        mechanic.CompareWithServer(Path.Combine(data, "server"), Path.Combine(Starts.Folder, "content"));
        MoveToAnotherComputer();
    }

    // ---- the days until all vehicles are finished ----

    void FinishVehicles()
    {
        PlayUntil(static now => now.Steps >= 3, "Three steps");
        if (IsGranted)
            mechanic.Give(Grant);
        SpendDay();
        while (mechanic.Books.Finished < Vehicles)
        {
            Sleep();
            SpendDay();
        }
        Console.WriteLine($"Finished after {string.Join(", ", mechanic.WinsAtFinish)} wins");
        Console.WriteLine($"Kinds of steps {string.Join(' ', mechanic.KindsDone)}; stories {string.Join(' ', mechanic.StoriesRead)}");
        Console.WriteLine($"A choice of two for the vehicles number {string.Join(", ", mechanic.ChoicesAt)}");
        if (!IsResumed && !mechanic.ChoicesAt.SetEquals([1, 3, 5]))
            throw mechanic.Game.Failure("every second vehicle must come with a choice of two");
        Console.WriteLine($"After {calendar.Day} days without purchases:\n{mechanic.Entries}");
    }

    void SpendDay()
    {
        int winsBefore = mechanic.Books.Wins;
        foreach (var errand in Errand.OfTheDay)
            Repeat(errand);
        mechanic.GoHome();
        mechanic.PlayUntil(now => HasWon(now, WinsPerDay - DoubledWins), kills / Presses, kills);
        Repeat(Errand.Gifts);
        PlayUntil(now => HasWon(now, WinsPerDay), $"Day {calendar.Day}");
        foreach (var errand in Errand.OfTheEvening)
            Repeat(errand);
        BuyDecorations();

        bool HasWon(Ledger now, int wins) => now.Wins >= winsBefore + wins || now.Finished == Vehicles;
    }

    void BuyDecorations()
    {
        while (ReadGarage() is { Affordable: [var cheapest, ..] } && Try(Errand.BuyDecoration(cheapest))) { }
        if (GemBookings("unlockGarage") > 0 && GemBookings("garageConsume") == 0 && !IsResumed)
            throw mechanic.Game.Failure("the garage has opened, but its first decoration is too dear");
    }

    Room ReadGarage() => JsonSerializer.Deserialize<Room>(mechanic.Game.Do("garage"))!;

    int GemBookings(string source) => mechanic.Entries!.Of(Books.Gems, source).Times;

    // ---- what is left to do then ----

    void VisitEveryMode()
    {
        if (IsGranted)
            mechanic.Grow();
        foreach (var errand in (Errand[])[.. Errand.All, Errand.Questionnaire, .. Errand.Astray])
        {
            bool isDone = errand.Name == Errand.Decoration || mechanic.ErrandsDone.Contains(errand.Name) || Try(errand);
            if (!isDone)
            {
                Sleep(); // The day's share may be used up, such as the flights of the bee.
                isDone = Try(errand) || Try(Errand.Level) && Try(errand); // A level with a task has only one deal, and the next one has no task.
            }
            if (!isDone && !IsResumed)
                throw mechanic.Game.Failure($"the game does not offer {errand.Name}");
        }
    }

    void FinishPictures()
    {
        while (Errand.PicturesFinished(mechanic.Game) < Errand.AllPictures)
            if (!Try(Errand.Picture))
                throw mechanic.Game.Failure("the game does not offer the next picture");
    }

    /// <summary>The vehicles may be finished before a whole season has passed.</summary>
    void WinSeasonReward()
    {
        while (mechanic.Entries!.Of(Books.Wrenches, "raceSeasonWin").Times == 0 && !Try(Errand.SeasonReward))
        {
            Repeat(Errand.Races);
            Sleep();
        }
    }

    void SavePocketMoney()
    {
        for (int day = 0; day < DaysToSave; day++)
        {
            Sleep();
            mechanic.GoHome(); // Only a day on which the player is there brings money.
        }
    }

    void CheckSources()
    {
        var booked = mechanic.Entries!.Entries.Select(static entry => entry.Source);
        if (!IsResumed && !IsGranted && sources.Except(booked).ToList() is [_, ..] missing)
            throw mechanic.Game.Failure($"the books hold nothing from {string.Join(", ", missing)}");
    }

    /// <summary>Makes the account on a server that both computers reach, and compares what they hold.</summary>
    void MoveToAnotherComputer()
    {
        using var server = new ServerProcess(Path.Combine(data, "shared"));
        server.Command("clock", ("seconds", (int)calendar.Ahead.TotalSeconds));
        serverAddress = server.Address;
        mechanic.Sleep();
        mechanic.GoHome();
        // In the robot's hurry, the server may answer only now and open a page.
        mechanic.Game.Do("speed 1", "wait 5", "speed 600");
        mechanic.GoHome();
        CloudPlay.SignIn(mechanic.Game, isNew: true);
        using var other = new RunningGame(Path.Combine(data, "other"), serverAddress, Starts.Folder, later: calendar.Ahead);
        other.Do("speed 20");
        other.Arrive();
        CloudPlay.SignIn(other, isNew: false);
        string left = CloudPlay.Comparable(CloudCopy.Parse(mechanic.Game.Do("cloud"))),
            found = CloudPlay.Comparable(CloudCopy.Parse(other.Do("cloud")));
        if (found != left)
            throw other.Failure($"The first computer holds\n{left}\nand the second\n{found}");
        Console.WriteLine("The second computer holds the same progress.");
    }

    // ---- the robot's moves ----

    RunningGame Start()
    {
        bool isWide = mechanic?.Books.Wins >= WinsInUprightWindow; // The mechanic is null while it starts its first game.
        string size = (isWide, album) switch
        {
            (false, null) => "270x480",
            (false, _) => "540x960",
            (true, null) => "480x270",
            (true, _) => "960x540",
        };
        var game = new RunningGame(data, serverAddress, Starts.Folder, size, calendar.Ahead);
        if (album != null)
            game.Do($"album {Path.GetFullPath(album)}");
        return game;
    }

    void Sleep()
    {
        calendar.Turn();
        mechanic.Sleep();
    }

    void PlayUntil(Func<Ledger, bool> isEnough, string what)
    {
        mechanic.PlayUntil(isEnough, kills / Presses, kills);
        Report(what);
    }

    bool Try(Errand errand)
    {
        bool isDone = mechanic.TryRun(errand, kills / Presses, kills);
        Report(isDone ? errand.Name : $"not offered: {errand.Name}");
        return isDone;
    }

    void Repeat(Errand errand)
    {
        for (int times = 0; times < errand.TimesPerDay && mechanic.TryRun(errand, kills / Presses, kills); times++) { }
    }

    void Report(string what)
    {
        var books = mechanic.Books;
        Console.WriteLine(
            $"{Stopwatch.GetElapsedTime(begun):mm\\:ss}  {what}: {books.Wins} wins, {books.Steps} steps, {books.Finished} vehicles, {books.Wrenches} wrenches left, {mechanic.Kills} kills"
        );
    }

    public void Dispose() => mechanic.Dispose();
}
