namespace Zanth.Game;

/// <summary>An orbit camera: the camera sits behind its parent, which is the pivot that it looks at.</summary>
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
                camera.FieldOfView,
                camera.WideZoom,
                camera.WideRise,
                camera.UprightRise,
                camera.UprightZoom
            );
        }
        set
        {
            Pivot.LocalPosition = value.Target;
            Pivot.LocalRotation = value.Rotation();
            camera.Transform.LocalAngles = default; // A clip may have rotated the camera.
            camera.Transform.LocalPosition = new(0, 0, -value.Distance);
            camera.FieldOfView = value.FieldOfView;
            camera.WideZoom = value.WideZoom;
            camera.WideRise = value.WideRise;
            camera.UprightRise = value.UprightRise;
            camera.UprightZoom = value.UprightZoom;
        }
    }
}
