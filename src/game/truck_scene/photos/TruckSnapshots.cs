/// <summary>Renders snapshots of a vehicle or its parts, lit by the hall but without its geometry.</summary>
public static class TruckSnapshots
{
    /// <param name="place">The camera's position. Like its angles, it is in the vehicle's local space.</param>
    public static ISnapshot TakeSnapshot(
        this IMeshPainter painter,
        Transform vehicle,
        RenderTexture target,
        Vector3 place,
        Vector3 angles,
        float fieldOfView,
        Detail detail = Detail.Fine
    )
    {
        var eye = new SceneObject("TruckListRenderCamera");
        eye.SetActive(false);
        eye.Transform.Position = vehicle.ToWorldPoint(place);
        eye.Transform.Rotation = vehicle.Rotation * Angles.ToRotation(angles);
        var camera = eye.Add<Camera>();
        camera.Subject = vehicle;
        camera.Layers &= ~(1u << TruckConst.TRUCK_SHADOW_LAYER); // The shadow would extend past the picture's edge.
        camera.Target = target;
        camera.FieldOfView = fieldOfView;
        camera.Near = .25f;
        camera.Far = 100;

        // The light turns with the room, so the room is turned to this camera to light every snapshot alike.
        var room = vehicle.Object.GetInParents<TruckRoot>()?.turntable;
        var turn = room?.Transform.LocalRotation ?? default;
        room?.TurnToYaw(angles.Y);
        try
        {
            return painter.TakeSnapshot(camera, detail);
        }
        finally
        {
            room?.Transform.LocalRotation = turn;
            eye.Destroy();
        }
    }
}
