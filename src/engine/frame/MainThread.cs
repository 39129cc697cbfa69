namespace Pelvane;

/// <summary>Runs callbacks from other threads on the main thread, near the start of the next frame.</summary>
public sealed class MainThread
{
    readonly int id = Environment.CurrentManagedThreadId;
    readonly Lock gate = new();
    List<Action> waiting = [],
        running = [];

    public bool IsCurrent => Environment.CurrentManagedThreadId == id;

    public void Run(Action work)
    {
        lock (gate)
            waiting.Add(work);
    }

    internal void Step()
    {
        lock (gate)
        {
            if (waiting.Count == 0)
                return;
            (waiting, running) = (running, waiting);
        }
        foreach (var work in running)
            Guard.Run("Work for the main thread", work);
        running.Clear();
    }
}
