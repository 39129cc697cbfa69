namespace Zanth;

public static class AssetUtility
{
    /// <summary>Shows or hides an object. It does nothing when there is none, or when it has been destroyed.</summary>
    public static void SetActive(SceneObject? obj, bool active)
    {
        if (obj.IsAlive())
            obj.SetActive(active);
    }

    /// <inheritdoc cref="SetActive"/>
    public static void SafeSetActive(this SceneObject? obj, bool active) => SetActive(obj, active);
}
