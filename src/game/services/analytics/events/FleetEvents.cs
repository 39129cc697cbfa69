namespace Sdk.ThinkingAnalytics;

public sealed class TruckListOpenTAEvent() : AbstractTAEvent("trucklistopen");
public sealed class TruckSelectPanelOpenTAEvent() : AbstractTAEvent("TruckSelectPanelOpen");

public sealed class TruckSelectPanelClickTAEvent() : AbstractTAEvent("TruckSelectPanelClick")
{
    public int clickTruckId;
}

/// <summary>The player takes on a vehicle that has driven in.</summary>
public sealed class RepairTAEvent() : AbstractTAEvent("Repair");

public sealed class TruckOpenTAEvent() : AbstractTAEvent("Truckopen")
{
    /// <summary>0 by the refit button, 1 by the new-vehicle button, 2 by the game itself.</summary>
    public int Truckopentype;
    public int truckID, truckIndex;
}
