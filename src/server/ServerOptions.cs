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

    /// <summary>The certificate with which the server speaks HTTPS. Without one it speaks plain HTTP.</summary>
    public ServerCertificate? Certificate { get; init; }

    /// <summary>Further names under which a server on the loopback address may be asked, such as that of a reverse proxy.</summary>
    public IReadOnlyList<string> HostNames { get; init; } = [];

    /// <summary>
    /// Whether a damaged database without a sound backup is replaced by an empty one. That suits the server inside the game, whose only
    /// player still has the progress; a server for several players must not forget their accounts unasked.
    /// </summary>
    public bool MayStartEmpty { get; init; } = true;

    /// <summary>Whether a reverse proxy on this machine names the players' addresses in the forwarded headers.</summary>
    public bool IsBehindProxy { get; init; }

    /// <summary>The key that opens the developer commands to callers on this machine. An empty one keeps them shut.</summary>
    public string DeveloperKey { get; init; } = "";

    /// <summary>The password that opens the debug panel in every game on this server. An empty one keeps the panel shut.</summary>
    public string DebugPassword { get; init; } = Environment.GetEnvironmentVariable("PELVANE_DEBUG_PASSWORD") ?? "";

    public AdvertRules Adverts { get; init; } = AdvertRules.FromEnvironment();
    public PocketMoney PocketMoney { get; init; } = new();

    /// <summary>The version to which older games are invited to update, or null to invite none.</summary>
    public Version? LatestVersion { get; init; }

    /// <summary>The server starts when this task has ended, and never when it is cancelled. Until then requests wait.</summary>
    public Task StartsAfter { get; init; } = Task.CompletedTask;

    /// <summary>The source of chance for game rules, which tests seed. Tokens never come from it.</summary>
    public Random Random { get; init; } = Random.Shared;

    public TimeProvider Time { get; init; } = TimeProvider.System;
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
