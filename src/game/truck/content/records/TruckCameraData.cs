namespace Zanth;

/// <summary>A pose of the hall's camera: the height and depth of what it turns about, how far away it is (of either sign), its pitch, yaw and field of view.</summary>
public sealed record TruckCameraData(
    float cameraTargetY,
    float cameraTargetZ,
    float mainCameraZ,
    float cameraTargetRotationX,
    float cameraTargetRotationY,
    float cameraTargetFov
)
{
    /// <summary>Null unless there are six numbers.</summary>
    public static TruckCameraData? Of(List<int> n) =>
        n.Count == 6
            ? new(n.Thousandths(0), n.Thousandths(1), n.Thousandths(2), n.Thousandths(3), n.Thousandths(4), n.Thousandths(5))
            : null;
}
