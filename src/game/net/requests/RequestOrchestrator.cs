/*
 * Runs a request as a routine, dependencies first, and reports the outcome through the operation
 * that RunBoxed returns at once. RunBoxed answers from the context's cache or a running operation
 * where it can, and otherwise starts RunBoxedInternal, which calls RunBoxed again for each
 * dependency with the same context. Guarded steps through the request's own routine, so that an
 * exception ends up in the operation. Every started operation is finished in the end, with a
 * result, an error or a cancellation.
 */
namespace Zanth.Net;

/// <summary>Runs a request after its dependencies. A failed dependency fails the request without sending it.</summary>
/// <param name="isForPlayer">Whether the player waits for the request, and sees so until it ends.</param>
public sealed class RequestOrchestrator(bool isForPlayer = false)
{
    /// <summary>
    /// Operations from their start until their routine ends, by request key. A second call with the
    /// same key gets the same operation and sends nothing.
    /// </summary>
    readonly Dictionary<string, RequestOp<object?>> mInFlight = [];
    /// <summary>
    /// The runner of the latest call, kept so that dependencies run on the same owner.
    /// </summary>
    Component _runner = null!;

    /// <param name="runner">Owns the routines. When it is hidden or destroyed first, the operation ends as cancelled.</param>
    public RequestOp<object?> RunBoxed(IRequest req, RequestContext ctx, CancellationToken ct, Component runner)
    {
        _runner = runner;
        var op = new RequestOp<object?>();
        if (ctx.ResultCache.TryGetValue(req.Key, out object? result))
        {
            op.SetResult(result);
            return op;
        }
        if (mInFlight.TryGetValue(req.Key, out var running))
            return running;
        if (!runner.IsAlive() || !runner.Object.ActiveInHierarchy)
        {
            op.SetError(new OperationCanceledException());
            return op;
        }

        // Entered before the routine starts, because the routine's end removes the entry. The
        // other way round, a routine that ended at once would leave a finished operation here.
        mInFlight[req.Key] = op;
        // Dependencies pass through here as well, so each started request has its own Begin and
        // End: a request with one dependency begins twice and ends twice. The early returns above
        // never begin.
        if (isForPlayer)
            RewardClaimMaskHelper.Begin();
        Engine.Routines.Start(RunBoxedInternal(req, ctx, ct, op), runner);
        return op;
    }

    IEnumerator RunBoxedInternal(IRequest req, RequestContext ctx, CancellationToken ct, RequestOp<object?> op)
    {
        try
        {
            foreach (var dependency in req.Dependencies ?? [])
            {
                if (ct.IsCancellationRequested)
                    yield break;
                var needed = RunBoxed(dependency, ctx, ct, _runner);
                // A cached or refused dependency is done already and needs no wait.
                if (!needed.IsDone)
                    yield return needed;
                if (needed.Error == null)
                    continue;
                // The operation is done from here on, so the error routine can read the error, and
                // those who wait may resume before it has ended.
                op.SetError(needed.Error);
                yield return Guarded(req.ExecuteErrorAsync(ctx, ct, op), op);
                yield break;
            }
            if (!ct.IsCancellationRequested)
                yield return Guarded(req.ExecuteBoxedAsync(ctx, ct, op), op);
            // A request reports failure by setting an error, which must not be followed by a
            // result. Without a cached value the result is null.
            if (op.Error == null && !ct.IsCancellationRequested)
                op.SetResult(ctx.ResultCache.GetValueOrDefault(req.Key));
        }
        finally
        {
            // Reached without an outcome after a cancellation, or when the routine is stopped
            // early. Waiting routines would otherwise never resume.
            if (!op.IsDone)
                op.SetError(new OperationCanceledException());
            if (isForPlayer)
                RewardClaimMaskHelper.End();
            mInFlight.Remove(req.Key);
        }
    }

    /// <summary>Steps through a routine and turns its exception into the operation's error.</summary>
    static IEnumerator Guarded(IEnumerator routine, RequestOp<object?> op)
    {
        // A nested routine is wrapped too, so its exceptions also reach the operation. Other
        // yielded values go to the engine unchanged.
        while (TryStep(routine, op))
            yield return routine.Current is IEnumerator inner ? Guarded(inner, op) : routine.Current;
    }

    /// <summary>
    /// Separate from Guarded because C# allows no yield return inside a try block that has a catch.
    /// </summary>
    static bool TryStep(IEnumerator routine, RequestOp<object?> op)
    {
        try
        {
            return routine.MoveNext();
        }
        catch (Exception e)
        {
            Log.Error("A request failed with an exception", e);
            // Keeps an outcome that was set before the exception.
            if (!op.IsDone)
                op.SetError(e);
            return false;
        }
    }
}
