using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Pelvane.Server;

/// <summary>The server that games talk to: inside a game for its own player, or alone for several.</summary>
public sealed class GameServer : IAsyncDisposable
{
    const long LargestForm = 256 << 10;

    readonly Task<WebApplication?> running;
    readonly Socket door;

    GameServer(ServerOptions options)
    {
        // The door stands open before the house is built: the address is known at once, and early requests wait in line.
        door = new(options.Address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        if (options.Address.Equals(IPAddress.IPv6Any))
            door.DualMode = true;
        door.Bind(new IPEndPoint(options.Address, options.Port));
        door.Listen();
        var host =
            options.Address.Equals(IPAddress.IPv6Any) || options.Address.Equals(IPAddress.Any) ? IPAddress.Loopback : options.Address;
        Address = new($"http://{new IPEndPoint(host, ((IPEndPoint)door.LocalEndPoint!).Port)}");
        running = Task.Run(() => Run(options));
    }

    public Uri Address { get; }

    /// <summary>Whether the server runs, as soon as that is known. When it does not, the log says why.</summary>
    public async Task<bool> IsReady() => await running != null;

    /// <summary>Returns at once; everything slow happens on other threads. Throws only when the port is taken.</summary>
    public static GameServer Start(ServerOptions options) => new(options);

    async Task<WebApplication?> Run(ServerOptions options)
    {
        try
        {
            var builder = WebApplication.CreateEmptyBuilder(new());
            builder
                .WebHost.UseKestrelCore()
                .UseSockets(sockets => sockets.CreateBoundListenSocket = _ => door)
                .ConfigureKestrel(kestrel =>
                {
                    kestrel.AddServerHeader = false;
                    kestrel.Limits.MaxRequestBodySize = LargestForm;
                    kestrel.Listen((IPEndPoint)door.LocalEndPoint!);
                });
            builder.Services.AddRoutingCore();
            builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
            builder.Services.Configure<HostOptions>(static host => host.ShutdownTimeout = TimeSpan.FromSeconds(1));
            var app = builder.Build();
            Services.Offer(app, options);
            await app.StartAsync();
            return app;
        }
        catch (Exception e)
        {
            door.Dispose();
            options.Log($"The game server did not start: {e}");
            return null;
        }
    }

    public async ValueTask DisposeAsync()
    {
        if (await running is not { } app)
            return;
        await app.StopAsync();
        await app.DisposeAsync();
    }

    /// <summary>Ends with its owner: the framework's own would take Ctrl+C away from the game.</summary>
    sealed class OwnersLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
