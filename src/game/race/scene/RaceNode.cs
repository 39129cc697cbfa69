namespace Race;

/// <summary>The root of a truck's template "RaceTruckNode": its car and the cameras that film it.</summary>
public sealed class RaceNode : Component
{
    /// <summary>Its first child is the car.</summary>
    public Transform carNode = null!;
    public RaceCameraController raceCameraController = null!;
}
