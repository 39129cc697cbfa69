/*
 * Works in two steps that the caller joins: GetAssetBundleNeedUpdate looks up the scene and config
 * bundles, and the map it returns can go to DownloadAssetBundle. IsDownloading admits one batch at
 * a time, and the events carry the names of that batch's bundles.
 */
namespace Race;

/// <summary>Downloads the race's bundles when they are missing or outdated, and reports the progress as events.</summary>
public sealed class RaceResourceLoadController : MonoSingleton<RaceResourceLoadController>, ICanSendEvent
{
    [Runtime]
    public bool IsDownloading { get; private set; }

    public Dictionary<string, AbConfigData> GetAssetBundleNeedUpdate() =>
        ResourceFunc.Instance.GetAssetBundleNeedUpdate([AssetBundleRes.RaceSceneAb, AssetBundleRes.RaceConfigAb]);

    public void DownloadAssetBundle(Dictionary<string, AbConfigData> abData, TruckDownloadType downloadType)
    {
        // A second call is dropped without an event of its own.
        if (IsDownloading)
            return;
        IsDownloading = true;
        Log.Info($"Downloading {string.Join(", ", abData.Keys)} ({downloadType})");
        TruckDownloadManager.Instance.BeginDownloadMulti(
            [.. abData.Select(static bundle => BundleInfo.Of(bundle.Key, bundle.Value))],
            (done, needed, bytes, totalBytes) => this.SendEvent(new ResourceDownloadingEvent(abData.Keys, done, needed, bytes, totalBytes)),
            () => End(new ResourceDownloadCompleteEvent(abData.Keys)),
            static bundle => ResourceFunc.Instance.OnAbDownloadEndEvent(bundle.fileName, bundle.url),
            file => End(new ResourceDownloadErrorEvent(abData.Keys, file.errorCode ?? ""))
        );
    }

    /// <summary>
    /// Success and failure both end here, because a flag left standing after an error would block
    /// later downloads.
    /// </summary>
    void End<T>(T outcome)
    {
        this.SendEvent(outcome);
        IsDownloading = false;
    }
}
