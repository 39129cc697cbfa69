namespace Zanth;

/// <summary>The object layers of a vehicle, by which a camera can leave out its ground shadow.</summary>
public static class TruckConst
{
    public static readonly int TRUCK_LAYER = ObjectLayers.IndexOf("Truck"),
        TRUCK_SHADOW_LAYER = ObjectLayers.IndexOf("TruckShadow");
}
