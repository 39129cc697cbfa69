namespace HostGameFramework.Runtime;

/// <summary>A solution is played on the table, in the place of the game.</summary>
public sealed record GameSolutionEvent(string solution, string levelId);

/// <summary>From the start.</summary>
public sealed record GameSolutionAgainEvent;

/// <summary>The game goes on.</summary>
public sealed record GameSolutionCloseEvent;
