using System.Net;

namespace Pelvane.Server;

/// <summary>What a game server is started with.</summary>
public sealed record ServerOptions
{
    /// <summary>Folder of the database and of the pictures that players send.</summary>
    public required string Data { get; init; }

    /// <summary>Folder that the content build writes: configs with the deal pools, solutions, bundles.</summary>
    public string Content { get; init; } = Path.Combine("artifacts", "content");

    /// <summary>The address to listen on. With the default, only this machine reaches the server.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>The port to listen on; 0 picks a free one.</summary>
    public int Port { get; init; }

    /// <summary>Opens the developer commands to callers on this machine.</summary>
    public bool Developer { get; init; }

    /// <summary>The password for the debug panel of every game on this server. An empty one keeps the panel shut.</summary>
    public string DebugPassword { get; init; } = "";

    /// <summary>The source of chance for game rules, which tests seed. Tokens never come from it.</summary>
    public Random Random { get; init; } = Random.Shared;

    public TimeProvider Time { get; init; } = TimeProvider.System;
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
