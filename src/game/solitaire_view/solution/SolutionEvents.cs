namespace HostGameFramework.Runtime;

/// <summary>The player would like to see how a deal is won.</summary>
/// <param name="drawcount">1 or 3.</param>
/// <param name="levelid">The deal string.</param>
public sealed record WebGetSolutionEvent_Zanth(int drawcount, string levelid);

/// <summary>There is none to show: the game goes on.</summary>
public sealed record GetSolutionFailedEvent_Zanth;

/// <summary>A solution is played on the table, in the place of the game. Also what the server replies.</summary>
/// <param name="solution">See <see cref="Zanth.SolutionUtility_Zanth"/>.</param>
public sealed record GameSolutionEvent(string solution, string levelId);

/// <summary>Moves of the solution: all, and those that were played.</summary>
public sealed record GameSolutionProgressEvent(int Total, int Cur);

public sealed record SolutionPauseEvent(bool pause);

/// <param name="timeScale">How long everything takes: .5 is twice as fast.</param>
public sealed record GameSolutionTimeScaleEvent(float timeScale);

/// <summary>From the start.</summary>
public sealed record GameSolutionAgainEvent;

/// <summary>The game goes on.</summary>
public sealed record GameSolutionCloseEvent;
