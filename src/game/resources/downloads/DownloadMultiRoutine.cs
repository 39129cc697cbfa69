namespace AssetBundles.Runtime.Downloader;

/// <summary>Downloads a batch of files in parallel.</summary>
sealed class DownloadMultiRoutine
{
    readonly Component owner;
    readonly Queue<BundleInfo> waiting;
    readonly List<DownloadRoutine> started = [];
    readonly Dictionary<BundleInfo, ulong> received = [];
    readonly int need;
    readonly ulong total;
    int done;

    public Action<int, int, ulong, ulong>? Updated { get; init; }
    public Action? Completed { get; init; }
    public Action<BundleInfo>? SingleCompleted { get; init; }
    public Action<BundleInfo>? SingleFailed { get; init; }

    public DownloadMultiRoutine(Component owner, IEnumerable<BundleInfo> infos)
    {
        this.owner = owner;
        waiting = new(infos);
        need = waiting.Count;
        foreach (var info in waiting)
            total += info.size;
    }

    public void Start()
    {
        for (int i = 0; i < DownloadManager.DownloadRoutineCount; i++)
            StartNext();
    }

    void StartNext()
    {
        if (!waiting.TryDequeue(out var next))
            return;
        var routine = new DownloadRoutine(next)
        {
            Updated = (info, bytes, _) => Report(info, bytes),
            Completed = Complete,
            Failed = Fail,
        };
        started.Add(routine);
        routine.Start(owner, fromStart: true);
    }

    void Report(BundleInfo info, ulong bytes)
    {
        received[info] = bytes;
        ulong sum = 0;
        foreach (ulong part in received.Values)
            sum += part;
        Updated?.Invoke(done, need, Math.Min(sum, total), total);
    }

    void Complete(BundleInfo info)
    {
        StartNext();
        done++;
        Report(info, info.size);
        SingleCompleted?.Invoke(info);
        if (done == need)
            Completed?.Invoke();
    }

    void Fail(BundleInfo info)
    {
        Log.Error("DownloadMultiRoutine OnDownloadMultiError " + info.url);
        waiting.Clear();
        foreach (var routine in started)
            routine.Stop();
        SingleFailed?.Invoke(info);
    }
}
