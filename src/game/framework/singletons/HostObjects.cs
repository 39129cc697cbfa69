namespace Pelvane;

/// <summary>Finds or creates the scene objects that carry singleton components, along a path such as "UIRoot/Manager".</summary>
static class HostObjects
{
    public static T MakeOnNew<T>(string name, bool keep = true)
        where T : class => (T)(object)New(name, parent: null, keep).Add(typeof(T));

    public static T MakeAt<T>(string? path, bool keep)
        where T : class =>
        Find(path, build: true, keep) is { } host ? (T)(object)host.Add(typeof(T)) : MakeOnNew<T>("Singleton of " + typeof(T).Name, keep);

    public static SceneObject? Find(string? path, bool build, bool keep) =>
        string.IsNullOrEmpty(path) ? null : Find(null, path.Split('/'), 0, build, keep);

    /// <summary>
    /// Follows a path of names. Without a root, the first name is searched in all scenes; each later one is a direct child.
    /// </summary>
    public static SceneObject? Find(SceneObject? root, IReadOnlyList<string> names, int index, bool build, bool keep)
    {
        for (; index < names.Count; index++)
        {
            var next = root == null ? Engine.Objects.Find(names[index]) : root.Transform.Find(names[index])?.Object;
            if (next == null && !build)
                return null;
            root = next ?? New(names[index], root, keep && root == null);
        }
        return root;
    }

    static SceneObject New(string name, SceneObject? parent, bool keep)
    {
        var made = new SceneObject(name, parent?.Transform);
        if (keep)
            Engine.Scenes.Keep(made);
        return made;
    }
}
