namespace Zanth.Net;

/// <summary>
/// The base of requests whose answer depends on the player's progress, so that a cloud save goes first. The result is the response's text.
/// </summary>
/// <param name="path">The server route. Its latest outcome decides whether the request has succeeded.</param>
public abstract class FeatureRequest(string key, string path) : IRequest
{
    bool isDone;

    public string Key => key;
    public IEnumerable<IRequest> Dependencies => [new SynchroniesDataRequest(IsSaveFromUser)];

    /// <summary>Whether the player waits for the cloud save, which then gives up sooner and shows its errors.</summary>
    protected abstract bool IsSaveFromUser { get; }

    /// <summary>Sends the request. By default that is a POST without fields or waiting panel.</summary>
    protected virtual void Send(OnCallBack onReply) => WebManager.Instance.Post(new(path, onReply), ENUM_LOADING_TYPE.loading_none);

    /// <summary>Hands the response to the feature, also a failed one, and calls <see cref="CheckOutcome"/>.</summary>
    protected virtual void OnReply(string text, RequestOp<object?> op) => CheckOutcome(op);

    protected virtual void OnDependencyFailed(RequestOp<object?> op) { }

    /// <summary>Fails the operation unless the response had code 0, and returns whether it had.</summary>
    protected bool CheckOutcome(RequestOp<object?> op)
    {
        bool isSuccess = WebProxy.InstanceZanth.GetUrlResult(path);
        if (!isSuccess)
            Fail(op);
        return isSuccess;
    }

    protected void Fail(RequestOp<object?> op) => op.SetError(new RequestFailedException(Key));

    public IEnumerator ExecuteBoxedAsync(RequestContext ctx, CancellationToken ct, RequestOp<object?> op)
    {
        Send(text =>
        {
            ctx.ResultCache[Key] = text;
            this.SafeRunFunc(ref isDone, op, () => OnReply(text, op));
        });
        yield return Wait.For(() => isDone || ct.IsCancellationRequested);
    }

    public IEnumerator ExecuteErrorAsync(RequestContext ctx, CancellationToken ct, RequestOp<object?> op)
    {
        OnDependencyFailed(op);
        Log.Info($"Request Error:{op.Error?.Message}");
        yield return null;
    }
}
