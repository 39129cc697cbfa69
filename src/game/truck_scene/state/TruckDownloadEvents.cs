namespace Zanth.Common
{
    public enum TruckDownloadType
    {
        Auto,
        UserClick,
    }

    /// <summary>The screen on which a download was started.</summary>
    public enum TruckDownloadBeginSource
    {
        Unknow,
        TruckHall,
        TruckList,
        Race,
    }
}

namespace HostGameFramework.Runtime
{
    using Zanth.Common;

    /// <summary>Reports the progress of a vehicle's download.</summary>
    /// <param name="Progress">The progress, from 0 to 1.</param>
    public sealed record TruckAbDownloadingEvent(
        int TruckId,
        float Progress,
        TruckDownloadType truckDownloadType = TruckDownloadType.Auto,
        TruckDownloadBeginSource truckDownloadBeginSource = TruckDownloadBeginSource.Unknow
    );

    public sealed record TruckAbDownloadEndEvent(
        int TruckId,
        string Url = "",
        TruckDownloadType TruckDownloadType = TruckDownloadType.Auto
    );

    /// <param name="isCover">Whether the download was to replace an older file of the vehicle.</param>
    public sealed record TruckAbDownLoadErrorEvent(
        int TruckId,
        string errorCode = "",
        bool isCover = false,
        TruckDownloadType truckDownloadType = TruckDownloadType.Auto
    );
}
