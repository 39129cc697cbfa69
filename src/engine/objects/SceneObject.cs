namespace Pelvane;

/// <summary>A node of the scene tree, with a name, a transform and components.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<Component> components = [];
    internal DrawParts? Parts;

    public Transform Transform { get; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public bool ActiveSelf { get; private set; } = true;
    public bool ActiveInHierarchy { get; internal set; }
    public IReadOnlyList<Component> Components => components;

    /// <summary>The scene that the object's root belongs to.</summary>
    public Scene Scene => Transform.Root.OwnScene ?? Engine.Scenes.Templates;

    /// <summary>The names from the root down to this object, for log messages.</summary>
    public string Path => Transform.Parent is { } parent ? parent.Object.Path + " › " + Name : Name;

    public SceneObject(string name, Transform? parent = null)
        : this(name, parent, parent is RectTransform) { }

    /// <param name="flat">True gives the object a <see cref="RectTransform"/> for canvases, and false a 3D transform.</param>
    public SceneObject(string name, Transform? parent, bool flat)
    {
        Name = name;
        Transform = flat ? new RectTransform() : new Transform();
        Transform.Object = this;
        components.Add(Transform);
        Transform.Attach(parent, parent == null ? Engine.Scenes.Active : null);
        Refresh();
    }

    /// <summary>Creates an object in the given scene without activating it, as templates and copies need.</summary>
    internal SceneObject(string name, bool flat, Scene scene)
    {
        Name = name;
        Transform = flat ? new RectTransform() : new Transform();
        Transform.Object = this;
        components.Add(Transform);
        Transform.Attach(null, scene);
    }

    public void SetActive(bool active)
    {
        if (ActiveSelf == active)
            return;
        ActiveSelf = active;
        Refresh();
    }

    /// <summary>Sets the layer of this object and all its descendants, including inactive ones.</summary>
    public void SetLayers(int layer)
    {
        Layer = layer;
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).Object.SetLayers(layer);
    }

    // ---- components ----

    public T Add<T>()
        where T : Component, new() => Attach(new T());

    public Component Add(Type type) => Attach((Component)Activator.CreateInstance(type, nonPublic: true)!);

    public T? Get<T>()
        where T : class
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T found && found.IsAlive())
                return found;
        return null;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    public Component? Get(Type type)
    {
        for (int i = 0; i < components.Count; i++)
            if (type.IsInstanceOfType(components[i]) && !components[i].Destroyed)
                return components[i];
        return null;
    }

    /// <summary>Returns the nearest component of this type on this object or an ancestor.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (Transform? at = Transform; at != null; at = at.Parent)
            if (at.Object.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Returns the first component of this type on this object or a descendant, searching depth first.</summary>
    public T? GetInChildren<T>(bool inactive = false)
        where T : class
    {
        if ((inactive || ActiveInHierarchy) && Get<T>() is { } own)
            return own;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i).Object is { Destroyed: false } child && child.GetInChildren<T>(inactive) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Returns all components of this type on this object and its descendants. Some callers rely on the depth-first order.
    /// </summary>
    public List<T> GetAllInChildren<T>(bool inactive = false)
        where T : class
    {
        var found = new List<T>();
        Collect(this, inactive, found);
        return found;

        static void Collect(SceneObject at, bool inactive, List<T> found)
        {
            if (at.Destroyed || !inactive && !at.ActiveInHierarchy)
                return;
            foreach (var c in at.components)
                if (c is T t && !c.Destroyed)
                    found.Add(t);
            for (int i = 0; i < at.Transform.ChildCount; i++)
                Collect(at.Transform.Child(i).Object, inactive, found);
        }
    }

    internal T Attach<T>(T component)
        where T : Component
    {
        component.Object = this;
        components.Add(component);
        component.Sync();
        return component;
    }

    internal void Detach(Component component) => components.Remove(component);

    // ---- lifecycle ----

    /// <summary>
    /// Marks the object and its descendants as destroyed. Their last callbacks and their removal follow at the end of the frame.
    /// </summary>
    public void Destroy()
    {
        if (Destroyed)
            return;
        MarkDestroyed();
        Engine.Objects.QueueDestroy(this);
    }

    public void DestroyNow()
    {
        MarkDestroyed();
        Engine.Objects.FinishDestroy(this);
    }

    void MarkDestroyed()
    {
        Destroyed = true;
        foreach (var c in components)
            c.Destroyed = true;
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).Object.MarkDestroyed();
    }

    /// <summary>Recomputes <see cref="ActiveInHierarchy"/> for this subtree and runs the resulting enable and disable callbacks.</summary>
    internal void Refresh()
    {
        bool now = ActiveSelf && !Scene.IsTemplates && (Transform.Parent?.Object.ActiveInHierarchy ?? true);
        if (now == ActiveInHierarchy)
            return;
        ActiveInHierarchy = now;
        if (!now)
            Engine.Routines.StopAll(this);
        // The loops use indices and recheck the state, because callbacks may add, remove, activate and deactivate objects.
        for (int i = 0; i < components.Count && ActiveInHierarchy == now; i++)
            components[i].Sync();
        for (int i = 0; i < Transform.ChildCount && ActiveInHierarchy == now; i++)
            Transform.Child(i).Object.Refresh();
    }
}
