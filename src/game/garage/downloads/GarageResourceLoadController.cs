/// <summary>Downloads the two bundles that hold the decorations which are not shipped with the game.</summary>
public sealed class GarageResourceLoadController : MonoSingleton_Zanth<GarageResourceLoadController>, ICanSendEvent
{
    /// <summary>Whether a batch is running. The first failure ends it, so that the player can try again at once.</summary>
    [Runtime]
    public bool IsDownloading { get; private set; }

    /// <summary>
    /// Asks only about the bundles in FetchedBundles; the result, keyed by bundle name, has the
    /// form that DownloadAssetBundle takes.
    /// </summary>
    public Dictionary<string, AbConfigData> GetAssetBundleNeedUpdate() =>
        ResourceFunc.Instance.GetAssetBundleNeedUpdate(GarageDataQuery.FetchedBundles);

    /// <summary>
    /// Starts one batch and returns; progress, failure and completion reach listeners as events
    /// that name the whole batch. A call during a running batch is dropped without an event.
    /// </summary>
    public void DownloadAssetBundle(IReadOnlyDictionary<string, AbConfigData> bundles, TruckDownloadType downloadType)
    {
        if (IsDownloading)
            return;
        // Set before the download begins, so that a callback which clears it cannot be overridden
        // afterwards.
        IsDownloading = true;
        Log.Info($"Downloading {string.Join(", ", bundles.Keys)} ({downloadType})");
        // The list is built once, so that the loop and the downloader work on the same BundleInfo
        // objects; a lazy query would create new ones at each pass.
        var files = bundles.Select(static bundle => BundleInfo.Of(bundle.Key, bundle.Value)).ToList();
        foreach (var file in files)
        {
            // An open file cannot be replaced.
            ResLoad_Zanth.InstanceZanth.UnloadBundle(file.fileName, unloadAllLoadedObjects: false);
            new GarageResourceUpdateStartTAEvent { url = file.url }.Track();
        }
        TruckDownloadManager.Instance.BeginDownloadMulti(
            files,
            (done, needed, bytes, totalBytes) =>
                this.SendEvent(new ResourceDownloadingEvent(bundles.Keys, done, needed, bytes, totalBytes)),
            () => OnBatchComplete(bundles.Keys),
            OnBundleComplete,
            file => OnBundleError(bundles.Keys, file)
        );
    }

    /// <summary>
    /// Runs for a single bundle and leaves IsDownloading alone, since the rest of the batch may
    /// still be under way.
    /// </summary>
    static void OnBundleComplete(BundleInfo file)
    {
        ResourceFunc.Instance.OnAbDownloadEndEvent(file.fileName, file.url);
        new GarageResourceUpdateEndTAEvent { url = file.url }.Track();
    }

    void OnBundleError(IEnumerable<string> batch, BundleInfo file)
    {
        // Cleared before the event goes out, so that a listener can start the next batch from its
        // handler.
        IsDownloading = false;
        this.SendEvent(new ResourceDownloadErrorEvent(batch, file.errorCode ?? ""));
        new GarageResourceUpdateFailedTAEvent { url = file.url, error = file.errorCode ?? "" }.Track();
    }

    void OnBatchComplete(IEnumerable<string> batch)
    {
        // As after an error, the flag falls first, so listeners to either event below already see
        // the controller idle.
        IsDownloading = false;
        this.SendEvent(new ResourceDownloadCompleteEvent(batch));
        this.SendEvent(new GarageAbDownloadEndEvent());
    }
}
