/*
 * Names the storage keys under which GarageModel saves and reloads the garage's state.
 */
namespace Zanth;

partial class DataKeyConst
{
    /// <summary>
    /// Changing a value orphans what players have already stored under the old key.
    /// </summary>
    public const string GarageData = "GarageData",
        GarageModelDownloadedAssetUrlDic = "GarageModelDownloadedAssetUrlDic",
        GarageRewardAdDailyTimes = "GarageRewardAdDailyTimes",
        GarageAppearPoint = "GarageAppearPoint",
        GarageShowedRedPoint = "GarageShowedRedPoint",
        GarageDiceNoMoreRemind = "GarageDiceNoMoreRemind";
}
