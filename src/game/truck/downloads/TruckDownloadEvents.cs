namespace Zanth.Common
{
    public enum TruckDownloadType
    {
        Auto,
        UserClick,
    }

    /// <summary>Where the player was when it began.</summary>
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

    /// <summary>A vehicle is on its way.</summary>
    /// <param name="Progress">0 to 1.</param>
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

    /// <param name="isCover">An older file of the vehicle was there.</param>
    public sealed record TruckAbDownLoadErrorEvent(
        int TruckId,
        string errorCode = "",
        bool isCover = false,
        TruckDownloadType truckDownloadType = TruckDownloadType.Auto
    );
}
