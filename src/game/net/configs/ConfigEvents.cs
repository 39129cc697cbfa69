namespace Zanth.Game.Net;

// The names of these events predate the endpoints, so "client" and "version" look swapped.

/// <summary>Requests the config index, and then every config that has a newer version.</summary>
public sealed record WebGetClientConfigEvent;

/// <summary>Requests the advert rules and feature switches.</summary>
public sealed record WebGetVersionConfigEvent;

/// <summary>Requests one config, which is then stored and handed to the features that use it.</summary>
/// <param name="Key">The config's group, "klondike" or "common".</param>
/// <param name="ConfigName">The config's name in the index.</param>
public sealed record WebGetConfigEvent(string Key, string ConfigName, string Version)
{
    /// <summary>The config's name in the URL.</summary>
    public string ConfigUrlName { get; init; } = ConfigName;

    /// <summary>The server that has the file; "" for the game server.</summary>
    public string Host { get; init; } = "";

    /// <summary>The folder of the "klondike" configs on that server; "" for the default.</summary>
    public string BaseUrl { get; init; } = "";
    public string CommonBaseUrl { get; init; } = "";

    /// <summary>Called after a successful download only.</summary>
    public Action? SuccessCall { get; init; }
}
