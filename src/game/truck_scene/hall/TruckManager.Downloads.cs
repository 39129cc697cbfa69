namespace Zanth;

// This part prefetches vehicles: fewer of them on a metered connection, and none while the disk is nearly full.

partial class TruckManager
{
    static TruckResourceLoadController Downloads => TruckResourceLoadController.InstanceZanth;

    /// <summary>Removes a vehicle whose bundle is missing or outdated from the hall, and downloads it on an unmetered connection.</summary>
    public void CheckTruckResourceUpdate(int truckIndex, bool refreshMainPanel)
    {
        if (!Trucks.IsNeedTruckAssetBundleUpdateQuery(truckIndex))
            return;
        ClearTruckWorkShop();
        UnloadBundleOf(truckIndex);
        UIKit.ClosePanel(UICfg.TruckNewRefitPanel);
        if (refreshMainPanel)
            OpenMainPanel().ShowMainUI();
        if (Downloads.GetTruckDownloadNetState() == TruckDownloadNetState.Wifi)
            StartDownload(truckIndex);
    }

    /// <summary>Downloads the first upcoming vehicle that is missing. The end of that download calls this method again.</summary>
    /// <param name="justArrived">A vehicle to pass over, so that a file that never counts as present is not fetched in a loop.</param>
    public void CheckDownloadNextCar(int justArrived = None)
    {
        if (!DiskRoom.AllowsPrefetch)
            return;
        List<int> passed = [.. Trucks.GetCompleteTruckIdList(), Trucks.GetCurTruckId()];
        for (int ahead = Downloads.GetTruckDownloadNetState() == TruckDownloadNetState.Data ? 1 : 3; ahead > 0; ahead--)
        {
            int next = Trucks.GetNextTruckId(passed);
            if (next == None || next != justArrived && CheckAutoDownloadTruck(next))
                return;
            passed.Add(next);
        }
    }

    /// <returns>Whether the vehicle is downloading now.</returns>
    public bool CheckAutoDownloadTruck(int truckId)
    {
        if (
            Downloads.GetTruckDownloadNetState() == TruckDownloadNetState.NoNet
            || TruckFunc.Instance.GetTruckRegionDataFromExcel(truckId) == null
            || !Trucks.IsNeedTruckAssetBundleUpdateQuery(truckId)
        )
            return false;
        // The vehicle list needs this picture as soon as the vehicle is begun, so it is loaded into the cache now.
        if (TruckFunc.Instance.GetTruckListAvatarUrl(truckId, TruckListItemState.UnComplete) is { Length: > 0 } picture)
            LoadImageMgr_Zanth.InstanceZanth.LoadImage(picture, null);
        StartDownload(truckId);
        return true;
    }

    static void StartDownload(int truckId) =>
        Downloads.DownloadTruckAssetBundleByTruckId(truckId, TruckDownloadType.Auto, TruckDownloadBeginSource.TruckHall);
}
