using System.Security.Cryptography;
using AssetBundles.Runtime.CustomAssetBundle;
using AssetBundles.Runtime.Downloader;
using HostGameFramework.Runtime;
using Zanth.Utils;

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
        if (!downloadRequesting_Zanth.TryGetValue(url, out var info))
        {
            downloadRequesting_Zanth[url] = info = new() { url = url };
            downloadRequesterQueue_Zanth.Enqueue(info);
        }
        info.abName = assetBundleName;
        info.callbackObject = callbackObj;
        info.downloadEndCallback = downloadEndCallback;
        info.downloadErrorCallback = downloadErrorCallback;
        info.downloadingCallback = downloadingCallback;
        info.checkMD5 = checkMD5;
        return info;
    }

    public bool IsAssetDownloading_Zanth(string? url) => url != null && downloadRequesting_Zanth.ContainsKey(url);

    protected override void OnUpdate()
    {
        while (running < MAX_ASSETBUNDLE_DOWNLOAD_NUM_Zanth && downloadRequesterQueue_Zanth.TryDequeue(out var next))
        {
            running++;
            StartRoutine(Download(next));
        }
    }

    IEnumerator Download(DownloadInfo info)
    {
        string error = "no web address";
        try
        {
            if (Transfer.IsHttpUrl(info.url))
            {
                var transfer = new Transfer(info.url)
                {
                    StallTimeoutSeconds = DownloadManager.Timeout,
                    MaxBodyBytes = DownloadManager.MaxBundleBytes,
                }.Send();
                while (!transfer.IsOver)
                {
                    if (info.WantsCallbacks)
                        info.downloadingCallback?.Invoke(transfer.Progress);
                    yield return null;
                }
                error = transfer.Error;
                if (transfer.Result == TransferResult.Success)
                {
                    byte[] bytes = transfer.Bytes;
                    var digest = Engine.Background.StartNew(() => Convert.ToHexString(MD5.HashData(bytes)));
                    while (!digest.IsCompleted)
                        yield return null;
                    error =
                        info.checkMD5 == "" || info.checkMD5.Equals(digest.Result, StringComparison.OrdinalIgnoreCase)
                            ? Store(info.abName, bytes)
                            : "MD5 Not Match";
                }
            }
        }
        finally
        {
            running--;
            downloadRequesting_Zanth.Remove(info.url);
        }

        if (error != "")
            Log.Warning($"{info.abName}: {info.url}: {error}");
        if (info.WantsCallbacks)
            Guard.Run(
                info.abName,
                () =>
                {
                    if (error == "")
                        info.downloadEndCallback?.Invoke();
                    else
                        info.downloadErrorCallback?.Invoke(error);
                }
            );
        GameArchitecture.Interface.SendEvent(new AssetsBundleDownloadEndEvent(info.abName, info.url, error == ""));
    }

    /// <summary>Writes the bundle file. Returns the reason of a failure, or "" on success.</summary>
    static string Store(string name, byte[] bytes)
    {
        // A captive portal answers every request with its sign-in page and status 200.
        if (!Bundle.IsValid(bytes))
            return "the response is not a bundle";
        try
        {
            return FileUtils_Zanth.SafeWriteAllBytes_Zanth(AssetBundleUtility.GetPersistentDataPath(name.Replace(".ab", "") + ".ab"), bytes)
                ? ""
                : "cannot be written";
        }
        catch (InvalidDataException e)
        {
            return e.Message;
        }
    }
}
