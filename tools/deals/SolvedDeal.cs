using Pelvane.Klondike;

namespace Pelvane.Deals;

/// <summary>A deal that can be won with single draws and with draws of three.</summary>
/// <param name="Losses">Of <see cref="Games"/> casual games.</param>
sealed record SolvedDeal(Deal Deal, IReadOnlyList<Move> Single, IReadOnlyList<Move> Triple, int Losses)
{
    public const int Games = 200;
    static readonly Effort effort = new(200_000);

    /// <param name="opening">Moves that every solution begins with.</param>
    /// <returns>Null when it cannot be won easily enough.</returns>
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

    /// <summary>Random deals that pass, without end, always the same for one seed.</summary>
    public static IEnumerable<SolvedDeal> Random(int seed)
    {
        var random = new Random(seed);
        while (true)
        {
            var deals = Enumerable.Range(0, 256).Select(_ => Deal.Shuffled(random)).ToArray();
            foreach (var deal in deals.AsParallel().AsOrdered().Select(static deal => Solve(deal, static _ => [])))
                if (deal is { IsAlive: true })
                    yield return deal;
        }
    }

    public bool IsAlive => !DeadEnds.Pass(new(Deal, 1), Single) && !DeadEnds.Pass(new(Deal, 3), Triple);

    /// <summary>The most cards that go to the foundations one after the other.</summary>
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
