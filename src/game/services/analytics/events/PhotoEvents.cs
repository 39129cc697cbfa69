namespace Sdk.ThinkingAnalytics;

public sealed class OpenThePhotoPage() : AbstractTAEvent("openthephotopage")
{
    /// <summary>1 from the hall's menu, 2 from a vehicle's preview, 3 from the garage.</summary>
    public int openthephotopagetype;
}

public sealed class ClickTakePhoto() : AbstractTAEvent("clicktakephoto")
{
    public int takePhotoTruckId, takePhotoTruckStep;
}

public sealed class ClickShare() : AbstractTAEvent("clickshare");
