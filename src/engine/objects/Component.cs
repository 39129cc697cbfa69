using System.Collections;

namespace Pelvane;

/// <summary>A part of a scene object. Override what it wants to hear of; the engine calls nothing else.</summary>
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

    /// <summary>Enabled, and so is everything above it.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Inside the call that adds or instantiates it; on an inactive object, when that first wakes.</summary>
    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>Before its first update.</summary>
    protected virtual void OnStart() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnFixedUpdate() { }

    /// <summary>After updates, routines and tweens: clips and particles move on.</summary>
    protected internal virtual void OnAnimate() { }

    protected internal virtual void OnLateUpdate() { }

    protected virtual void OnDestroy() { }

    protected internal virtual void OnPause(bool paused) { }

    protected internal virtual void OnFocus(bool focused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>The rectangle's size has changed.</summary>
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

    // ---- routines ----

    /// <summary>Runs up to its first wait at once, then one step a frame until it ends, is stopped or its object is hidden.</summary>
    public Routine StartRoutine(IEnumerator steps, string? name = null) => Engine.Routines.Start(steps, this, name);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines(string name) => Engine.Routines.Stop(this, name);

    public void StopRoutines() => Engine.Routines.Stop(this);

    // ---- what the engine does to it ----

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
        created = false; // it may be buried twice: by itself and with what it stood in
        Guard.Run(this, nameof(OnDestroy), static c => c.OnDestroy());
    }
}
