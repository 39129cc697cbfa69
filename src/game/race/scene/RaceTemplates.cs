namespace Race;

/// <summary>Creates objects from the templates in "race/prefabs".</summary>
static class RaceTemplates
{
    /// <exception cref="FileNotFoundException">There is no such template.</exception>
    public static SceneObject Create(string name, Transform? parent)
    {
        string path = $"race/prefabs/{name}.prefab";
        var template =
            ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(path)
            ?? throw new FileNotFoundException($"The race template {path} is missing.");
        var made = template.Instantiate(parent);
        made.Name = name;
        return made;
    }

    /// <summary>Counts real time, so that the object also goes while the race clock is slowed or stopped.</summary>
    public static void DestroyAfter(this SceneObject shown, float realSeconds) =>
        Engine.Tweens.Call(realSeconds, shown.Destroy, shown, unscaled: true);
}
