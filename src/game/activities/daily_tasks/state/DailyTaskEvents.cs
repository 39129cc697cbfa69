namespace Zanth;

/// <summary>The server has accepted a claim, and its points and week awards have been granted.</summary>
public sealed record ClaimDailyTaskAwardEvent(int TaskId, int Points);

/// <summary>Asks the open daily task panel to build its rows anew.</summary>
public sealed record RefreshNewDailyTaskPanelEvent;
