using System.Diagnostics;
using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>This benchmark plays the whole game, from a new player's first deal to the last vehicle's gift box.</summary>
static class Careers
{
    public const int Vehicles = 6;

    /// <summary>These wrenches pay for all vehicles.</summary>
    const int Grant = 300 * Vehicles;

    /// <summary>A career takes about this many presses; the kills are spread over them.</summary>
    const double Presses = 600;

    /// <param name="left">The data folder of a failed run to resume.</param>
    /// <param name="isGranted">Whether the wrenches are given, so that no deal need be won.</param>
    /// <param name="album">The folder for a picture of each panel.</param>
    public static int Run(int kills, string? left, bool isGranted, string? album)
    {
        var data = left == null ? Directory.CreateTempSubdirectory("pelvane-bench-") : new(left);
        long begun = Stopwatch.GetTimestamp();
        int seed = Random.Shared.Next();
        Console.WriteLine($"Seed {seed}, data in {data.FullName}");
        using (var mechanic = new Mechanic(Start, seed) { PicksEitherVehicle = true })
        {
            Play(static now => now.Steps >= 3, "Three steps");
            if (isGranted)
                mechanic.Give(Grant);
            for (int n = 1; n <= Vehicles; n++)
                Play(now => now.Finished >= n, $"Vehicle {n}");
            Console.WriteLine($"Finished after {string.Join(", ", mechanic.WinsAtFinish)} wins");
            Console.WriteLine($"Kinds of steps {string.Join(' ', mechanic.KindsDone)}; stories {string.Join(' ', mechanic.StoriesRead)}");
            Console.WriteLine($"A choice of two for the vehicles number {string.Join(", ", mechanic.ChoicesAt)}");
            if (left == null && !mechanic.ChoicesAt.SetEquals([1, 3, 5]))
                throw mechanic.Game.Failure("every second vehicle must come with a choice of two");
            if (isGranted)
                mechanic.Grow();
            foreach (var errand in Errand.All)
            {
                mechanic.Run(errand, kills / Presses, kills);
                Console.WriteLine($"{Stopwatch.GetElapsedTime(begun):mm\\:ss}  {errand.Name}, {mechanic.Kills} kills");
            }
            Console.WriteLine(mechanic.Entries);

            void Play(Func<Ledger, bool> isEnough, string what)
            {
                mechanic.PlayUntil(isEnough, kills / Presses, kills);
                var books = mechanic.Books;
                Console.WriteLine(
                    $"{Stopwatch.GetElapsedTime(begun):mm\\:ss}  {what}: {books.Wins} wins, {books.Steps} steps, {books.Wrenches} wrenches left, {mechanic.Kills} kills"
                );
            }
        }
        if (left == null)
            data.Delete(recursive: true);
        return 0;

        RunningGame Start()
        {
            var game = new RunningGame(data.FullName, folder: Starts.Folder, size: album == null ? "270x480" : "540x960");
            if (album != null)
                game.Do($"album {Path.GetFullPath(album)}");
            return game;
        }
    }
}
