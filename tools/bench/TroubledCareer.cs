using System.Diagnostics;
using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>
/// Plays a career on a server that fails at random, with half of the kills in the refits and the others on errands. In the end the player
/// must hold every reward that the server has on record, each of them once.
/// </summary>
sealed class TroubledCareer : IDisposable
{
    const int WrenchesForAllVehicles = 300 * Career.Vehicles,
        FirstPlayer = 1;

    /// <summary>All refits together take about this many presses.</summary>
    const double RefitPresses = 600;
    const double KillChanceOnErrands = .06;

    /// <summary>This takes the racing season and the week of daily tasks to their ends.</summary>
    const int LeastDays = 8;

    static readonly TimeSpan day = TimeSpan.FromDays(1);

    static readonly Errand[] errands =
    [
        .. Errand.OfTheDay,
        Errand.Gifts,
        .. Errand.All,
        Errand.Invitation,
        .. Errand.OfTheEvening,
        .. Errand.Astray,
        new("a friend's gift", "ShareListPanel/btn_claim", "ctn_shareEntrance/button"),
    ];

    readonly Stopwatch time = Stopwatch.StartNew();
    readonly ServerProcess server;
    readonly int kills;
    readonly Random random;
    readonly Mechanic mechanic;

    /// <summary>How far the game's clock is ahead of the real time.</summary>
    TimeSpan ahead;

    TroubledCareer(string data, ServerProcess server, int kills)
    {
        this.server = server;
        this.kills = kills;
        int seed = Random.Shared.Next();
        Console.WriteLine($"Seed {seed}, data in {data}");
        random = new(seed);
        mechanic = new(() => new(data, server.Address, Starts.Folder, later: ahead), seed)
        {
            PicksEitherVehicle = true,
            HasBadServer = true,
        };
    }

    /// <param name="left">The data folder of a failed run to resume.</param>
    public static int Run(int kills, string? left)
    {
        var data = left == null ? Directory.CreateTempSubdirectory("pelvane-bench-") : new(left);
        using (var server = new ServerProcess(Path.Combine(data.FullName, "server")))
        using (var career = new TroubledCareer(data.FullName, server, kills))
            career.Play(isResumed: left != null);
        if (left == null)
            data.Delete(recursive: true);
        return 0;
    }

    void Play(bool isResumed)
    {
        mechanic.PlayUntil(static now => now.Steps >= 3);
        if (!isResumed)
            mechanic.Give(WrenchesForAllVehicles);
        for (int n = 1; n <= Career.Vehicles; n++)
            UnderTroubles($"Vehicle {n}", () => mechanic.PlayUntil(now => now.Finished >= n, kills / 2 / RefitPresses, kills / 2));

        if (mechanic.Books.Wins < Mechanic.GrownWins)
            mechanic.Grow();
        for (int today = 1; today <= LeastDays || mechanic.Kills < kills; today++)
        {
            BeginDay();
            UnderTroubles($"Day {today}", RunErrands);
        }
        // Without troubles, another day brings what is still owed.
        BeginDay();
        RunErrands();
        Console.WriteLine(mechanic.Entries);
        mechanic.CompareWithServer(server.Data, Path.Combine(Starts.Folder, "content"));
    }

    void UnderTroubles(string what, Action play)
    {
        using var troubles = new ServerTroubles(server, random);
        play();
        Console.WriteLine($"{time.Elapsed:hh\\:mm\\:ss}  {what}: {mechanic.Kills} kills; {troubles}");
    }

    void BeginDay()
    {
        server.Command("clock", ("seconds", day.TotalSeconds));
        ahead += day;
        var letter = ("attachment", """[{"attachid":1001,"attachnum":5},{"attachid":1003,"attachnum":5}]""");
        server.Command("mail", ("userid", FirstPlayer), ("title", "A new day"), ("content", "Good morning"), letter);
        server.Command("invited-friends", ("userid", FirstPlayer), ("count", 1));
        mechanic.Sleep();
        mechanic.GoHome();
        mechanic.Game.Do("tasks");
    }

    void RunErrands()
    {
        var undone = errands
            .Where(errand => errand != Errand.Picture || Errand.PicturesFinished(mechanic.Game) < Errand.AllPictures)
            .Where(errand => !mechanic.TryRun(errand, KillChanceOnErrands, kills))
            .ToList();
        string names = string.Join(", ", undone.Select(static errand => errand.Name));
        Console.WriteLine($"{errands.Length - undone.Count} errands done, but not {names}");
    }

    public void Dispose() => mechanic.Dispose();
}
