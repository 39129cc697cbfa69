/*
 * Posts each advert step to the server together with two lifetime counts, one for the advert's
 * type and one for its location. Each count lives in a stored JSON map from the number of an enum
 * member to its shows. OnReportAdEvent_Zanth is the way in: it raises the counts if needed, reads
 * them back and sends them.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>Reports every step of every advert to the server, with the lifetime counts of shows for its type and its location.</summary>
public sealed class AdSdkManager_Zanth : MonoSingleton_Zanth<AdSdkManager_Zanth>
{
    // The counts are read from the preferences each time, so they follow a change of account.
    const string TypeCountsKey = "_adTypePlaySuccessCountMap",
        LocationCountsKey = "_adLocationPlaySuccessCountMap";

    public void OnReportAdEvent_Zanth(
        ENUM_AD_REPORT_TYPE_Zanth reportType,
        ENUM_AD_TYPE_Zanth adType,
        ENUM_AD_LOCATION_Zanth adLocation,
        string extra1 = "",
        string extra2 = "",
        string extra3 = ""
    )
    {
        // Only a successful play counts, and it is counted before the counts are read. The third
        // successful show therefore reports 3, while the steps leading up to it report 2.
        if (reportType == ENUM_AD_REPORT_TYPE_Zanth.AD_PLAY_SUCCESS_Zanth)
        {
            AddAdTypePlaySuccessCount_Zanth(adType);
            AddAdLocationPlaySuccessCount_Zanth(adLocation);
        }
        int typeCount = GetAdTypePlaySuccessCount_Zanth(adType),
            locationCount = GetAdLocationPlaySuccessCount_Zanth(adLocation);
        Log.Info(
            $"AdSdkManager OnReportAdEvent reportType: {reportType}, adType: {adType}, adLocation: {adLocation}, "
                + $"successCount: {typeCount}, locationCount: {locationCount}, extra: {extra1}, {extra2}, {extra3}"
        );
        // The reply is ignored, and no loading screen type is asked for, so the report does not
        // involve the player.
        var command = new WebCommand("/adshow/report", static _ => { })
            .With("type", (int)reportType)
            .With("adtype", (int)adType)
            .With("adlocation", (int)adLocation)
            .With("typecount", typeCount)
            .With("locationcount", locationCount)
            .With("extra1", extra1)
            .With("extra2", extra2)
            .With("extra3", extra3);
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
    }

    public void AddAdTypePlaySuccessCount_Zanth(ENUM_AD_TYPE_Zanth adType) => Count(TypeCountsKey, (int)adType);

    public void AddAdLocationPlaySuccessCount_Zanth(ENUM_AD_LOCATION_Zanth adLocation) => Count(LocationCountsKey, (int)adLocation);

    /// <summary>
    /// A type that has never been shown has no entry and gives 0.
    /// </summary>
    public int GetAdTypePlaySuccessCount_Zanth(ENUM_AD_TYPE_Zanth adType) => Load(TypeCountsKey).GetValueOrDefault((int)adType);

    public int GetAdLocationPlaySuccessCount_Zanth(ENUM_AD_LOCATION_Zanth adLocation) =>
        Load(LocationCountsKey).GetValueOrDefault((int)adLocation);

    static Dictionary<int, int> Load(string key) => GameStorageTool.LoadJson(key, new Dictionary<int, int>());

    /// <summary>
    /// Loads the whole map, raises one entry and saves it again; a first show goes from no entry to
    /// 1. The keys are enum numbers, so renumbering the members would attach stored counts to the
    /// wrong type or location.
    /// </summary>
    static void Count(string key, int entry)
    {
        var counts = Load(key);
        counts[entry] = counts.GetValueOrDefault(entry) + 1;
        GameStorageTool.SaveJson(key, counts);
    }
}
