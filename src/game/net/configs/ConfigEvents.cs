namespace Zanth.Game.Net;

// The names are older than the addresses.

/// <summary>Asks for the index of all configs, and for those that are newer than the present ones.</summary>
public sealed record WebGetClientConfigEvent;

/// <summary>Asks for adverts' rules and switches.</summary>
public sealed record WebGetVersionConfigEvent;
