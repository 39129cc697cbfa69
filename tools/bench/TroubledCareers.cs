using System.Diagnostics;
using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>
/// Plays a career on a server that fails at random, with half of the kills in the refits and the others on errands. In the end the player
/// must hold every reward that the server has on record, each of them once.
/// </summary>
static class TroubledCareers
{
    const int WrenchesForAllVehicles = 300 * Careers.Vehicles,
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
        .. Errand.OfTheEvening,
        .. Errand.Astray,
        new("a friend's gift", "ShareListPanel/btn_claim", "ctn_shareEntrance/button"),
    ];

    /// <param name="left">The data folder of a failed run to resume.</param>
    public static int Run(int kills, string? left)
    {
        var data = left == null ? Directory.CreateTempSubdirectory("pelvane-bench-") : new(left);
        var begun = Stopwatch.StartNew();
        int seed = Random.Shared.Next();
        Console.WriteLine($"Seed {seed}, data in {data.FullName}");
        var random = new Random(seed);
        var ahead = TimeSpan.Zero;
        string folder = Path.Combine(data.FullName, "server");
        using (var server = new ServerProcess(folder))
        using (
            var mechanic = new Mechanic(() => new(data.FullName, server.Address, Starts.Folder, later: ahead), seed)
            {
                PicksEitherVehicle = true,
                HasBadServer = true,
            }
        )
        {
            mechanic.PlayUntil(static now => now.Steps >= 3);
            if (left == null)
                mechanic.Give(WrenchesForAllVehicles);
            for (int n = 1; n <= Careers.Vehicles; n++)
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
            mechanic.CompareWithServer(folder, Path.Combine(Starts.Folder, "content"));

            void RunErrands()
            {
                var undone = errands
                    .Where(errand => errand != Errand.Picture || Errand.PicturesFinished(mechanic.Game) < Errand.AllPictures)
                    .Where(errand => !mechanic.TryRun(errand, KillChanceOnErrands, kills))
                    .ToList();
                string names = string.Join(", ", undone.Select(static errand => errand.Name));
                Console.WriteLine($"{errands.Length - undone.Count} errands done, but not {names}");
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

            void UnderTroubles(string what, Action play)
            {
                using var troubles = new ServerTroubles(server, random);
                play();
                Console.WriteLine($"{begun.Elapsed:hh\\:mm\\:ss}  {what}: {mechanic.Kills} kills; {troubles}");
            }
        }
        if (left == null)
            data.Delete(recursive: true);
        return 0;
    }
}
