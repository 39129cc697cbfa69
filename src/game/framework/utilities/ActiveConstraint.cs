namespace Zanth.Common;

/// <summary>Shows and hides another object together with its own.</summary>
public sealed class ActiveConstraint : Component
{
    [Optional]
    public SceneObject? target;

    protected override void OnEnable() => target?.SetActive(true);

    protected override void OnDisable() => target?.SetActive(false);
}
