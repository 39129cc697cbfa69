namespace Race;

/// <summary>Gives the camera on its object the field of view of the camera on its parent.</summary>
public sealed class CameraFollow : Component
{
    Camera own = null!,
        parent = null!;

    protected override void OnStart()
    {
        own = Object.Get<Camera>()!;
        parent = Transform.Parent!.Object.Get<Camera>()!;
    }

    protected override void OnLateUpdate() => own.FieldOfView = parent.FieldOfView;
}

/// <summary>Gives its object the local rotation of the target's parent.</summary>
public sealed class FollowRotation : Component
{
    [Optional]
    public Transform? target;

    protected override void OnLateUpdate()
    {
        if (target.IsAlive() && target.Parent is { } parent)
            Transform.LocalRotation = parent.LocalRotation;
    }
}
