namespace Zanth.Game;

/// <summary>
/// Shows a target object when all objects of one list, or any object of another, are active. It sits on a part that the target depends on.
/// </summary>
public sealed class TruckStateChangerPart : Component
{
    [Optional]
    public List<SceneObject> allPreObj = [],
        anyPreObj = [];
    public SceneObject targetObj = null!;

    /// <summary>An optional sibling of the target, whose pose the target takes when it is shown.</summary>
    [Optional]
    public Transform? pose;

    public void RefreshControlState()
    {
        bool shows = allPreObj.TrueForAll(static o => o.ActiveSelf) || anyPreObj.Exists(static o => o.ActiveSelf);
        var target = targetObj.Transform;
        if (shows && pose != null)
        {
            target.LocalPosition = pose.LocalPosition;
            target.LocalRotation = pose.LocalRotation;
            target.LocalScale = pose.LocalScale;
        }
        targetObj.SetActive(shows);
    }
}
