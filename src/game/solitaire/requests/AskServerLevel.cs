namespace Zanth.Game.Net;

/// <summary>Requests the next deal from the server, unless such a request is already running.</summary>
public sealed record AskServerLevelWithOutParamEvent(bool isWin);

/// <summary>A request for a deal has ended. After a success the level model holds what the server chose.</summary>
public sealed record AskServerLevelEndEvent(bool success);
