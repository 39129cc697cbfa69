namespace Pelvane;

/// <summary>Loads scenes and holds the active scene and the objects that survive scene changes.</summary>
public sealed class SceneSet
{
    readonly Scene kept = new("Kept");
    readonly List<SceneLoad> loads = [];
    Scene[] all;

    public Scene Active { get; private set; } = new("Start");
    internal Scene Templates { get; } = new("");

    /// <summary>The scene of kept objects, followed by the active scene.</summary>
    public Scene[] All => all;

    /// <summary>Raised after the new scene's objects have been activated.</summary>
    public event Action<Scene>? Changed;

    /// <summary>Whether a load has something to do in the next frame.</summary>
    internal bool IsLoading => loads.Exists(static load => load.Allowed || !load.IsRead);

    internal SceneSet() => all = [kept, Active];

    /// <summary>Makes the object's root, with all its descendants, survive scene changes.</summary>
    public void Keep(SceneObject o) => Move(o.Transform.Root, kept);

    /// <summary>Starts loading a scene. It replaces the active one as soon as it is read and allowed.</summary>
    /// <param name="bundle">The bundle in whose folder the scene lies. Null stands for the folder "scenes".</param>
    public SceneLoad Load(string name, string? bundle = null)
    {
        var load = new SceneLoad(name, bundle);
        loads.Add(load);
        return load;
    }

    public void LoadNow(string name, string? bundle = null) => Enter(new SceneLoad(name, bundle));

    /// <summary>Advances each load by one stage per frame: first reading the template, then switching the scene.</summary>
    internal void Step()
    {
        for (int i = 0; i < loads.Count; i++)
        {
            var load = loads[i];
            if (!load.IsRead)
            {
                load.Read();
                continue;
            }
            if (!load.Allowed)
                continue;
            loads.RemoveAt(i--);
            Enter(load);
        }
    }

    void Enter(SceneLoad load)
    {
        load.Read();
        Engine.Input.Choice.Clear(); // Some objects are kept, and would be chosen at their next use.
        foreach (var root in Active.Roots.ToArray())
            root.Object.DestroyNow();
        Active = new(load.Name);
        all = [kept, Active];
        if (load.Template != null)
            foreach (var child in load.Template.Transform.Children.ToArray())
            {
                var copy = Templating.Copy(child.Object, null, Active);
                copy.Name = child.Object.Name;
                copy.Refresh();
            }
        load.Finish();
        Changed?.Invoke(Active);
    }

    internal void Clear()
    {
        foreach (var scene in all)
        foreach (var root in scene.Roots.ToArray())
            root.Object.DestroyNow();
        loads.Clear();
    }

    static void Move(Transform root, Scene to)
    {
        root.Detach();
        root.Attach(null, to);
    }
}
