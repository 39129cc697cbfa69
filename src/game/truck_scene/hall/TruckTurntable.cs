namespace Zanth.Game;

/// <summary>
/// Rotates the room with the camera, because the vehicle stands too near the back wall for a camera to pass behind it. To the player the
/// turntable seems to turn. The room lags a little, so that each side of the vehicle has another part of it behind.
/// </summary>
public sealed class TruckTurntable : Component
{
    /// <summary>The camera's bounds in the room's local space: above the floor, below the girders, in front of the gate and between the walls.</summary>
    const float Lowest = .1f,
        Highest = 7.2f,
        Farthest = 10.6f,
        Widest = 7.5f;

    /// <summary>At this yaw the door is straight behind the vehicle, as the clips that drive through it expect.</summary>
    public const float DoorYaw = 147;

    /// <summary>The room lags behind the camera by at most these degrees.</summary>
    const float LargestLag = 36;

    public Transform cameraTarget = null!;

    protected override void OnLateUpdate() => TurnToYaw(cameraTarget.LocalAngles.Y);

    /// <summary>Turns the room for a camera of this yaw.</summary>
    public void TurnToYaw(float yaw) => Transform.LocalRotation = RoomFor(yaw);

    static Quaternion RoomFor(float yaw) => Angles.ToRotation(new(0, yaw - 180 - Lag(yaw), 0));

    static float Lag(float yaw) => LargestLag * MathF.Sin(float.DegreesToRadians(yaw - DoorYaw));

    /// <summary>Returns how far a camera can pull back from its target and stay inside the room.</summary>
    public static float MaxCameraDistance(Vector3 target, float pitch, float yaw)
    {
        var from = Vector3.Transform(target, Quaternion.Inverse(RoomFor(yaw)));
        var back = Vector3.Transform(-Vector3.UnitZ, Angles.ToRotation(new(pitch, 180 + Lag(yaw), 0)));
        return MathF.Min(
            Reach(from.Z, back.Z, -Farthest, Farthest),
            MathF.Min(Reach(from.Y, back.Y, Lowest, Highest), Reach(from.X, back.X, -Widest, Widest))
        );

        static float Reach(float start, float way, float low, float high) =>
            way == 0 ? float.MaxValue : ((way > 0 ? high : low) - start) / way;
    }
}
