namespace Zanth.Game;

/// <summary>How the hall's camera looks at a point of the vehicle. Metres and degrees; a yaw of 0 is from behind.</summary>
public readonly record struct CameraPose(Vector3 Target, float Distance, float Pitch, float Yaw, float FieldOfView)
{
    /// <summary>Metres that a degree counts for, of turning and of widening the view.</summary>
    const float TurnToDistanceFactor = .02f,
        FovToDistanceFactor = .25f;

    public Quaternion Rotation() => Angles.ToRotation(new(Pitch, Yaw, 0));

    /// <summary>Content writes the distance with either sign.</summary>
    public static CameraPose Of(TruckCameraData data) =>
        new(
            new(0, data.cameraTargetY, data.cameraTargetZ),
            MathF.Abs(data.mainCameraZ),
            data.cameraTargetRotationX,
            data.cameraTargetRotationY,
            data.cameraTargetFov
        );

    public TruckCameraData ToData() => new(Target.Y, Target.Z, -Distance, Pitch, Angles.Wrap(Yaw), FieldOfView);

    /// <summary>A part of the way there, the short way round and with a level horizon.</summary>
    public CameraPose LerpTo(CameraPose to, float part) =>
        new(
            Vector3.Lerp(Target, to.Target, part),
            float.Lerp(Distance, to.Distance, part),
            float.Lerp(Pitch, to.Pitch, part),
            Yaw + Angles.Signed(to.Yaw - Yaw) * part,
            float.Lerp(FieldOfView, to.FieldOfView, part)
        );

    /// <summary>The greatest of the changes on the way there, in metres.</summary>
    public float TravelDistanceTo(CameraPose to) =>
        MathF.Max(
            MathF.Max(Vector3.Distance(Target, to.Target), MathF.Abs(Distance - to.Distance)),
            MathF.Max(
                Angles.Between(Rotation(), to.Rotation()) * TurnToDistanceFactor,
                MathF.Abs(FieldOfView - to.FieldOfView) * FovToDistanceFactor
            )
        );
}
