using Zanth.Game;

/// <summary>Pictures of a vehicle or its parts, without the hall but in its light.</summary>
public static class TruckSnapshots
{
    /// <param name="place">Of the camera, in the vehicle's own space; so are its angles.</param>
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
        (eye.Transform.Position, eye.Transform.Rotation) = (vehicle.ToWorldPoint(place), vehicle.Rotation * Angles.ToRotation(angles));
        var camera = eye.Add<Camera>();
        (camera.Subject, camera.Target, camera.FieldOfView, camera.Near, camera.Far) = (vehicle, target, fieldOfView, .25f, 100);

        // The light goes round with the hall: it is to be the same on every picture, wherever the player has turned it.
        var room = vehicle.Object.GetInParents<TruckRoot>()?.turntable;
        var turn = room?.Transform.LocalRotation ?? default;
        room?.TurnToYaw(angles.Y);
        // The shadow belongs to the floor, and would reach over the picture's edge.
        var patch = vehicle.Object.GetInChildren<TruckShadow>()?.shadow;
        var shape = patch?.Mesh;
        patch?.Mesh = null;
        try
        {
            return painter.Take(camera, detail);
        }
        finally
        {
            room?.Transform.LocalRotation = turn;
            patch?.Mesh = shape;
            eye.Destroy();
        }
    }
}
