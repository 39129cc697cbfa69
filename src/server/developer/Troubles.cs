/*
 * Queues troubles and lets each matching request use one up. Disturb asks Take for the first
 * match, then delays the request, drops its Range header, wraps the response body in a
 * SpoiledBody, or answers by itself without calling the next handler. Without a match the request
 * passes unchanged. The list is shared by concurrent requests and guarded by the lock.
 */
using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>Lets chosen requests go wrong.</summary>
internal sealed class Troubles(TimeProvider time)
{
    readonly Lock gate = new();
    readonly List<Trouble> waiting = [];

    public void Add(Trouble trouble)
    {
        lock (gate)
            waiting.Add(trouble);
    }

    public void Clear()
    {
        lock (gate)
            waiting.Clear();
    }

    public async Task Disturb(HttpContext context, RequestDelegate next)
    {
        switch (Take(context.Request.Path))
        {
            case { Kind: TroubleKind.Slow } slow:
                // This wait comes before the next handler, so the request itself is handled late,
                // and not at all if the client disconnects first.
                await Task.Delay(TimeSpan.FromMilliseconds(slow.Amount), time, context.RequestAborted);
                break;
            case { Kind: TroubleKind.Trickle } trickle:
                // At an amount of 1000, a write of 500 bytes is followed by half a second. The
                // cast keeps that fraction, and the minimum of 1 prevents a division by zero.
                Task Pace(int bytes) =>
                    Task.Delay(TimeSpan.FromSeconds((double)bytes / Math.Max(1, trickle.Amount)), time, context.RequestAborted);
                context.Response.Body = new SpoiledBody(context.Response.Body) { Pace = Pace };
                break;
            case { Kind: TroubleKind.Whole }:
                context.Request.Headers.Range = default;
                break;
            case { Kind: TroubleKind.Cut } cut:
                // The body must be replaced before the next handler starts writing.
                context.Response.Body = new SpoiledBody(context.Response.Body) { Left = cut.Amount };
                break;
            case { Kind: TroubleKind.Digest }:
                context.Response.Body = new SpoiledBody(context.Response.Body) { IsFirstWrong = true };
                break;
            case { Kind: TroubleKind.Garbage }:
                await context.Response.WriteAsync("<html>Welcome to the hotel's network</html>");
                return;
            case { Kind: TroubleKind.Missing }:
                context.Response.StatusCode = StatusCodes.Status404NotFound;
                return;
            case { Kind: TroubleKind.Empty }:
                return;
        }
        await next(context);
    }

    /// <summary>The commands themselves always get through.</summary>
    Trouble? Take(string path)
    {
        if (path.StartsWith("/developer/", StringComparison.Ordinal))
            return null;
        lock (gate)
        {
            int at = waiting.FindIndex(trouble => path.StartsWith(trouble.Path, StringComparison.Ordinal));
            if (at < 0)
                return null;
            var trouble = waiting[at];
            // A count of 2 serves this request and leaves 1 for another. A count of 1 or less
            // serves this request only.
            if (trouble.Times > 1)
                waiting[at] = trouble with { Times = trouble.Times - 1 };
            else
                waiting.RemoveAt(at);
            return trouble;
        }
    }
}
