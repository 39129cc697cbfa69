/*
 * Holds a list of pending faults and spends them on matching requests. Developer commands fill or
 * empty the list, while Inject takes at most one fault per request. A fault then either wraps the
 * response body or changes the request before the next handler runs, or it answers in that
 * handler's place. Requests run concurrently, so the list is only touched under the lock.
 */
using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>This middleware injects faults into chosen requests.</summary>
internal sealed class FaultInjector(TimeProvider time)
{
    const int PiecesPerSecond = 10;

    readonly Lock gate = new();
    readonly List<Fault> pending = [];

    public void Add(Fault fault)
    {
        lock (gate)
            pending.Add(fault);
    }

    public void Clear()
    {
        lock (gate)
            pending.Clear();
    }

    public async Task Inject(HttpContext context, RequestDelegate next)
    {
        switch (Take(context.Request.Path))
        {
            case { Kind: FaultKind.Slow } slow:
                // The wait runs inside the stream, before the first write, so the handler below
                // starts without delay.
                context.Response.Body = new FaultyStream(context.Response.Body) { Delay = () => Wait(context, slow.Amount / 1000.0) };
                break;
            case { Kind: FaultKind.Trickle } trickle:
                // An amount of 5000 gives pieces of 500 bytes with 0.1 seconds after each. The
                // minimum of 1 matters because empty pieces would never finish the stream's write
                // loop.
                context.Response.Body = new FaultyStream(context.Response.Body)
                {
                    PieceLength = Math.Max(1, trickle.Amount / PiecesPerSecond),
                    Pause = () => Wait(context, 1.0 / PiecesPerSecond),
                };
                break;
            case { Kind: FaultKind.Whole }:
                // The header must go before the next handler reads it.
                context.Request.Headers.Range = default;
                break;
            case { Kind: FaultKind.Cut } cut:
                context.Response.Body = new FaultyStream(context.Response.Body) { BytesLeft = cut.Amount };
                break;
            case { Kind: FaultKind.Digest }:
                context.Response.Body = new FaultyStream(context.Response.Body) { CorruptsFirstByte = true };
                break;
            case { Kind: FaultKind.Garbage }:
                await context.Response.WriteAsync("<html>Welcome to the hotel's network</html>");
                return;
            case { Kind: FaultKind.Missing }:
                context.Response.StatusCode = StatusCodes.Status404NotFound;
                return;
            case { Kind: FaultKind.Empty }:
                return;
            case { Kind: FaultKind.Refused } refused:
                await context.Response.WriteAsync($$"""{"code":{{refused.Amount}},"reason":"The developer has refused this request."}""");
                return;
        }
        await next(context);
    }

    Task Wait(HttpContext context, double seconds) => Task.Delay(TimeSpan.FromSeconds(seconds), time, context.RequestAborted);

    /// <summary>Takes the next fault that matches a path. Developer commands are exempt, so that faults can always be cleared.</summary>
    Fault? Take(string path)
    {
        if (path.StartsWith("/developer/", StringComparison.Ordinal))
            return null;
        lock (gate)
        {
            // The oldest matching fault wins, so faults for the same path are used up in the order
            // they were added.
            int at = pending.FindIndex(fault => path.StartsWith(fault.Path, StringComparison.Ordinal));
            if (at < 0)
                return null;
            var fault = pending[at];
            // With Times 3, two requests put back copies with 2 and then 1, and the third removes
            // the entry. The copy keeps its place in the list.
            if (fault.Times > 1)
                pending[at] = fault with { Times = fault.Times - 1 };
            else
                pending.RemoveAt(at);
            return fault;
        }
    }
}
