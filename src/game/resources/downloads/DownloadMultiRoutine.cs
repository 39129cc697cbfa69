/*
 * Fetches a batch with a limited number of DownloadRoutine objects at once. BeginDownloadMulti
 * starts the first ones, and each file that completes pulls the next from the waiting queue, until
 * done reaches need. A file that fails after its retries empties the queue, so Completed then
 * never runs.
 */
namespace AssetBundles.Runtime.Downloader;

/// <summary>Downloads a batch of files in parallel.</summary>
sealed class DownloadMultiRoutine
{
    readonly DownloadManager manager;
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

    public DownloadMultiRoutine(DownloadManager manager, IEnumerable<BundleInfo> infos)
    {
        this.manager = manager;
        waiting = new(infos);
        need = waiting.Count;
        foreach (var info in waiting)
            total += info.size;
    }

    public void BeginDownloadMulti()
    {
        for (int i = 0; i < manager.DownloadRoutineCount; i++)
            StartNext();
    }

    void StartNext()
    {
        if (!waiting.TryDequeue(out var next))
            return;
        var routine = new DownloadRoutine(manager, next)
        {
            Updated = (info, bytes, _) => Report(info, bytes),
            Completed = Complete,
            Failed = Fail,
        };
        started.Add(routine);
        // Discards what an earlier run left of the file; retries inside the routine can still
        // resume.
        routine.BeginDownload(deleteOldFileImmediately: true);
    }

    void Report(BundleInfo info, ulong bytes)
    {
        // Overwrites instead of adding, because bytes is the file's whole amount so far and falls
        // when a retry starts over.
        received[info] = bytes;
        ulong sum = 0;
        foreach (ulong part in received.Values)
            sum += part;
        // Sizes of 0 and 100 with 30 and 100 bytes received report 100, not 130.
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
        // Stopped routines make no callback, so the batch reports a single failure.
        foreach (var routine in started)
            routine.Dispose();
        SingleFailed?.Invoke(info);
    }
}
