namespace Zanth.Game.Net;

/// <summary>Requests the rewards for inviting friends.</summary>
/// <param name="entrance">The panel that the player came from.</param>
public sealed record WebGetShareTaskEvent(bool playerClickAskShareList, string entrance = "");
