using System.Collections;

namespace Pelvane;

/// <summary>The running coroutines, in the order in which they started.</summary>
public sealed class RoutineSet
{
    readonly List<Routine> all = [];

    public int Count => all.Count;

    /// <summary>The real seconds until a coroutine is due: 0 while one waits for something other than a time, infinite without any.</summary>
    internal float SecondsUntilDue
    {
        get
        {
            float seconds = float.PositiveInfinity;
            foreach (var routine in all)
                seconds = MathF.Min(seconds, routine.SecondsUntilDue);
            return seconds;
        }
    }

    /// <param name="owner">The component whose lifetime limits the coroutine. With null it runs to its end.</param>
    public Routine Start(IEnumerator steps, Component? owner = null, string? name = null)
    {
        var routine = new Routine(steps, owner, name);
        if (owner != null && (owner.Destroyed || !owner.Object.ActiveInHierarchy))
        {
            Log.Warning($"{owner.Object.Path}: a routine was not started, because the object is hidden or gone");
            routine.Stop();
            return routine;
        }
        all.Add(routine);
        routine.Resume();
        return routine;
    }

    public void Stop(Component owner, string? name = null)
    {
        for (int i = 0; i < all.Count; i++)
            if (all[i].Owner == owner && (name == null || all[i].Name == name))
                all[i].Stop();
    }

    internal void StopAll(SceneObject o)
    {
        for (int i = 0; i < all.Count; i++)
            if (all[i].Owner?.Object == o)
                all[i].Stop();
    }

    internal void Step()
    {
        int count = all.Count;
        for (int i = 0; i < count; i++)
            if (!all[i].WaitsForFrameEnd)
                all[i].Resume();
        all.RemoveAll(static r => r.IsOver);
    }

    internal void EndFrame()
    {
        int count = all.Count;
        for (int i = 0; i < count; i++)
            if (all[i].WaitsForFrameEnd)
                all[i].Resume(frameEnd: true);
    }
}
