namespace HostGameFramework.Runtime;

/// <summary>The player would like to see how a deal is won.</summary>
/// <param name="drawcount">1 or 3.</param>
/// <param name="levelid">The deal string.</param>
public sealed record WebGetSolutionEvent_Zanth(int drawcount, string levelid);

/// <summary>No solution could be fetched, and the game continues.</summary>
public sealed record GetSolutionFailedEvent_Zanth;

/// <summary>Starts the playback of a solution. It is also the format of the server's response.</summary>
/// <param name="solution">The moves in the notation of <see cref="Zanth.SolutionUtility_Zanth"/>.</param>
/// <param name="raised">The ids of the cards that lie on the foundations before the first move.</param>
public sealed record GameSolutionEvent(string solution, string levelId, string raised = "");

/// <summary>Reports the playback's progress: the total number of moves and the number played.</summary>
public sealed record GameSolutionProgressEvent(int Total, int Cur);

public sealed record SolutionPauseEvent(bool pause);

/// <param name="timeScale">The factor on all durations: .5 is twice as fast.</param>
public sealed record GameSolutionTimeScaleEvent(float timeScale);

/// <summary>Restarts the solution playback.</summary>
public sealed record GameSolutionAgainEvent;

/// <summary>Ends the solution playback and returns to the game.</summary>
public sealed record GameSolutionCloseEvent;
