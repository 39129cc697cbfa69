namespace Zanth.Net;

/// <summary>Makes sure that the server has the player's latest progress. Its result is a bool.</summary>
/// <param name="isFromUser">The player waits for it, so it gives up sooner and shows its errors.</param>
public sealed class SynchroniesDataRequest(bool isFromUser) : IRequest
{
    bool isDone;

    public string Key => RequestKey.SynchroniesDataRequest;
    public IEnumerable<IRequest>? Dependencies => null;

    public IEnumerator ExecuteBoxedAsync(RequestContext ctx, CancellationToken ct, RequestOp<object?> op)
    {
        var saves = SynchroniesController.Instance;
        if (saves.IsUpToDate)
        {
            ctx.ResultCache[Key] = true;
            yield break;
        }
        saves.TrySynchroniesUserData(SynchroniesTiming.RaceSinUp, showLoading: false, OnSaved, isFromUser);
        yield return Wait.For(() => isDone || ct.IsCancellationRequested);

        void OnSaved(bool isSaved) =>
            this.SafeRunFunc(
                ref isDone,
                op,
                () =>
                {
                    if (ct.IsCancellationRequested)
                        return;
                    ctx.ResultCache[Key] = isSaved;
                    if (!isSaved)
                        op.SetError(new RequestFailedException(Key));
                }
            );
    }

    public IEnumerator ExecuteErrorAsync(RequestContext ctx, CancellationToken ct, RequestOp<object?> op)
    {
        Log.Info($"Request Error:{op.Error?.Message}");
        yield return null;
    }
}
