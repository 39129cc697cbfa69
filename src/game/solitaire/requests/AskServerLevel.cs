namespace Zanth.Game.Net;

/// <summary>Asks the server for the next deal, unless it is being asked already.</summary>
public sealed record AskServerLevelWithOutParamEvent(bool isWin);

/// <summary>A request for a deal has ended. After a success the level model holds what the server chose.</summary>
public sealed record AskServerLevelEndEvent(bool success);
