namespace Pelvane;

/// <summary>The running tweens, updated in the order in which they started.</summary>
public sealed class TweenSet
{
    readonly List<Tween> all = new(400);

    public int Count => all.Count;

    public T Start<T>(T tween, object? target = null)
        where T : Tween
    {
        tween.Target = target;
        tween.Owner = target as EngineObject;
        all.Add(tween);
        return tween;
    }

    public Sequence Sequence(object? target = null) => Start(new Sequence(), target);

    /// <summary>The real seconds until a delayed tween begins: 0 while one is running, infinite without any.</summary>
    internal float SecondsUntilDue
    {
        get
        {
            float seconds = float.PositiveInfinity;
            foreach (var tween in all)
                seconds = MathF.Min(seconds, tween.SecondsUntilDue);
            return seconds;
        }
    }

    /// <summary>Schedules a delayed callback. Passing an id cancels the earlier callback with that id.</summary>
    public Tween Call(float seconds, Action call, EngineObject? owner = null, bool unscaled = false, object? id = null)
    {
        if (id != null)
            Kill(id);
        var later = Start(new Timer(), owner).Delay(seconds).Unscaled(unscaled).OnComplete(call);
        return id == null ? later : later.Named(id);
    }

    /// <param name="what">The target or key of the tweens to stop.</param>
    /// <param name="complete">True jumps to the end and completes; false stops the tweens where they are.</param>
    public int Kill(object what, bool complete = false)
    {
        int found = 0;
        for (int i = 0; i < all.Count; i++)
        {
            if (all[i].IsOver || !Equals(all[i].Target, what) && !Equals(all[i].Key, what))
                continue;
            found++;
            if (complete)
                all[i].Complete();
            else
                all[i].Kill();
        }
        return found;
    }

    /// <summary>Stops all tweens whose target is this object, a descendant, or one of their components.</summary>
    public void KillBelow(SceneObject root, bool complete = false)
    {
        for (int i = 0; i < all.Count; i++)
        {
            var o = all[i].Target as SceneObject ?? (all[i].Target as Component)?.Object;
            if (o == null || all[i].IsOver || !o.Transform.IsBelow(root.Transform))
                continue;
            if (complete)
                all[i].Complete();
            else
                all[i].Kill();
        }
    }

    public bool IsMoving(object target)
    {
        foreach (var t in all)
            if (!t.IsOver && Equals(t.Target, target))
                return true;
        return false;
    }

    internal void Adopt(Tween tween)
    {
        tween.Nested = true;
        all.Remove(tween);
    }

    internal void Step(float scaled, float unscaled)
    {
        int count = all.Count,
            to = 0;
        for (int i = 0; i < count; i++)
            all[i].Step(all[i].IsUnscaled ? unscaled : scaled);
        for (int i = 0; i < all.Count; i++)
            if (!all[i].IsOver)
                all[to++] = all[i];
        if (to < all.Count)
            Engine.NoteActivity();
        all.RemoveRange(to, all.Count - to);
    }

    sealed class Timer : Tween
    {
        protected override void Begin() { }

        protected override void Apply(float time, float progress, int pass) { }
    }
}
