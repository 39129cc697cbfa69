/*
 * Holds the preference keys for vehicle progress. TruckModel deletes or rewrites entries by these
 * names, so a changed string would cut players off from what they have saved.
 */
namespace Zanth;

partial class DataKeyConst
{
    /// <summary>
    /// TruckTruckDatas is the oldest format, which NewClean leaves in place;
    /// TruckModelTruckPerVehicleDatasDic is the newer one.
    /// </summary>
    public const string TruckTruckIndex = "TruckTruckIndex",
        TruckTruckDatas = "TruckTruckDatas",
        TruckIdToStoryActiveMap = "_truckIdToStoryActiveMap",
        IsTruckTransiting = "TruckModel.IsTruckTransiting",
        TruckModelTruckPerVehicleDatasDic = "TruckModel.TruckPerVehicleDatasDic",
        TruckModelTruckAssetUrlDic = "TruckModel.TruckAssetUrlDic",
        TruckRestoreRecords = "TruckModel.TruckRestoreRecords",
        TruckRaceSignUpPanelRefittedTruckRecord = "TruckModel.RaceSignUpPanelRefittedTruckRecord",
        TruckCompleteList = "TruckModel.TruckCompleteList",
        TruckModelNextWaitTruckId = "TruckModel.NextWaitTruckId",
        TruckModelSelectTruckId = "TruckModelSelectTruckId";
}
