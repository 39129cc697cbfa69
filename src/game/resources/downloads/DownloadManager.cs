namespace AssetBundles.Runtime.Downloader;

/// <summary>
/// Downloads large files into a temporary file, which is moved into place only if its MD5 hash is right. An interrupted download resumes
/// with a range request, even after a restart of the game.
/// </summary>
public sealed class DownloadManager : MonoSingleton_Zanth<DownloadManager>, IDisposable
{
    /// <summary>The size of the largest bundle that is downloaded.</summary>
    public const long MaxBundleBytes = 256 << 20;

    /// <summary>The kibibytes that are received before they are written to the temporary file.</summary>
    public int FlushSize { get; set; }

    /// <summary>The number of files of a batch that are downloaded in parallel.</summary>
    public int DownloadRoutineCount { get; set; }

    /// <summary>The number of attempts for one file.</summary>
    public int Retry { get; set; }

    /// <summary>A retry starts at once, but its progress is first checked after this many seconds.</summary>
    public int RetryInterval { get; set; }

    /// <summary>An attempt fails after this many seconds without a byte.</summary>
    public float Timeout { get; set; }

    public DownloadManager() => Init();

    /// <summary>Restores the default settings.</summary>
    public void Init()
    {
        FlushSize = 2048;
        DownloadRoutineCount = 5;
        Retry = 3;
        RetryInterval = 3;
        Timeout = 15;
    }

    /// <summary>Cancels all downloads without a callback. Their partial files stay, so that they can be resumed.</summary>
    public void Dispose() => StopRoutines();

    /// <param name="onUpdate">Receives the bytes so far, and the progress from 0 to 1.</param>
    /// <param name="deleteOld">Called before an older partial file is deleted.</param>
    /// <param name="onCompleteBeforeWrite">Called when the file is complete, before it is moved into place.</param>
    /// <param name="deleteOldFileImmediately">Whether to delete a partial file instead of resuming it.</param>
    public void BeginDownloadSingle(
        BundleInfo info,
        Action<BundleInfo, ulong, float>? onUpdate,
        Action<BundleInfo>? onComplete,
        Action<BundleInfo>? onError,
        Action<string>? deleteOld = null,
        Action<BundleInfo>? onCompleteBeforeWrite = null,
        bool deleteOldFileImmediately = true
    ) =>
        new DownloadRoutine(this, info)
        {
            Updated = onUpdate,
            Completed = onComplete,
            Failed = onError,
            DeletingPartial = deleteOld,
            BeforeWrite = onCompleteBeforeWrite,
        }.BeginDownload(deleteOldFileImmediately);

    /// <summary>Downloads a batch of files. The first failure cancels the rest.</summary>
    /// <param name="onUpdate">Receives the finished and total files, then the received and total bytes.</param>
    public void BeginDownloadMulti(
        IEnumerable<BundleInfo> infos,
        Action<int, int, ulong, ulong>? onUpdate,
        Action? onComplete,
        Action<BundleInfo>? onSingleComplete,
        Action<BundleInfo>? onSingleError
    ) =>
        new DownloadMultiRoutine(this, infos)
        {
            Updated = onUpdate,
            Completed = onComplete,
            SingleCompleted = onSingleComplete,
            SingleFailed = onSingleError,
        }.BeginDownloadMulti();
}
