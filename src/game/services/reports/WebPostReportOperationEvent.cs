namespace Zanth.Game.Net;

/// <summary>Asks for a report of what the player has opened, closed or pressed.</summary>
public sealed record WebPostReportOperationEvent(string eventType, string key = "", string value = "", string extra1 = "", string extra2 = "", string extra3 = "");
