namespace Zanth.Game;

/// <summary>A camera on an arm: it hangs behind its parent, which is what it looks at.</summary>
public sealed class CameraRig(Camera camera)
{
    public Camera Camera => camera;

    Transform Pivot => camera.Transform.Parent!;

    public CameraPose Pose
    {
        get
        {
            var angles = Pivot.LocalAngles;
            return new(
                Pivot.LocalPosition,
                -camera.Transform.LocalPosition.Z,
                Angles.Signed(angles.X),
                Angles.Signed(angles.Y),
                camera.FieldOfView
            );
        }
        set
        {
            (Pivot.LocalPosition, Pivot.LocalRotation) = (value.Target, value.Rotation());
            camera.Transform.LocalAngles = default; // a clip may have turned it away
            (camera.Transform.LocalPosition, camera.FieldOfView) = (new(0, 0, -value.Distance), value.FieldOfView);
        }
    }
}
