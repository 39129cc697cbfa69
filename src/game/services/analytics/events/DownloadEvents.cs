namespace Sdk.ThinkingAnalytics;

// Progress is reported in ten-thousandths. "isCover" means that the download replaces an older file of the vehicle.

public sealed class TruckDownloadStartTAEvent() : AbstractTAEvent("TruckDownloadStart")
{
    public int truckID,
        TruckDownloadType;
    public bool isCover;
}

public sealed class TruckDownloadingTAEvent() : AbstractTAEvent("TruckDownloadingTAEvent")
{
    public int truckID,
        truckDownloadProgress;
}

public sealed class TruckDownloadcompletedTAEvent() : AbstractTAEvent("TruckDownloadcompleted")
{
    public int truckID,
        TruckDownloadType;
    public string TruckDownloadcompleted_url = "";
}

public sealed class TruckDownloadErrorTAEvent() : AbstractTAEvent("TruckDownloadErrorTAEvent")
{
    public int truckID,
        TruckDownloadType;
    public bool isCover;
    public string errorCode = "";
}

/// <summary>Tracked when a partial download cannot be resumed and is deleted.</summary>
public sealed class TruckDeleteAssetsTAEvent() : AbstractTAEvent("TruckDeleteAssetsTAEvent")
{
    public string TruckDeleteAssetsTAEvent_filepath_newUrl = "";
}

public sealed class CommonDownloadTAEvent() : AbstractTAEvent("commondownloadtaevent")
{
    /// <summary>The type is 1 for a single file and 2 for a batch.</summary>
    public int commonDownloadingType;
    public int commonDownloadingProgress;
    public string commonDownloadingTiming = "",
        commonDownloadUrl = "",
        commonDownloaderrorCode = "",
        commonDownloadDeleteOldData = "";
}
