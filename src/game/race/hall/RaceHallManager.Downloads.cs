/*
 * Compares what the race needs with what is on the machine, and opens a download panel if the
 * truck or a bundle is missing. The coroutine ends once the panel is open and does not wait for
 * the download, so its end does not mean that the resources are there. Callers must go on from the
 * callback, which the panel reaches through downloadEndAction.
 */
namespace Race;

// This part makes sure that the race's bundles and the race truck are on this machine.

partial class RaceHallManager
{
    /// <param name="callback">Runs once everything is there. It never runs when a download fails or the player declines it.</param>
    public IEnumerator DownloadResource(int truckId, Action<bool> callback)
    {
        var trucks = TruckResourceLoadController.InstanceZanth;
        var races = RaceResourceLoadController.Instance;
        bool needsTruck = TruckDataQuery.InstanceZanth.IsNeedTruckAssetBundleUpdateQuery(truckId);
        var bundles = races.GetAssetBundleNeedUpdate();
        // This comes before the network check, so a player who has everything can go on without a
        // connection.
        if (!needsTruck && bundles.Count == 0)
        {
            callback(true);
            yield break;
        }
        var network = trucks.GetTruckDownloadNetState();
        if (network == TruckDownloadNetState.NoNet)
        {
            ErrorCodeHandleManager.Instance.HandleNetError();
            yield break;
        }

        // Any connection other than Wifi counts as metered, which turns off autoDownload and marks
        // the download as the user's click.
        bool isUnmetered = network == TruckDownloadNetState.Wifi;
        UIKit.OpenPanel(
            UICfg.CommonResourceDownloadTipPanel,
            uiData: new ResourceDownloadTipPanelData
            {
                abData = bundles,
                byteSize = bundles.Values.Sum(static bundle => (float)bundle.byteSize),
                isDownloading = races.IsDownloading,
                abComplete = bundles.Count == 0,
                hasTruck = needsTruck,
                truckId = truckId,
                truckByteSize = TruckFunc.Instance.GetTruckAssetBundleByteSizeByTruckId(truckId),
                isTruckDownloading = trucks.IsAssetDownloading(truckId),
                autoDownload = isUnmetered,
                okAction = Download,
                downloadEndAction = () => callback(true),
            }
        );

        // It uses the needs found before the panel opened, and requests only the missing kind.
        void Download()
        {
            var type = isUnmetered ? TruckDownloadType.Auto : TruckDownloadType.UserClick;
            if (needsTruck)
                trucks.DownloadTruckAssetBundleByTruckId(truckId, type, TruckDownloadBeginSource.Race);
            if (bundles.Count > 0)
                races.DownloadAssetBundle(bundles, type);
        }
    }
}
