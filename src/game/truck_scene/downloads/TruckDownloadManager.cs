/*
 * Hands downloads to DownloadManager with the caller's callbacks wrapped. Begin first rewrites
 * each bundle's URL and tracks its start. The wrappers then track their event, where one is due,
 * before they invoke the caller's callback, which may be null. This class keeps no state between
 * calls: each download or batch has its own ProgressMarks, captured by its Update function.
 */
namespace Tovak.Common;

/// <summary>
/// The analytics events carry these names as text, so renaming a member changes the tracked data.
/// </summary>
public enum CommonDownloadTiming
{
    Start = 1,
    Updating,
    Complete,
    Error,
    DeleteOld,
}

/// <summary>
/// Wraps <see cref="DownloadManager"/>: it points URLs at the current content server, records bundle versions and tracks analytics events.
/// </summary>
public sealed class TruckDownloadManager : MonoSingleton<TruckDownloadManager>
{
    const int Single = 1,
        Batch = 2;

    public string FixeUrl(string url) => ContentHost.Fix(url);

    public void BeginDownloadSingle(
        BundleInfo info,
        Action<BundleInfo, ulong, float>? onUpdate,
        Action<BundleInfo>? onComplete,
        Action<BundleInfo>? onError,
        Action<string>? deleteOld = null,
        Action<BundleInfo>? mOnCompleteBeforeWrite = null,
        bool deleteOldFileImmediately = true
    )
    {
        var marks = new ProgressMarks();
        Begin(Single, info);
        DownloadManager.InstanceZanth.BeginDownloadSingle(
            info,
            Update,
            Completing(Single, onComplete),
            Failing(Single, onError),
            DeleteOld,
            mOnCompleteBeforeWrite,
            deleteOldFileImmediately
        );

        void Update(BundleInfo _, ulong bytes, float progress)
        {
            // At most one event goes out per update: a jump to .35 passes the marks 1000, 2000 and
            // 3000 in three successive updates. The caller hears of every update regardless.
            if (marks.PassesNextMark(progress))
                TrackDownloadTAEvent(Single, CommonDownloadTiming.Updating, info, progress);
            onUpdate?.Invoke(info, bytes, progress);
        }

        void DeleteOld(string what)
        {
            // No bundle is passed, so the event's URL and error code stay empty and only the text
            // tells what was deleted.
            TrackDownloadTAEvent(Single, CommonDownloadTiming.DeleteOld, null, deleteOldData: what);
            deleteOld?.Invoke(what);
        }
    }

    public void BeginDownloadMulti(
        IReadOnlyList<BundleInfo> infos,
        Action<int, int, ulong, ulong>? onUpdate,
        Action? onComplete,
        Action<BundleInfo>? onSingleComplete,
        Action<BundleInfo>? onSingleError
    )
    {
        var marks = new ProgressMarks();
        // Progress is counted for the batch as a whole, so its events need one bundle that carries
        // all the URLs joined together.
        var all = new BundleInfo { url = string.Concat(infos.Select(static info => info.url)) };
        foreach (var info in infos)
            Begin(Batch, info);
        DownloadManager.InstanceZanth.BeginDownloadMulti(
            infos,
            Update,
            onComplete,
            Completing(Batch, onSingleComplete),
            Failing(Batch, onSingleError)
        );

        void Update(int done, int needed, ulong bytes, ulong total)
        {
            // A total of 0 counts as no progress, because 0 / 0 would give NaN. The cast keeps the
            // fraction: 50 of 200 bytes gives .25, not 0.
            float progress = total == 0 ? 0 : bytes / (float)total;
            if (marks.PassesNextMark(progress))
                TrackDownloadTAEvent(Batch, CommonDownloadTiming.Updating, all, progress);
            onUpdate?.Invoke(done, needed, bytes, total);
        }
    }

    void Begin(int downloadType, BundleInfo info)
    {
        // Changes the caller's object, before the start is tracked and the transfer begins.
        // TruckResourceLoadController later compares this rewritten URL with a fresh one to see
        // whether the host has moved.
        info.url = FixeUrl(info.url);
        TrackDownloadTAEvent(downloadType, CommonDownloadTiming.Start, info);
    }

    static Action<BundleInfo> Completing(int downloadType, Action<BundleInfo>? then) =>
        info =>
        {
            // A bundle without a version is recorded by its change time instead. Either record is
            // made before the callback runs, so the callback can rely on it.
            if (info.version == "")
                AssetBundleUtility.SetPersistentBundleChangeTimeSnap(info.fileName);
            else
                AssetBundleUtility.SetPersistentBundleVersion(info.fileName, info.version);
            TrackDownloadTAEvent(downloadType, CommonDownloadTiming.Complete, info);
            then?.Invoke(info);
        };

    static Action<BundleInfo> Failing(int downloadType, Action<BundleInfo>? then) =>
        info =>
        {
            TrackDownloadTAEvent(downloadType, CommonDownloadTiming.Error, info);
            then?.Invoke(info);
        };

    /// <summary>
    /// Sends progress as whole ten-thousandths, so .25 becomes 2500.
    /// </summary>
    static void TrackDownloadTAEvent(
        int downloadType,
        CommonDownloadTiming timing,
        BundleInfo? bundleInfo,
        float progress = 0,
        string deleteOldData = ""
    ) =>
        new CommonDownloadTAEvent
        {
            commonDownloadingType = downloadType,
            commonDownloadingTiming = timing.ToString(),
            commonDownloadUrl = bundleInfo?.url ?? "",
            commonDownloadingProgress = ProgressMarks.TenThousandths(progress),
            commonDownloaderrorCode = bundleInfo?.errorCode ?? "",
            commonDownloadDeleteOldData = deleteOldData,
        }.Track();
}
