namespace Zanth.ResLoad;

/// <summary>What is on its way for an address.</summary>
sealed class SharedLoad
{
    public Transfer? Transfer;
    public bool IsOver;
}

/// <summary>One load for each address, however many wait for it.</summary>
/// <param name="owner">Runs the loads: those who asked may be gone before they end.</param>
sealed class SharedLoads(Component owner, Func<string, SharedLoad, IEnumerator> load)
{
    readonly Dictionary<string, SharedLoad> running = [];

    public bool IsRunning(string url) => running.ContainsKey(url);

    public IEnumerator Await(string url, Action<float, int>? progress, int index)
    {
        if (!running.TryGetValue(url, out var coming))
        {
            running[url] = coming = new();
            owner.StartRoutine(Load(url, coming));
        }
        while (!coming.IsOver)
        {
            progress?.Invoke(coming.Transfer?.Progress ?? 0, index);
            yield return null;
        }
        progress?.Invoke(1, index);
    }

    IEnumerator Load(string url, SharedLoad coming)
    {
        try
        {
            yield return load(url, coming);
        }
        finally
        {
            coming.IsOver = true;
            running.Remove(url);
        }
    }

    /// <summary>The body stays in the transfer; a failure is logged.</summary>
    public static IEnumerator Download(string url, SharedLoad coming, float timeout)
    {
        if (Transfer.IsWeb(url))
            yield return coming.Transfer = new Transfer(url) { Timeout = timeout }.Send();
        if (coming.Transfer?.Result != TransferResult.Success)
            Log.Warning($"download error >>>>{coming.Transfer?.Error ?? "no web address"}: {url}");
    }
}
