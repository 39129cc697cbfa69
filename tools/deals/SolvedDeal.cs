using Pelvane.Klondike;

namespace Pelvane.Deals;

/// <summary>A solved deal can be won both with single draws and with draws of three.</summary>
/// <param name="Losses">How many of <see cref="Games"/> simulated casual games were lost.</param>
sealed record SolvedDeal(Deal Deal, IReadOnlyList<Move> Single, IReadOnlyList<Move> Triple, int Losses)
{
    public const int Games = 200;
    static readonly SearchLimits effort = new(200_000);

    /// <param name="opening">Gives the moves that every solution begins with.</param>
    /// <returns>The solved deal, or null when the solver gives up.</returns>
    public static SolvedDeal? Solve(Deal deal, Func<int, IReadOnlyList<Move>> opening)
    {
        if (Solve(3) is not { } triple || Solve(1) is not { } single)
            return null;
        return new(deal, single, triple, CasualPlayer.CountLosses(deal, 1, Games, new Random(0)));

        IReadOnlyList<Move>? Solve(int drawCount)
        {
            var position = new Position(deal, drawCount);
            foreach (var move in opening(drawCount))
                position.Play(move);
            var solution = Solver.Solve(position, effort);
            return solution.Verdict == Verdict.Winnable ? [.. opening(drawCount), .. solution.Moves] : null;
        }
    }

    /// <summary>Yields solvable random deals without end; one seed always gives the same ones.</summary>
    public static IEnumerable<SolvedDeal> Random(int seed)
    {
        var random = new Random(seed);
        while (true)
        {
            var deals = Enumerable.Range(0, 256).Select(_ => Deal.Shuffled(random)).ToArray();
            foreach (var deal in deals.AsParallel().AsOrdered().Select(static deal => Solve(deal, static _ => [])))
                if (deal != null)
                    yield return deal;
        }
    }

    /// <summary>This is the longest run of consecutive moves to the foundations.</summary>
    public int LongestChain
    {
        get
        {
            int longest = 0,
                chain = 0;
            foreach (var move in Single)
                longest = Math.Max(longest, chain = move.To.IsFoundation() ? chain + 1 : 0);
            return longest;
        }
    }
}
