namespace Zanth.ResLoad;

/// <summary>Runs what it is given in its order, one piece a frame from the next frame on.</summary>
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
