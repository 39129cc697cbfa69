namespace Zanth.Net;

/// <summary>A request that <see cref="RequestOrchestrator"/> runs after its dependencies.</summary>
public interface IRequest
{
    /// <summary>One of <see cref="RequestKey"/>.</summary>
    string Key { get; }

    /// <summary>The requests to run first, in order.</summary>
    IEnumerable<IRequest>? Dependencies { get; }

    /// <summary>Performs the request. It records its result in the context, and sets an error on the operation when it fails.</summary>
    IEnumerator ExecuteBoxedAsync(RequestContext ctx, CancellationToken ct, RequestOp<object?> op);

    /// <summary>Runs in place of the request when a dependency has failed.</summary>
    IEnumerator ExecuteErrorAsync(RequestContext ctx, CancellationToken ct, RequestOp<object?> op);
}
