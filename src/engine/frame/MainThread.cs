namespace Pelvane;

/// <summary>Runs callbacks from other threads on the main thread, near the start of the next frame.</summary>
public sealed class MainThread
{
    int id = Environment.CurrentManagedThreadId;
    readonly Lock gate = new();
    List<Action> waiting = [],
        running = [];

    /// <summary>Raised on the posting thread when the first callback is waiting, to wake a sleeping main loop.</summary>
    public event Action? WorkArrived;

    internal bool HasWork
    {
        get
        {
            lock (gate)
                return waiting.Count > 0;
        }
    }

    public bool IsCurrent => Environment.CurrentManagedThreadId == id;

    /// <summary>Makes the calling thread the main thread.</summary>
    internal void Adopt() => id = Environment.CurrentManagedThreadId;

    public void Run(Action work)
    {
        bool isFirst;
        lock (gate)
        {
            isFirst = waiting.Count == 0;
            waiting.Add(work);
        }
        if (isFirst && !IsCurrent)
            WorkArrived?.Invoke();
    }

    internal void Step()
    {
        lock (gate)
        {
            if (waiting.Count == 0)
                return;
            (waiting, running) = (running, waiting);
        }
        Engine.NoteActivity();
        foreach (var work in running)
            Guard.Run("Work for the main thread", work);
        running.Clear();
    }
}
