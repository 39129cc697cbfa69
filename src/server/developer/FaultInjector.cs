using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>This middleware injects faults into chosen requests.</summary>
internal sealed class FaultInjector(TimeProvider time, Random random)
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
                context.Response.Body = new FaultyStream(context.Response.Body) { Delay = () => Wait(context, slow.Amount / 1000.0) };
                break;
            case { Kind: FaultKind.Trickle } trickle:
                context.Response.Body = new FaultyStream(context.Response.Body)
                {
                    PieceLength = Math.Max(1, trickle.Amount / PiecesPerSecond),
                    Pause = () => Wait(context, 1.0 / PiecesPerSecond),
                };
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
                await Replace(context, next, body => outdated.FirstResponses.GetOrAdd(KeyOf(context.Request), body));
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

    Task Wait(HttpContext context, double seconds) => Task.Delay(TimeSpan.FromSeconds(seconds), time, context.RequestAborted);

    /// <summary>Games have responses of their own, so that none is logged in to another's account.</summary>
    static (string, string) KeyOf(HttpRequest request) => (request.Path, request.Headers["deviceid"].ToString());

    static async Task Replace(HttpContext context, RequestDelegate next, Func<byte[], byte[]> change)
    {
        var connection = context.Response.Body;
        using var response = new MemoryStream();
        context.Response.Body = response;
        try
        {
            await next(context);
        }
        finally
        {
            context.Response.Body = connection;
        }
        // The handler writes nothing for a game that has hung up, and that is no response to repeat.
        if (context.RequestAborted.IsCancellationRequested)
            return;
        byte[] body = change(response.ToArray());
        if (body.Length != response.Length)
            context.Response.ContentLength = body.Length;
        await connection.WriteAsync(body, context.RequestAborted);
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
