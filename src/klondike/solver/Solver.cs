namespace Pelvane.Klondike;

public enum Verdict
{
    Undecided,
    Winnable,
    Lost,
}

/// <summary>The limits of a search: the positions that it may store, at about 40 bytes each, and the time that it may take.</summary>
public readonly record struct SearchLimits(int Positions, TimeSpan? Time = null);

/// <param name="Moves">The moves from the given position to the win. The list is empty unless the game is winnable.</param>
public sealed record Solution(Verdict Verdict, IReadOnlyList<Move> Moves, int Positions);

public static class Solver
{
    /// <summary>Decides whether a game is winnable with all cards known. The solution is short, but seldom the shortest.</summary>
    public static Solution Solve(Position position, SearchLimits limits)
    {
        var search = new Search(position, limits);
        var verdict = search.Run();
        return new(verdict, verdict == Verdict.Winnable ? Replay.Moves(position, search.Path()) : [], search.Positions);
    }
}
