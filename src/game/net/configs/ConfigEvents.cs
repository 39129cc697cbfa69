namespace Zanth.Game.Net;

// The names of these events predate the endpoints, so "client" and "version" look swapped.

/// <summary>Requests the config index, and then every config that has a newer version.</summary>
public sealed record WebGetClientConfigEvent;

/// <summary>Requests the advert rules and feature switches.</summary>
public sealed record WebGetVersionConfigEvent;
