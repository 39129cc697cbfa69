namespace Zanth.Net;

public static class RequestExtension
{
    /// <summary>Runs a request with an orchestrator and a context of its own. Routines yield the operation that it returns.</summary>
    public static RequestOp<object?> Run(this IRequest request, Component runner) =>
        new RequestOrchestrator().RunBoxed(request, new(), CancellationToken.None, runner);

    /// <summary>
    /// Runs a request for which the player waits. The wait panel shows from the tap on, also while a slow cloud save goes first.
    /// </summary>
    public static RequestOp<object?> RunForPlayer(this IRequest request, Component runner) =>
        new RequestOrchestrator(isForPlayer: true).RunBoxed(request, new(), CancellationToken.None, runner);

    /// <summary>Runs a response handler. An exception becomes the operation's error, and the waiting request is released either way.</summary>
    public static void SafeRunFunc(this IRequest request, ref bool isDone, RequestOp<object?> op, Action? func)
    {
        try
        {
            func?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error($"{request.Key}: the response handler failed", e);
            if (!op.IsDone)
                op.SetError(e);
        }
        isDone = true;
    }
}
