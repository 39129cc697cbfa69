namespace Pelvane.Klondike;

public enum Verdict
{
    Undecided,
    Winnable,
    Lost,
}

/// <summary>The limits of a search: the positions that it may store, at about 40 bytes each, and the time that it may take.</summary>
public readonly record struct SearchLimits(int Positions, TimeSpan? Time = null);

/// <summary>What a search looks for: a win, or only a card more on the foundations or a face-down card less.</summary>
public enum Goal
{
    Win,
    Progress,
}

/// <param name="Verdict">Whether the goal can be reached.</param>
/// <param name="Moves">The moves from the given position to the goal. The list is empty unless it can be reached.</param>
public sealed record Solution(Verdict Verdict, IReadOnlyList<Move> Moves, int Positions);

public static class Solver
{
    /// <summary>Decides whether a game is winnable with all cards known. The solution is short, but seldom the shortest.</summary>
    public static Solution Solve(Position position, SearchLimits limits, Goal goal = Goal.Win)
    {
        var search = new Search(position, limits, goal);
        var verdict = search.Run();
        return new(verdict, verdict == Verdict.Winnable ? Replay.Moves(position, search.Path(), goal) : [], search.Positions);
    }
}
