using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>This middleware injects faults into chosen requests.</summary>
internal sealed class FaultInjector(TimeProvider time, Random random)
{
    readonly Lock gate = new();
    readonly List<Fault> pending = [];

    /// <summary>The response that an <see cref="FaultKind.Outdated"/> fault repeats, by the fault's path.</summary>
    readonly ConcurrentDictionary<string, byte[]> firstResponses = [];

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
            case { Kind: FaultKind.Refused } refused:
                await context.Response.WriteAsync($$"""{"code":{{refused.Amount}},"reason":"The developer has refused this request."}""");
                return;
            case { Kind: FaultKind.Outdated } outdated:
                await Replace(context, next, body => Repeat(outdated, body));
                return;
            case { Kind: FaultKind.Mistyped }:
                await Replace(context, next, body => WrongAnswers.ChangeType(body, random));
                return;
            case { Kind: FaultKind.Miscounted }:
                await Replace(context, next, body => WrongAnswers.ChangeNumber(body, random));
                return;
        }
        await next(context);
    }

    static async Task Replace(HttpContext context, RequestDelegate next, Func<byte[], byte[]> change)
    {
        var connection = context.Response.Body;
        using var response = new MemoryStream();
        context.Response.Body = response;
        await next(context);
        context.Response.Body = connection;
        byte[] body = change(response.ToArray());
        if (body.Length != response.Length)
            context.Response.ContentLength = body.Length;
        await connection.WriteAsync(body, context.RequestAborted);
    }

    byte[] Repeat(Fault fault, byte[] body)
    {
        byte[] first = firstResponses.GetOrAdd(fault.Path, body);
        if (fault.Times <= 1)
            firstResponses.TryRemove(fault.Path, out _);
        return first;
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
