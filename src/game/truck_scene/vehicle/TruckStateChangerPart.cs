namespace Zanth.Game;

/// <summary>Beside a part on which other pieces depend: they are there when all of some objects are, or else one of some others.</summary>
public sealed class TruckStateChangerPart : Component
{
    [Optional]
    public List<SceneObject> allPreObj = [],
        anyPreObj = [];
    public SceneObject targetObj = null!;

    /// <summary>An object beside the target whose place it takes when it shows.</summary>
    [Optional]
    public Transform? pose;

    public void RefreshControlState()
    {
        bool shows = allPreObj.TrueForAll(static o => o.ActiveSelf) || anyPreObj.Exists(static o => o.ActiveSelf);
        var target = targetObj.Transform;
        if (shows && pose != null)
            (target.LocalPosition, target.LocalRotation, target.LocalScale) = (pose.LocalPosition, pose.LocalRotation, pose.LocalScale);
        targetObj.SetActive(shows);
    }
}
