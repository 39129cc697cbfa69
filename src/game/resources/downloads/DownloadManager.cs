namespace AssetBundles.Runtime.Downloader;

/// <summary>
/// Fetches large files. A file is only accepted with the right digest; until then it grows beside its place, and a download that
/// was cut off goes on from there, after a restart of the game too.
/// </summary>
public sealed class DownloadManager : MonoSingleton_Zanth<DownloadManager>
{
    /// <summary>So many files of a batch come at once.</summary>
    public const int DownloadRoutineCount = 5;

    /// <summary>Attempts for one file.</summary>
    public const int Retry = 3;

    /// <summary>A further attempt begins at once; its progress is looked at after so many seconds.</summary>
    public const float RetryInterval = 3;

    /// <summary>Seconds without a byte after which an attempt has failed.</summary>
    public const float Timeout = 15;

    /// <param name="onUpdate">Bytes so far, and what part of all that is.</param>
    /// <param name="deleteOld">Hears of an older partial file before it goes.</param>
    /// <param name="onCompleteBeforeWrite">The file is whole but not yet in its place.</param>
    /// <param name="deleteOldFileImmediately">Starts from nothing.</param>
    public void BeginDownloadSingle(
        BundleInfo info,
        Action<BundleInfo, ulong, float>? onUpdate,
        Action<BundleInfo>? onComplete,
        Action<BundleInfo>? onError,
        Action<string>? deleteOld = null,
        Action<BundleInfo>? onCompleteBeforeWrite = null,
        bool deleteOldFileImmediately = true
    ) =>
        new DownloadRoutine(info)
        {
            Updated = onUpdate,
            Completed = onComplete,
            Failed = onError,
            DeletesOld = deleteOld,
            BeforeWrite = onCompleteBeforeWrite,
        }.Start(this, deleteOldFileImmediately);

    /// <summary>Fetches files together. The first that fails ends them all.</summary>
    /// <param name="onUpdate">Files done and needed, bytes done and needed.</param>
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
        }.Start();
}
