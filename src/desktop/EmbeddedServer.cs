using System.Security.Cryptography;
using Pelvane.Server;
using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>
/// The game server inside the game. It has its address at once, but answers nothing before <see cref="Serve"/>, because starting it takes
/// processor time that the game needs for its own start.
/// </summary>
sealed class EmbeddedServer : IDisposable
{
    readonly TaskCompletionSource allowed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly GameServer server;

    public EmbeddedServer(Folders folders, TimeProvider time)
    {
        var options = new ServerOptions
        {
            Data = Path.Combine(folders.Data, "server"),
            Content = folders.Shipped,
            Time = time,
            StartsAfter = allowed.Task,
            Log = static text => Log.Warning($"Server: {text}"),
        };
        // The debug panel's tools need the developer commands. The key never leaves this process.
        if (options.DebugPassword != "")
            ServerDef_Zanth.DeveloperKey = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        server = GameServer.Start(options with { DeveloperKey = ServerDef_Zanth.DeveloperKey });
    }

    public string Address => server.Address.ToString().TrimEnd('/');

    /// <summary>Lets the server answer the requests that have arrived, and all later ones.</summary>
    /// <returns>Whether it has started. It does not on the data of a newer version.</returns>
    public Task<bool> Serve()
    {
        allowed.TrySetResult();
        return server.IsReady();
    }

    public void Dispose()
    {
        allowed.TrySetCanceled();
        server.DisposeAsync().AsTask().Wait();
    }
}
