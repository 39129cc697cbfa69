namespace Pelvane;

/// <summary>Callbacks at 60 Hz whatever the frame rate. A long frame counts as a twelfth of a second, a rest waits for the next.</summary>
sealed class FixedSteps
{
    const float LongestFrame = 1000 / 12f,
        Step = 1000 / 60f;

    sealed record Entry(int Id, CommonCallBack1 Call, object Owner, object? Param, bool Once)
    {
        public bool Gone;
    }

    Entry[] entries = []; // replaced at every change, so that a running step keeps its own
    long last;
    float rest;
    int count;

    public int Add(CommonCallBack1 call, object owner, object? param, bool once)
    {
        entries = [.. entries, new(++count, call, owner, param, once)];
        return count;
    }

    public void Remove(int id, CommonCallBack1? call)
    {
        foreach (var entry in entries)
            entry.Gone |= id > 0 ? entry.Id == id : entry.Call == call;
        DropGone();
    }

    void DropGone() => entries = Array.FindAll(entries, static entry => !entry.Gone);

    public void Pass(long now)
    {
        float passed = MathF.Min(LongestFrame, now - last) + rest;
        last = now;
        int steps = (int)(passed / Step);
        rest = passed - steps * Step;
        for (int i = 0; i < steps; i++)
            Run();
    }

    void Run()
    {
        var all = entries;
        for (int i = all.Length - 1; i >= 0; i--)
        {
            var entry = all[i];
            if (entry.Gone)
                continue;
            bool alive = entry.Owner.IsAlive();
            if (entry.Once || !alive)
            {
                entry.Gone = true;
                DropGone();
            }
            if (!alive)
                continue;
            try
            {
                entry.Call(entry.Param);
            }
            catch (Exception e)
            {
                Log.Error($"Fixed step of {entry.Owner.GetType().Name}", e);
            }
        }
    }
}
