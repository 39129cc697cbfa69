using System.Collections;

namespace Pelvane;

/// <summary>A behaviour attached to a scene object. The engine calls only the callbacks that a subclass overrides.</summary>
public abstract class Component : EngineObject
{
    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public RectTransform Rect => (RectTransform)Object.Transform;
    public override string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    bool enabled = true,
        created;
    internal bool Started;
    internal System.Numerics.Vector2 NotifiedSize = new(float.NaN);

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            Sync();
        }
    }

    /// <summary>Whether the component is enabled and its object is active in the hierarchy.</summary>
    public bool IsActive { get; private set; }

    /// <summary>
    /// Called once, inside the call that adds or instantiates the component. On an inactive object it is called at the first activation.
    /// </summary>
    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>Called once, before the component's first update.</summary>
    protected virtual void OnStart() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnFixedUpdate() { }

    /// <summary>Called each frame after updates, coroutines and tweens. Clips and particles advance here.</summary>
    protected internal virtual void OnAnimate() { }

    protected internal virtual void OnLateUpdate() { }

    protected virtual void OnDestroy() { }

    protected internal virtual void OnApplicationPause(bool paused) { }

    protected internal virtual void OnFocus(bool focused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>Called after layout when the rectangle's size has changed.</summary>
    protected internal virtual void OnResize() { }

    /// <summary><see cref="Screen.Size"/> has changed. Only active components are called: others catch up in <see cref="OnEnable"/>.</summary>
    protected internal virtual void OnScreenResize() { }

    public void Destroy()
    {
        if (Destroyed)
            return;
        Destroyed = true;
        Engine.Objects.QueueDestroy(this);
    }

    // ---- coroutines ----

    /// <summary>
    /// Starts a coroutine. It runs to its first yield immediately, then once a frame until it ends, is stopped or its object is
    /// deactivated.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps, string? name = null) => Engine.Routines.Start(steps, this, name);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines(string name) => Engine.Routines.Stop(this, name);

    public void StopRoutines() => Engine.Routines.Stop(this);

    // ---- lifecycle, driven by the engine ----

    internal void Sync()
    {
        if (Object.ActiveInHierarchy && !created && !Destroyed)
        {
            created = true;
            Engine.Objects.Creating.Add(this);
            Guard.Run(this, nameof(OnCreate), static c => c.OnCreate());
            Engine.Objects.Creating.Remove(this);
        }
        bool now = created && enabled && Object.ActiveInHierarchy && !Destroyed;
        if (now == IsActive)
            return;
        IsActive = now;
        if (now)
        {
            Engine.Objects.Register(this);
            Guard.Run(this, nameof(OnEnable), static c => c.OnEnable());
        }
        else
        {
            Engine.Objects.Unregister(this);
            Guard.Run(this, nameof(OnDisable), static c => c.OnDisable());
        }
    }

    internal void Start()
    {
        Started = true;
        Guard.Run(this, nameof(OnStart), static c => c.OnStart());
    }

    internal void FinishDestroy()
    {
        Destroyed = true;
        if (IsActive)
        {
            IsActive = false;
            Engine.Objects.Unregister(this);
            Guard.Run(this, nameof(OnDisable), static c => c.OnDisable());
        }
        if (!created)
            return;
        created = false; // A component can be destroyed twice: by itself and with its object.
        Guard.Run(this, nameof(OnDestroy), static c => c.OnDestroy());
    }
}
