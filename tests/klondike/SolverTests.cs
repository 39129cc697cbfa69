using Pelvane.Klondike;

namespace Pelvane.Tests;

public sealed class SolverTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void AgreesWithTryingEveryMove(int drawCount)
    {
        int n = int.Parse(Environment.GetEnvironmentVariable("N") ?? "100");
        int won=0, lost=0, und=0, bad=0; var bads = new List<string>();
        Parallel.For(0, n, new ParallelOptions { MaxDegreeOfParallelism = 4 }, i => {
            var random = new Random(i);
            var position = Endgames.Random(random, drawCount, 14 + i % 12);
            var truth = Endgames.CanBeWon(position);
            if (truth == null) { Interlocked.Increment(ref und); return; }
            var v = Solver.Solve(position, new(1_000_000)).Verdict;
            Interlocked.Increment(ref truth.Value ? ref won : ref lost);
            if (v != (truth.Value ? Verdict.Winnable : Verdict.Lost)) { Interlocked.Increment(ref bad); lock(bads) bads.Add($"{i} {truth} {v}"); }
        });
        Assert.Fail($"won {won} lost {lost} und {und} bad {bad}: {string.Join(", ", bads.Take(20))}");
    }
}
