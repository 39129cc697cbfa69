namespace HostGameFramework.Runtime;

/// <summary>A solution is played on the table, in the place of the game.</summary>
public sealed record GameSolutionEvent(string solution, string levelId);

/// <summary>From the start.</summary>
public sealed record GameSolutionAgainEvent;

/// <summary>The game goes on.</summary>
public sealed record GameSolutionCloseEvent;

/// <summary>The player would like to see how a deal is won.</summary>
/// <param name="drawcount">1 or 3.</param>
/// <param name="levelid">The deal string.</param>
public sealed record WebGetSolutionEvent_Zanth(int drawcount, string levelid);
