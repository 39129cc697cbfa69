using System.Diagnostics;
using Pelvane.Klondike;

namespace Pelvane.Deals;

/// <summary>How many random deals can be won, and how long it takes to find out.</summary>
static class Odds
{
    public static void Print(int drawCount, int count, int seed, Effort effort)
    {
        var random = new Random(seed);
        var deals = Enumerable.Range(0, count).Select(_ => Deal.Shuffled(random)).ToArray();
        var results = deals.AsParallel().Select(deal =>
        {
            long start = Stopwatch.GetTimestamp();
            var solution = Solver.Solve(new Position(deal, drawCount), effort);
            return (solution.Verdict, Moves: solution.Moves.Count, Time: Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }).ToArray();

        int won = results.Count(static r => r.Verdict == Verdict.Winnable), lost = results.Count(static r => r.Verdict == Verdict.Lost);
        double share = (double)won / (won + lost), error = 1.96 * Math.Sqrt(share * (1 - share) / (won + lost));
        Console.WriteLine($"draw {drawCount}: {won} of {count} deals can be won, {lost} cannot, {count - won - lost} undecided");
        Console.WriteLine($"  {share:P2} of those decided, ± {error:P2}");
        Console.WriteLine($"  median {At(results.Select(static r => r.Time), .5):F1} ms, 95 % within {At(results.Select(static r => r.Time), .95):F0} ms, longest {results.Max(static r => r.Time):F0} ms");
        Console.WriteLine($"  solutions: median {At(results.Where(static r => r.Moves > 0).Select(static r => (double)r.Moves), .5)} moves, longest {results.Max(static r => r.Moves)}");
    }

    static double At(IEnumerable<double> values, double share) => values.Order().ToArray() is var sorted ? sorted[(int)((sorted.Length - 1) * share)] : 0;
}
