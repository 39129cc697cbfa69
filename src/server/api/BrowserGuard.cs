using System.Net;
using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>
/// This middleware keeps web pages from using the server through a player's browser. The game never sends an Origin header, and a page
/// that reaches a loopback server by DNS rebinding names its own domain as the Host.
/// </summary>
internal sealed class BrowserGuard(ServerOptions options)
{
    public Task Check(HttpContext context, RequestDelegate next)
    {
        if (!context.Request.Headers.ContainsKey("Origin") && IsOwnHost(context.Request.Host.Host))
            return next(context);
        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return context.Response.WriteAsync("This server answers only the game, and only under its own name.");
    }

    bool IsOwnHost(string host) =>
        !IPAddress.IsLoopback(options.Address)
        || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address))
        || options.HostNames.Append("localhost").Contains(host, StringComparer.OrdinalIgnoreCase);
}
