namespace Pelvane.Klondike;

public enum Verdict
{
    Undecided,
    Winnable,
    Lost,
}

/// <summary>How far a search may go: the positions that it keeps, some 40 bytes each, and the time that it takes.</summary>
public readonly record struct SearchLimits(int Positions, TimeSpan? Time = null);

/// <param name="Moves">From the given position to the last card; empty unless the game can be won.</param>
public sealed record Solution(Verdict Verdict, IReadOnlyList<Move> Moves, int Positions);

public static class Solver
{
    /// <summary>Finds out whether a game can be won by a player who sees all cards, and how, in few moves though seldom in the fewest.</summary>
    public static Solution Solve(Position position, SearchLimits limits)
    {
        var search = new Search(position, limits);
        var verdict = search.Run();
        return new(verdict, verdict == Verdict.Winnable ? Replay.Moves(position, search.Path()) : [], search.Positions);
    }
}
