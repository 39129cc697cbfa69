using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>This middleware injects faults into chosen requests.</summary>
internal sealed class FaultInjector(TimeProvider time)
{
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
                await Task.Delay(TimeSpan.FromMilliseconds(slow.Amount), time, context.RequestAborted);
                break;
            case { Kind: FaultKind.Trickle } trickle:
                Task Throttle(int bytes) =>
                    Task.Delay(TimeSpan.FromSeconds((double)bytes / Math.Max(1, trickle.Amount)), time, context.RequestAborted);
                context.Response.Body = new FaultyStream(context.Response.Body) { Throttle = Throttle };
                break;
            case { Kind: FaultKind.Whole }:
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
        }
        await next(context);
    }

    /// <summary>Takes the next fault that matches a path. Developer commands are exempt, so that faults can always be cleared.</summary>
    Fault? Take(string path)
    {
        if (path.StartsWith("/developer/", StringComparison.Ordinal))
            return null;
        lock (gate)
        {
            int at = pending.FindIndex(fault => path.StartsWith(fault.Path, StringComparison.Ordinal));
            if (at < 0)
                return null;
            var fault = pending[at];
            if (fault.Times > 1)
                pending[at] = fault with { Times = fault.Times - 1 };
            else
                pending.RemoveAt(at);
            return fault;
        }
    }
}
