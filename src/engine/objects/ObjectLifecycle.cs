/*
 * Keeps the active components sorted into lists by what they are and which callbacks they
 * override, so that each phase of a frame visits only those concerned. Register fills these lists
 * and Unregister empties them, and the phase methods, the searches and the broadcasts read them.
 * FixedUpdate, Update, Animate and LateUpdate go through Call, which first starts newly enabled
 * components and then runs the phase's CallbackList. Callbacks may enable, disable and destroy
 * components while a list is being run, and much of the code exists to allow that. Destruction has
 * two steps: things are marked and queued, and FlushDestroyQueue later finishes them.
 */
using System.Reflection;

namespace Pelvane;

/// <summary>Runs the lifecycle callbacks of active components and removes destroyed objects once a frame.</summary>
public sealed class ObjectLifecycle
{
    readonly CallbackList updates = new(nameof(Component.OnUpdate)),
        fixedUpdates = new(nameof(Component.OnFixedUpdate)),
        lateUpdates = new(nameof(Component.OnLateUpdate)),
        animations = new(nameof(Component.OnAnimate));
    readonly CallbackList resizes = new(nameof(Component.OnResize));
    /// <summary>
    /// A component that is disabled before its start stays in unstarted, so Start checks the state
    /// of each entry again.
    /// </summary>
    readonly List<Component> live = [],
        unstarted = [];
    readonly List<Camera> cameras = [];
    readonly List<Canvas> canvases = [];
    readonly List<HitBox> shapes = [];
    readonly List<IWaitsForTime> waiting = [];
    readonly List<EngineObject> destroyQueue = [];
    /// <summary>
    /// Holds one delegate for NotifyResize, so that Resize does not allocate a new one at each
    /// call.
    /// </summary>
    readonly Action<Component> resize;
    bool resized;

    internal ObjectLifecycle() => resize = NotifyResize;

    /// <summary>The active cameras, in the order in which they were enabled.</summary>
    public List<Camera> Cameras => cameras;
    internal List<Canvas> Canvases => canvases;
    internal List<HitBox> Shapes => shapes;
    internal MeshSet Meshes { get; } = new();

    /// <summary>The real seconds until a component is due that waits for a time, or infinity.</summary>
    internal float SecondsUntilDue
    {
        get
        {
            // Infinity is the result when nothing waits; with waits of 3 and 0.5 seconds the
            // result is 0.5.
            float seconds = float.PositiveInfinity;
            foreach (var component in waiting)
                seconds = MathF.Min(seconds, component.SecondsUntilDue);
            return seconds;
        }
    }

    /// <summary>
    /// The components whose <see cref="Component.OnCreate"/> is running. Searches include them, so that a component can find itself.
    /// </summary>
    internal List<Component> Creating { get; } = [];

    /// <summary>The active components, in the order in which they were enabled.</summary>
    public IReadOnlyList<Component> Live => live;

    /// <summary>
    /// Must be paired with Unregister: a second call without it would enter the component twice in
    /// live and in the other lists.
    /// </summary>
    internal void Register(Component c)
    {
        live.Add(c);
        updates.Join(c);
        fixedUpdates.Join(c);
        lateUpdates.Join(c);
        animations.Join(c);
        // Only components on a RectTransform take part in resizing, whatever they override.
        if (c.Object.Transform is RectTransform)
            resizes.Join(c);
        if (!c.Started)
            unstarted.Add(c);
        DrawParts.Set(c, active: true);
        Meshes.Set(c, active: true);
        if (c is Camera camera)
            cameras.Add(camera);
        if (c is Canvas canvas)
            canvases.Add(canvas);
        if (c is HitBox shape)
            shapes.Add(shape);
        if (c is IWaitsForTime waits)
            waiting.Add(waits);
        if (c is ILayout)
            Engine.Layout.Join(c);
    }

    internal void Unregister(Component c)
    {
        live.Remove(c);
        updates.Leave(c);
        fixedUpdates.Leave(c);
        lateUpdates.Leave(c);
        animations.Leave(c);
        // Leave ignores components that never joined, so no test for a RectTransform is needed
        // here.
        resizes.Leave(c);
        DrawParts.Set(c, active: false);
        Meshes.Set(c, active: false);
        if (c is Camera camera)
            cameras.Remove(camera);
        if (c is Canvas canvas)
            canvases.Remove(canvas);
        if (c is HitBox shape)
            shapes.Remove(shape);
        if (c is IWaitsForTime waits)
            waiting.Remove(waits);
        if (c is ILayout)
            Engine.Layout.Leave(c);
    }

    void Start()
    {
        // Count is read again at each step, so a component that an OnStart enables is started in
        // this same pass.
        for (int i = 0; i < unstarted.Count; i++)
            if (unstarted[i] is { IsActive: true, Started: false, Destroyed: false } c)
                c.Start();
        unstarted.Clear();
    }

    internal void FixedUpdate() => Call(fixedUpdates, static c => c.OnFixedUpdate());

    internal void Update() => Call(updates, static c => c.OnUpdate());

    internal void Animate() => Call(animations, static c => c.OnAnimate());

    internal void LateUpdate() => Call(lateUpdates, static c => c.OnLateUpdate());

    /// <summary>Runs OnStart on newly enabled components, and then the callback on all.</summary>
    void Call(CallbackList list, Action<Component> call)
    {
        // Runs before every phase, so a component enabled in one phase gets its OnStart before its
        // first callback in the next.
        Start();
        list.Call(call);
    }

    /// <summary>Calls OnResize on components whose size has changed. Returns whether there were any.</summary>
    internal bool Resize()
    {
        // The flag is cleared here and set by NotifyResize. Unlike the phases, this does not run
        // Start first, so OnResize can come before OnStart.
        resized = false;
        resizes.Call(resize);
        return resized;
    }

    void NotifyResize(Component c)
    {
        var size = c.Rect.Size;
        if (c.NotifiedSize == size)
            return;
        // Stored before the callback runs: if OnResize changes the size again, the next Resize
        // notices the difference, and if it throws, the same size is not reported again.
        c.NotifiedSize = size;
        resized = true;
        c.OnResize();
    }

    internal void ScreenResized()
    {
        // Canvases are fitted first, so that the callbacks already see them at the new size.
        FitCanvases();
        Broadcast(static c => c.OnScreenResize(), nameof(Component.OnScreenResize));
        FitCanvases(); // A component may have changed the camera that one of them fills.
    }

    void FitCanvases()
    {
        // Fit must not enable or disable a canvas, since changing the list during this loop would
        // throw.
        foreach (var canvas in canvases)
            canvas.Fit();
    }

    public void Pause(bool paused) => Broadcast(c => c.OnApplicationPause(paused), nameof(Component.OnApplicationPause));

    public void Focus(bool focused) => Broadcast(c => c.OnFocus(focused), nameof(Component.OnFocus));

    public void Quit() => Broadcast(static c => c.OnQuit(), nameof(Component.OnQuit));

    void Broadcast(Action<Component> notice, string what)
    {
        // Works on a copy, because a callback may change live. Components enabled meanwhile miss
        // the notice, while those disabled meanwhile still get it unless they are destroyed.
        foreach (var c in live.ToArray())
            if (!c.Destroyed)
                Guard.Run(c, what, notice);
    }

    // ---- destruction ----

    internal void QueueDestroy(EngineObject thing) => destroyQueue.Add(thing);

    internal void FlushDestroyQueue()
    {
        for (int i = 0; i < destroyQueue.Count; i++) // OnDestroy callbacks may extend the queue.
            switch (destroyQueue[i])
            {
                case SceneObject o:
                    FinishDestroy(o);
                    break;
                // A component destroyed on its own leaves an object that lives on, so it must also
                // be taken out of that object's list.
                case Component c:
                    c.FinishDestroy();
                    c.Object.Detach(c);
                    break;
            }
        destroyQueue.Clear();
    }

    internal void FinishDestroy(SceneObject o)
    {
        // Only the top of the subtree is detached, before any last callback runs; the descendants
        // are reached through it afterwards.
        o.Transform.Detach();
        FinishDestroyTree(o);
    }

    static void FinishDestroyTree(SceneObject o)
    {
        // Set again for each object, because a child may have been attached after the subtree was
        // marked. With children A and B, the order is B's subtree, A's subtree, then the object's
        // own components.
        o.Destroyed = true;
        for (int i = o.Transform.ChildCount - 1; i >= 0; i--)
            FinishDestroyTree(o.Transform.Child(i).Object);
        for (int i = 0; i < o.Components.Count; i++)
            o.Components[i].FinishDestroy();
        o.ActiveInHierarchy = false; // Components that are added later are never activated.
    }

    // ---- searches among active objects ----

    /// <summary>
    /// Finds an active object by its exact name. Unlike <see cref="Transform.Find"/>, it does not split the name at slashes.
    /// </summary>
    public SceneObject? Find(string name)
    {
        foreach (var scene in Engine.Scenes.All)
        foreach (var root in scene.Roots)
            if (Search(root.Object) is { } found)
                return found;
        return null;

        SceneObject? Search(SceneObject at)
        {
            // An inactive object ends the search of its whole branch, since nothing below it can
            // be active. Among equal names, the first in depth-first order wins.
            if (!at.ActiveInHierarchy || at.Destroyed)
                return null;
            if (at.Name == name)
                return at;
            for (int i = 0; i < at.Transform.ChildCount; i++)
                if (Search(at.Transform.Child(i).Object) is { } found)
                    return found;
            return null;
        }
    }

    public T? FindFirst<T>()
        where T : class
    {
        // Destroyed components stay in live until their destruction is finished, hence the check.
        // The one enabled earliest wins, and those still in OnCreate come last.
        foreach (var c in live)
            if (c is T t && !c.Destroyed)
                return t;
        foreach (var c in Creating)
            if (c is T t && !c.Destroyed)
                return t;
        return null;
    }

    public List<T> FindAll<T>()
        where T : class
    {
        // The list is a new one, so the caller may enable or destroy components while going
        // through it.
        var found = new List<T>();
        foreach (var c in live)
            if (c is T t && !c.Destroyed)
                found.Add(t);
        foreach (var c in Creating)
            if (c is T t && !c.Destroyed)
                found.Add(t);
        return found;
    }

    /// <summary>The components that override one callback. They may be added and removed during iteration.</summary>
    sealed class CallbackList(string callback)
    {
        /// <summary>
        /// In order of joining, with null where a component has left since the last Compact; gone
        /// counts these gaps.
        /// </summary>
        readonly List<Component?> members = [];
        readonly Dictionary<Component, int> indices = [];
        /// <summary>
        /// Remembers for each class whether it overrides the callback, so that reflection runs once
        /// per class and list.
        /// </summary>
        readonly Dictionary<Type, bool> wanted = [];
        int gone;

        public void Join(Component c)
        {
            // GetMethod finds the most derived declaration, so an override in any class between
            // Component and this one counts. The callback must name a method of Component without
            // parameters, or the lookup yields null.
            if (!wanted.TryGetValue(c.GetType(), out bool wants))
                wanted[c.GetType()] = wants =
                    c.GetType().GetMethod(callback, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType
                    != typeof(Component);
            if (!wants)
                return;
            indices[c] = members.Count;
            members.Add(c);
        }

        public void Leave(Component c)
        {
            if (!indices.Remove(c, out int at))
                return;
            // The place is emptied and not removed, so that a running loop skips nobody and the
            // stored indices of the others stay right.
            members[at] = null;
            gone++;
        }

        public void Call(Action<Component> call)
        {
            int count = members.Count; // Components added during the loop wait for the next frame.
            for (int i = 0; i < count; i++)
                if (members[i] is { Destroyed: false } c)
                    Guard.Run(c, callback, call);
            // Compacting moves members, so it waits until the loop is over. For the same reason a
            // callback must not run its own list again.
            if (gone > 0)
                Compact();
        }

        void Compact()
        {
            // Closes the gaps and keeps the order: A, null, B, null, C becomes A, B, C, with B's
            // index going from 2 to 1 and C's from 4 to 2, and the last two places are cut off.
            int to = 0;
            for (int i = 0; i < members.Count; i++)
                if (members[i] is { } c)
                {
                    members[to] = c;
                    indices[c] = to++;
                }
            members.RemoveRange(to, members.Count - to);
            gone = 0;
        }
    }
}
