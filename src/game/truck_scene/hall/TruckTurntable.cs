namespace Zanth.Game;

/// <summary>
/// The vehicle stands on a plate, too near the back wall for a camera to pass behind it. So the room goes round with the camera:
/// to the eye the plate turns, and every side of the vehicle has the same space, the same light and the door behind it.
/// </summary>
public sealed class TruckTurntable : Component
{
    /// <summary>As far as a camera may go, in the room's own space: over the floor, below the girders, before the gate.</summary>
    const float Lowest = .1f,
        Highest = 7.2f,
        Farthest = 10.6f;

    public Transform cameraTarget = null!;

    protected override void OnLateUpdate() => TurnToYaw(cameraTarget.LocalAngles.Y);

    /// <summary>Turns the room for a camera of this yaw.</summary>
    public void TurnToYaw(float yaw) => Transform.LocalRotation = RoomFor(yaw);

    static Quaternion RoomFor(float yaw) => Angles.ToRotation(new(0, yaw - 180, 0));

    /// <summary>How far a camera can draw back from the point that it looks at, and still be in the room.</summary>
    public static float MaxCameraDistance(Vector3 target, float pitch, float yaw)
    {
        var from = Vector3.Transform(target, Quaternion.Inverse(RoomFor(yaw)));
        var (up, back) = MathF.SinCos(float.DegreesToRadians(pitch));
        return MathF.Min((Farthest - from.Z) / back, up == 0 ? float.MaxValue : ((up > 0 ? Highest : Lowest) - from.Y) / up);
    }
}
