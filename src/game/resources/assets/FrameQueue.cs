namespace Zanth.ResLoad;

/// <summary>Runs queued actions in order, one per frame, starting with the next frame.</summary>
sealed class FrameQueue(Component owner)
{
    readonly Queue<Action> waiting = [];
    Routine? running;

    public void Add(Action work)
    {
        waiting.Enqueue(work);
        if (running is not { IsOver: false })
            running = owner.StartRoutine(Work());
    }

    public void Clear() => waiting.Clear();

    IEnumerator Work()
    {
        while (waiting.Count > 0)
        {
            yield return null;
            if (waiting.TryDequeue(out var next))
                Guard.Run(owner.Name, next);
        }
    }
}
