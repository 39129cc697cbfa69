namespace Zanth.ResLoad;

/// <summary>The state of one running load.</summary>
sealed class SharedLoad
{
    public Transfer? Transfer;
    public bool IsOver;
}

/// <summary>Merges concurrent requests for one URL into one load.</summary>
/// <param name="owner">Runs the coroutines, because a requester may be destroyed before its load ends.</param>
sealed class SharedLoads(Component owner, Func<string, SharedLoad, IEnumerator> load)
{
    readonly Dictionary<string, SharedLoad> running = [];

    public bool IsRunning(string url) => running.ContainsKey(url);

    public IEnumerator Await(string url, Action<float, int>? progress, int index)
    {
        if (!running.TryGetValue(url, out var pending))
        {
            running[url] = pending = new();
            owner.StartRoutine(Load(url, pending));
        }
        while (!pending.IsOver)
        {
            progress?.Invoke(pending.Transfer?.Progress ?? 0, index);
            yield return null;
        }
        progress?.Invoke(1, index);
    }

    IEnumerator Load(string url, SharedLoad pending)
    {
        try
        {
            yield return load(url, pending);
        }
        finally
        {
            pending.IsOver = true;
            running.Remove(url);
        }
    }

    /// <summary>Sends the request and logs a failure. The response body stays in the load's transfer.</summary>
    public static IEnumerator Download(string url, SharedLoad pending, float timeoutSeconds)
    {
        if (Transfer.IsHttpUrl(url))
            yield return pending.Transfer = new Transfer(url) { TimeoutSeconds = timeoutSeconds }.Send();
        if (pending.Transfer?.Result != TransferResult.Success)
            Log.Warning($"download error >>>>{pending.Transfer?.Error ?? "no web address"}: {url}");
    }
}
