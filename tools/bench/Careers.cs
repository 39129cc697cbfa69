using System.Diagnostics;
using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>This benchmark plays the whole game, from a new player's first deal to the last vehicle's gift box.</summary>
static class Careers
{
    const int Vehicles = 3;

    /// <summary>A career takes about this many presses; the kills are spread over them.</summary>
    const double Presses = 300;

    /// <param name="left">The data folder of a failed run to resume.</param>
    public static int Run(int kills, string? left)
    {
        var data = left == null ? Directory.CreateTempSubdirectory("pelvane-bench-") : new(left);
        long begun = Stopwatch.GetTimestamp();
        int seed = Random.Shared.Next();
        Console.WriteLine($"Seed {seed}, data in {data.FullName}");
        using (var mechanic = new Mechanic(() => new(data.FullName, folder: Starts.Folder), seed))
        {
            Play(static now => now.Steps >= 3, "Three steps");
            for (int n = 1; n <= Vehicles; n++)
                Play(now => now.Finished >= n, $"Vehicle {n}");
            Console.WriteLine($"Finished after {string.Join(", ", mechanic.WinsAtFinish)} wins");
            Console.WriteLine($"Kinds of steps {string.Join(' ', mechanic.KindsDone)}; stories {string.Join(' ', mechanic.StoriesRead)}");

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
    }
}
