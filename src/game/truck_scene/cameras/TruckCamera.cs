namespace Zanth.Game;

/// <summary>A vehicle's own camera, which can draw over the picture of another.</summary>
public sealed class TruckCamera : Component
{
    public Camera truckCamera = null!;

    [Unused]
    public Camera GetTruckCamera() => truckCamera;

    /// <summary>Draws the vehicle's camera right after another one. Its empty background lets that picture through.</summary>
    [Unused]
    public void SetBaseCamera(Camera baseCamera) => truckCamera.Order = baseCamera.Order + 1;
}
