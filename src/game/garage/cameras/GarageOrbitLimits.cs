namespace Garage;

/// <summary>The lengths that keep the orbit camera inside a room, in metres. The component stands on the camera's pivot.</summary>
public sealed class GarageOrbitLimits : Component
{
    /// <summary>The range of local z in which the pivot slides.</summary>
    public float rootMinZ = -8.9f,
        rootMaxZ = 1.94f;

    /// <summary>The place to which the pivot returns from outside its range.</summary>
    public float rootDefaultY = 3,
        rootDefaultZ;

    /// <summary>The camera's local z, which is negative behind the pivot.</summary>
    public float nearest = -6.8f,
        farthest = -10.13f,
        defaultDistance = -10;
}
