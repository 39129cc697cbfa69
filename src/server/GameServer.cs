using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Pelvane.Server;

/// <summary>The game's HTTP server. It runs inside the game for a single player, or as a program of its own for several.</summary>
public sealed class GameServer : IAsyncDisposable
{
    const long MaxBodyBytes = 256 << 10;

    readonly Task<WebApplication?> running;
    readonly Socket listener;

    GameServer(ServerOptions options)
    {
        // The socket listens before the web host is built, so the address is known at once and early requests wait in the backlog.
        listener = new(options.Address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        if (options.Address.Equals(IPAddress.IPv6Any))
            listener.DualMode = true;
        listener.Bind(new IPEndPoint(options.Address, options.Port));
        listener.Listen();
        var host =
            options.Address.Equals(IPAddress.IPv6Any) || options.Address.Equals(IPAddress.Any) ? IPAddress.Loopback : options.Address;
        Address = new(
            $"{(options.Certificate == null ? "http" : "https")}://{new IPEndPoint(host, ((IPEndPoint)listener.LocalEndPoint!).Port)}"
        );
        running = Task.Run(() => Run(options));
    }

    /// <summary>The URL under which this machine reaches the server.</summary>
    public Uri Address { get; }

    /// <summary>Waits for the start to finish and returns whether the server runs. When it does not, the log says why.</summary>
    public async Task<bool> IsReady() => await running != null;

    /// <summary>Starts the server on a background thread and returns at once. It throws only when the port is taken.</summary>
    public static GameServer Start(ServerOptions options) => new(options);

    async Task<WebApplication?> Run(ServerOptions options)
    {
        try
        {
            await options.StartsAfter;
        }
        catch (OperationCanceledException)
        {
            listener.Dispose();
            return null;
        }
        try
        {
            var builder = WebApplication.CreateEmptyBuilder(new());
            builder
                .WebHost.UseKestrelCore()
                .UseKestrelHttpsConfiguration()
                .UseSockets(sockets => sockets.CreateBoundListenSocket = _ => listener)
                .ConfigureKestrel(kestrel =>
                {
                    kestrel.AddServerHeader = false;
                    kestrel.Limits.MaxRequestBodySize = MaxBodyBytes;
                    kestrel.Listen(
                        (IPEndPoint)listener.LocalEndPoint!,
                        endPoint =>
                        {
                            if (options.Certificate is { } certificate)
                                endPoint.UseHttps(certificate.Own, https => https.ServerCertificateChain = certificate.Issuers);
                        }
                    );
                });
            builder.Services.AddRoutingCore();
            builder.Services.AddSingleton<IHostLifetime, EmbeddedLifetime>();
            builder.Services.Configure<HostOptions>(static host => host.ShutdownTimeout = TimeSpan.FromSeconds(1));
            var app = builder.Build();
            Services.MapRoutes(app, options);
            await app.StartAsync();
            return app;
        }
        catch (Exception e)
        {
            listener.Dispose();
            options.Log($"The game server did not start: {(e is DatabaseException ? e.Message : e)}");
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

    /// <summary>This lifetime replaces the default console lifetime, which would take Ctrl+C away from the game.</summary>
    sealed class EmbeddedLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
