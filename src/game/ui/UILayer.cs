namespace Zanth;

/// <summary>The names of the UI levels that other content may refer to.</summary>
public static class UILayer
{
    public const string Truck = "Truck",
        TruckHallMenuItem = "TruckHallMenuItem",
        TruckMenu = "TruckHallMenu",
        TruckGuideOrStory = "TruckGuideOrStory",
        Default = "Default",
        Net = "Net",
        Top = "Top",
        CommonDebug = "CommonDebug";
}
