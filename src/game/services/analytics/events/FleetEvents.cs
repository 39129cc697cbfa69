/*
 * Holds the analytics events for the vehicle list, the selection panel, and accepting or opening a
 * vehicle. Events without fields report only that something happened.
 */
namespace Sdk.ThinkingAnalytics;

public sealed class TruckListOpenTAEvent() : AbstractTAEvent("trucklistopen");

public sealed class TruckSelectPanelOpenTAEvent() : AbstractTAEvent("TruckSelectPanelOpen");

public sealed class TruckSelectPanelClickTAEvent() : AbstractTAEvent("TruckSelectPanelClick")
{
    public int clickTruckId;
}

/// <summary>Tracked when the player accepts a vehicle that has driven in.</summary>
public sealed class RepairTAEvent() : AbstractTAEvent("Repair");

public sealed class TruckOpenTAEvent() : AbstractTAEvent("Truckopen")
{
    public const int ByRefitButton = 0,
        ByNewVehicleButton = 1,
        ByGame = 2;

    /// <summary>
    /// One of the constants above. Left unset it reads as ByRefitButton, which is 0.
    /// </summary>
    public int Truckopentype;
    public int truckID,
        truckIndex;
}
