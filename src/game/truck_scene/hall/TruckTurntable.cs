namespace Zanth.Game;

/// <summary>
/// Rotates the room with the camera, because the vehicle stands too near the back wall for a camera to pass behind it. To the player the
/// turntable seems to turn, and every side of the vehicle has the same space, light and door behind it.
/// </summary>
public sealed class TruckTurntable : Component
{
    /// <summary>The camera's bounds in the room's local space: above the floor, below the girders and in front of the gate.</summary>
    const float Lowest = .1f,
        Highest = 7.2f,
        Farthest = 10.6f;

    public Transform cameraTarget = null!;

    protected override void OnLateUpdate() => TurnToYaw(cameraTarget.LocalAngles.Y);

    /// <summary>Turns the room for a camera of this yaw.</summary>
    public void TurnToYaw(float yaw) => Transform.LocalRotation = RoomFor(yaw);

    static Quaternion RoomFor(float yaw) => Angles.ToRotation(new(0, yaw - 180, 0));

    /// <summary>Returns how far a camera can pull back from its target and stay inside the room.</summary>
    public static float MaxCameraDistance(Vector3 target, float pitch, float yaw)
    {
        var from = Vector3.Transform(target, Quaternion.Inverse(RoomFor(yaw)));
        var (up, back) = MathF.SinCos(float.DegreesToRadians(pitch));
        return MathF.Min((Farthest - from.Z) / back, up == 0 ? float.MaxValue : ((up > 0 ? Highest : Lowest) - from.Y) / up);
    }
}
