namespace Sdk.ThinkingAnalytics;

// Progress is told in ten-thousandths. "isCover": an older file of the vehicle was there.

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

/// <summary>A part of a file could not be gone on with.</summary>
public sealed class TruckDeleteAssetsTAEvent() : AbstractTAEvent("TruckDeleteAssetsTAEvent")
{
    public string TruckDeleteAssetsTAEvent_filepath_newUrl = "";
}

public sealed class CommonDownloadTAEvent() : AbstractTAEvent("commondownloadtaevent")
{
    /// <summary>1 for a single file, 2 for a batch.</summary>
    public int commonDownloadingType;
    public int commonDownloadingProgress;
    public string commonDownloadingTiming = "",
        commonDownloadUrl = "",
        commonDownloaderrorCode = "",
        commonDownloadDeleteOldData = "";
}
