using System.Diagnostics;
using Pelvane.Klondike;

namespace Pelvane.Deals;

/// <summary>This report tells how many random deals can be won and how long the solver takes.</summary>
static class Odds
{
    public static void Print(int drawCount, int count, int seed, SearchLimits effort)
    {
        var random = new Random(seed);
        var deals = Enumerable.Range(0, count).Select(_ => Deal.Shuffled(random)).ToArray();
        var results = deals
            .AsParallel()
            .Select(deal =>
            {
                long start = Stopwatch.GetTimestamp();
                var solution = Solver.Solve(new Position(deal, drawCount), effort);
                return (solution.Verdict, Moves: solution.Moves.Count, Time: Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            })
            .ToArray();

        int won = results.Count(static r => r.Verdict == Verdict.Winnable),
            lost = results.Count(static r => r.Verdict == Verdict.Lost);
        double share = (double)won / (won + lost),
            error = 1.96 * Math.Sqrt(share * (1 - share) / (won + lost));
        double[] times = [.. results.Select(static r => r.Time).Order()],
            lengths = [.. results.Where(static r => r.Moves > 0).Select(static r => (double)r.Moves).Order()];
        Console.WriteLine(
            $"""
            {count} deals, draws of {drawCount}: {won} can be won, {lost} cannot, {count - won - lost} undecided
              {share:P2} of those decided, ± {error:P2}
              time: median {At(times, .5):F1} ms, 95 % within {At(times, .95):F0} ms, longest {times[^1]:F0} ms
              moves: median {At(lengths, .5)}, 95 % within {At(lengths, .95)}, most {lengths[^1]}
            """
        );
    }

    static double At(double[] sorted, double share) => sorted[(int)((sorted.Length - 1) * share)];
}
