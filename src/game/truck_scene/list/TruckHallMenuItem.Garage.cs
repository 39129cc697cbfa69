/*
 * Leads a tap through the lock, then the bundles, and only then into the garage. Entering means
 * sending a TruckMenuRefreshEvent, upon which the tab bar selects this tab and RefreshShow enters
 * the garage. With bundles missing, a panel offers the download, and its end action sends the same
 * event.
 */
namespace Zanth;

// This part decides what a tap on the garage's tab does: the garage may be locked, or its bundles may be missing.
partial class TruckHallMenuItem
{
    [Unused]
    public void OnClickGarage()
    {
        if (!GarageDataQuery.InstanceZanth.IsGarageUnlock())
            ShowBubble(GarageTexts.GarageLocked());
        else if (GarageResourceLoadController.InstanceZanth.GetAssetBundleNeedUpdate() is { Count: > 0 } missing)
            OfferDownload(missing);
        else
            this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.Garage));
    }

    void OfferDownload(Dictionary<string, AbConfigData> bundles)
    {
        var network = TruckResourceLoadController.InstanceZanth.GetTruckDownloadNetState();
        if (network == TruckDownloadNetState.NoNet)
        {
            UIKit.OpenPanel(UICfg.CommonNoNetWorkPanel, uiData: new NoNetworkData_Zanth { TipKey_Zanth = "no_network_common_tip" });
            return;
        }
        var downloads = GarageResourceLoadController.InstanceZanth;
        // NoNet has returned above, so whatever is not Wifi counts as a download that the player
        // must ask for.
        var type = network == TruckDownloadNetState.Wifi ? TruckDownloadType.Auto : TruckDownloadType.UserClick;
        // The size shown is that of the bundles found at the tap, but okAction asks again for the
        // missing ones, so files that arrived meanwhile are not requested twice.
        UIKit.OpenPanel(
            UICfg.CommonResourceDownloadTipPanel,
            uiData: new ResourceDownloadTipPanelData
            {
                abData = bundles,
                okAction = () => downloads.DownloadAssetBundle(downloads.GetAssetBundleNeedUpdate(), type),
                byteSize = bundles.Values.Sum(static bundle => (float)bundle.ByteSize),
                isDownloading = downloads.IsDownloading,
                autoDownload = type == TruckDownloadType.Auto,
                downloadEndAction = EnterWhenComplete,
            }
        );
    }

    /// <summary>Opens the garage for whoever has waited, unless the server has named newer files meanwhile.</summary>
    void EnterWhenComplete()
    {
        // If something is still missing the tab stays unselected, and the next tap offers the
        // download again.
        if (GarageResourceLoadController.InstanceZanth.GetAssetBundleNeedUpdate().Count == 0)
            this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.Garage));
    }
}
