using System.Security.Cryptography;

namespace Zanth;

/// <summary>One request for a bundle download. Its callbacks only run while their owner, <see cref="callbackObject"/>, exists.</summary>
public sealed class DownloadInfo
{
    public string abName = "";
    public string url = "";
    public Action<float>? downloadingCallback;
    public Action? downloadEndCallback;

    /// <summary>Called with the error text when the download fails.</summary>
    public Action<string>? downloadErrorCallback;

    /// <summary>The download itself. It is null once the request has ended.</summary>
    public ResourceWebRequester? RequesterZanth;

    /// <summary>The owner of the callbacks. Without one, they always run.</summary>
    public SceneObject? callbackObject;

    /// <summary>The expected MD5 hash of the file, or "" to skip the check.</summary>
    public string checkMD5 = "";

    internal bool WantsCallbacks => callbackObject == null || callbackObject.IsAlive();
}

/// <summary>Downloads single bundles on demand, such as the journey's photos. At most ten downloads run at a time.</summary>
public sealed class AssetBundleDownload_Zanth : MonoSingleton_Zanth<AssetBundleDownload_Zanth>
{
    public const int MAX_ASSETBUNDLE_DOWNLOAD_NUM_Zanth = 10;

    readonly Dictionary<string, DownloadInfo> downloadRequesting_Zanth = [];
    readonly Queue<DownloadInfo> downloadRequesterQueue_Zanth = [];
    int running;

    /// <summary>Queues a download. A second request for the same URL replaces the callbacks of the first.</summary>
    public DownloadInfo RequestAssetBundleAsync_Zanth(
        string assetBundleName,
        string url,
        SceneObject? callbackObj,
        Action? downloadEndCallback,
        Action<string>? downloadErrorCallback = null,
        Action<float>? downloadingCallback = null,
        string checkMD5 = ""
    )
    {
        var info = downloadRequesting_Zanth.GetValueOrDefault(url) ?? new() { url = url };
        info.abName = assetBundleName;
        info.callbackObject = callbackObj;
        info.downloadEndCallback = downloadEndCallback;
        info.downloadErrorCallback = downloadErrorCallback;
        info.downloadingCallback = downloadingCallback;
        info.checkMD5 = checkMD5;
        return RequestAssetBundleAsync_Zanth(info);
    }

    /// <summary>Queues a prepared request. Returns the earlier one when its URL is already queued or downloading.</summary>
    public DownloadInfo RequestAssetBundleAsync_Zanth(DownloadInfo downloadInfo)
    {
        if (downloadRequesting_Zanth.TryGetValue(downloadInfo.url, out var known))
            return known;
        downloadInfo.RequesterZanth = ResourceWebRequester.Get();
        downloadInfo.RequesterZanth.Init(downloadInfo.abName, downloadInfo.url, isAssetBundle: true);
        downloadRequesting_Zanth[downloadInfo.url] = downloadInfo;
        downloadRequesterQueue_Zanth.Enqueue(downloadInfo);
        return downloadInfo;
    }

    public bool IsAssetDownloading_Zanth(string? url) => url != null && downloadRequesting_Zanth.ContainsKey(url);

    protected override void OnUpdate()
    {
        while (running < MAX_ASSETBUNDLE_DOWNLOAD_NUM_Zanth && downloadRequesterQueue_Zanth.TryDequeue(out var next))
        {
            running++;
            StartRoutine(Download(next, next.RequesterZanth!));
        }
    }

    IEnumerator Download(DownloadInfo info, ResourceWebRequester requester)
    {
        string? error;
        try
        {
            requester.Start();
            while (!requester.IsDone())
            {
                if (info.WantsCallbacks)
                    info.downloadingCallback?.Invoke(requester.Progress());
                yield return null;
            }
            error = requester.error;
            if (error == null)
            {
                byte[] bytes = requester.bytes;
                var digest = Engine.Background.StartNew(() => Convert.ToHexString(MD5.HashData(bytes)));
                while (!digest.IsCompleted)
                    yield return null;
                error =
                    info.checkMD5 == "" || info.checkMD5.Equals(digest.Result, StringComparison.OrdinalIgnoreCase)
                        ? Store(info.abName, bytes)
                        : "MD5 Not Match";
            }
        }
        finally
        {
            running--;
            downloadRequesting_Zanth.Remove(info.url);
            info.RequesterZanth = null;
            requester.Dispose();
        }
        if (error == null)
            DownloadEnd(info);
        else
            DownloadError(info, error);
    }

    static void DownloadEnd(DownloadInfo info)
    {
        if (info.WantsCallbacks)
            Guard.Run(info.abName, () => info.downloadEndCallback?.Invoke());
        GameArchitecture.Interface.SendEvent(new AssetsBundleDownloadEndEvent(info.abName, info.url, succeed: true));
    }

    static void DownloadError(DownloadInfo info, string error)
    {
        Log.Warning($"{info.abName}: {info.url}: {error}");
        if (info.WantsCallbacks)
            Guard.Run(info.abName, () => info.downloadErrorCallback?.Invoke(error));
        GameArchitecture.Interface.SendEvent(new AssetsBundleDownloadEndEvent(info.abName, info.url, succeed: false));
    }

    /// <summary>Writes the bundle file. Returns the reason of a failure, or null on success.</summary>
    static string? Store(string name, byte[] bytes)
    {
        try
        {
            return FileUtils_Zanth.SafeWriteAllBytes_Zanth(AssetBundleUtility.GetPersistentDataPath(name.Replace(".ab", "") + ".ab"), bytes)
                ? null
                : "cannot be written";
        }
        catch (InvalidDataException e)
        {
            return e.Message;
        }
    }
}
