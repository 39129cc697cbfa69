namespace Zanth;

/// <summary>
/// A pose of the hall's orbit camera: its pivot's height and depth, its distance (of either sign), pitch, yaw and field of view.
/// </summary>
public sealed record TruckCameraData(
    float cameraTargetY,
    float cameraTargetZ,
    float mainCameraZ,
    float cameraTargetRotationX,
    float cameraTargetRotationY,
    float cameraTargetFov
)
{
    /// <summary>Reads a pose in thousandths. Returns null unless the list has exactly six numbers.</summary>
    public static TruckCameraData? Of(List<int> n) =>
        n.Count == 6
            ? new(n.Thousandths(0), n.Thousandths(1), n.Thousandths(2), n.Thousandths(3), n.Thousandths(4), n.Thousandths(5))
            : null;
}
