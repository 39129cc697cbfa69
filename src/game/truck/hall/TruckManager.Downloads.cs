using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;
using Zanth.ResLoad;

namespace Zanth;

// Vehicles are fetched before the player asks for them; sparingly where data costs money.

partial class TruckManager
{
    static TruckResourceLoadController Downloads => TruckResourceLoadController.InstanceZanth;

    /// <summary>Takes a vehicle off the plate whose content is missing or out of date, and fetches it.</summary>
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
            Fetch(truckIndex);
    }

    /// <summary>Fetches the first of the coming vehicles that is missing. The end of that download asks again.</summary>
    public void CheckDownloadNextCar()
    {
        List<int> passed = [.. Trucks.GetCompleteTruckIdList(), Trucks.GetCurTruckId()];
        for (int ahead = Downloads.GetTruckDownloadNetState() == TruckDownloadNetState.Data ? 1 : 3; ahead > 0; ahead--)
        {
            int next = Trucks.GetNextTruckId(passed);
            if (next == None || CheckAutoDownloadTruck(next))
                return;
            passed.Add(next);
        }
    }

    /// <returns>Whether it is on its way now.</returns>
    public bool CheckAutoDownloadTruck(int truckId)
    {
        if (
            Downloads.GetTruckDownloadNetState() == TruckDownloadNetState.NoNet
            || TruckFunc.Instance.GetTruckRegionDataFromExcel(truckId) == null
            || !Trucks.IsNeedTruckAssetBundleUpdateQuery(truckId)
        )
            return false;
        // Its picture is wanted for the choice, and stays in the cache until then.
        if (TruckFunc.Instance.GetTruckListAvatarUrl(truckId, TruckListItemState.UnComplete) is { Length: > 0 } picture)
            LoadImageMgr_Zanth.InstanceZanth.LoadImage(picture, null);
        Fetch(truckId);
        return true;
    }

    static void Fetch(int truckId) =>
        Downloads.DownloadTruckAssetBundleByTruckId(truckId, TruckDownloadType.Auto, TruckDownloadBeginSource.TruckHall);
}
