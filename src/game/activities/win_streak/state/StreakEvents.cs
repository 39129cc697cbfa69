namespace Zanth;

/// <summary>One card that the win streak has moved to a foundation.</summary>
/// <param name="IsUp">Whether the card lay in the face-up list of its pile.</param>
/// <param name="Index">The card's position in that list, after the earlier cards have left.</param>
/// <param name="HaveToken">Whether the card has brought a gem.</param>
public sealed record WinningStreakActionData(PilesType From, PilesType To, bool IsUp, int Index, bool HaveToken = false);

/// <summary>The win streak has moved its cards in the running game. Each ace is followed by its two.</summary>
/// <param name="fromFlyCountDic">The number of cards taken from each pile.</param>
public sealed record CheckWinningStreakEvent(List<WinningStreakActionData> actionData, Dictionary<PilesType, int> fromFlyCountDic);

/// <summary>The number of wins in a row may have changed.</summary>
public sealed record RefreshStreakEntryIconEvent;

/// <summary>The panel in which the player switches the tanks on and off has closed.</summary>
public sealed record StreakPanelCloseEvent;
