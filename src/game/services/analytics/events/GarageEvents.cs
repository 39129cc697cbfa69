/*
 * Holds the analytics events of the garage: visits, the guide, resource updates, points and skins.
 * They derive from the same AbstractTAEvent as the other events but live in the Garage namespace,
 * so callers elsewhere need a using for it.
 */
namespace Garage;

public sealed class GarageGetRewardTruckTAEvent() : AbstractTAEvent("GetReward_Truck")
{
    public int truckID;
}

public sealed class GarageEnterTAEvent() : AbstractTAEvent("Enter_Garage");

public sealed class GarageExitTAEvent() : AbstractTAEvent("Exit_Garage");

public sealed class GarageFinishGuideTAEvent() : AbstractTAEvent("FinishGuide_Garage");

/// <summary>
/// The start, end and failure events of an update share only the url, so set the same one in each
/// to match them up.
/// </summary>
public sealed class GarageResourceUpdateStartTAEvent() : AbstractTAEvent("ResourceUpdateStart_Garage")
{
    public string url = "";
}

public sealed class GarageResourceUpdateEndTAEvent() : AbstractTAEvent("ResourceUpdateEnd_Garage")
{
    public string url = "";
}

public sealed class GarageResourceUpdateFailedTAEvent() : AbstractTAEvent("ResourceUpdateFailed_Garage")
{
    /// <summary>
    /// Both start as empty strings, so an unset value is not null.
    /// </summary>
    public string url = "",
        error = "";
}

public sealed class GarageAppearPointTAEvent() : AbstractTAEvent("Appear_Point")
{
    public int pointID;
}

public sealed class GarageEnterPointTAEvent() : AbstractTAEvent("Enter_Point")
{
    public int pointID;
}

/// <summary>
/// Carries the same two ids as GarageSaveSkinTAEvent, so only the event name tells a purchase from
/// a save.
/// </summary>
public sealed class GarageBuySkinTAEvent() : AbstractTAEvent("Buy_Skin")
{
    public int pointID,
        skinID;
}

public sealed class GarageSaveSkinTAEvent() : AbstractTAEvent("Save_Skin")
{
    public int pointID,
        skinID;
}
