namespace Zanth.Common;

/// <summary>Activates and deactivates a target object together with its own.</summary>
public sealed class ActiveConstraint : Component
{
    [Optional]
    public SceneObject? target;

    protected override void OnEnable() => target.SafeSetActive(true);

    protected override void OnDisable() => target.SafeSetActive(false);
}
