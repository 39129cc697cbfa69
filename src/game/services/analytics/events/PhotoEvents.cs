/*
 * Holds the analytics events for the photo page, taking a photo and sharing it.
 */
namespace Sdk.ThinkingAnalytics;

public sealed class OpenThePhotoPage() : AbstractTAEvent("openthephotopage")
{
    public const int FromHall = 1,
        FromPreview = 2,
        FromGarage = 3;

    /// <summary>
    /// One of the constants above, all of which differ from the default 0.
    /// </summary>
    public int openthephotopagetype;
}

public sealed class ClickTakePhoto() : AbstractTAEvent("clicktakephoto")
{
    public int takePhotoTruckId,
        takePhotoTruckStep;
}

public sealed class ClickShare() : AbstractTAEvent("clickshare");
