using System.Numerics;

namespace Zanth;

/// <summary>A pose of the hall's camera: the height and depth of what it turns about, how far away it is (of either sign), its pitch, yaw and field of view.</summary>
public sealed record TruckCameraData(float cameraTargetY, float cameraTargetZ, float mainCameraZ, float cameraTargetRotationX, float cameraTargetRotationY, float cameraTargetFov)
{
    /// <summary>Null unless there are six numbers.</summary>
    public static TruckCameraData? Of(List<int> n) => n.Count == 6 ? new(n.Thousandths(0), n.Thousandths(1), n.Thousandths(2), n.Thousandths(3), n.Thousandths(4), n.Thousandths(5)) : null;
}

/// <summary>Where the hall's camera rests beside a vehicle, and how far the player may move it.</summary>
public sealed record TruckCameraArea(float RestZ, float RestY, float LowestZ, float HighestZ, float Nearest, float Farthest, float RestDistance, float Pitch, float Yaw, float FieldOfView)
{
    public static TruckCameraArea Of(List<int> n) => new(
        n.Thousandths(0), n.Thousandths(1), n.Thousandths(2), n.Thousandths(3), Math.Abs(n.Thousandths(4)), Math.Abs(n.Thousandths(5)), Math.Abs(n.Thousandths(6)),
        n.Thousandths(7), n.Thousandths(8), n.Thousandths(9, 78));

    public TruckCameraData Rest => new(RestY, RestZ, RestDistance, Pitch, Yaw, FieldOfView);
}

/// <summary>How a vehicle's picture for the list is taken.</summary>
/// <param name="cameraSize">The field of view.</param>
public readonly record struct TruckCaptureVolumeData(Vector3 cameraPos, Vector3 cameraRotation, float cameraSize, float postExposure, float contrast, float saturation)
{
    public static TruckCaptureVolumeData Of(List<int> n) => new(
        new(n.Thousandths(0), n.Thousandths(1), n.Thousandths(2)), new(n.Thousandths(3), n.Thousandths(4), n.Thousandths(5)),
        n.Thousandths(6), n.Thousandths(7, 1), n.Thousandths(8, 10), n.Thousandths(9, 10));
}
