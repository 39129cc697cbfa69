namespace Pelvane;

/// <summary>
/// Runs callbacks at a fixed time step of 60 Hz. A long frame is capped at 1/12 s, and the remainder carries over to the next frame.
/// </summary>
sealed class FixedSteps
{
    const float MaxFrameMilliseconds = 1000 / 12f,
        StepMilliseconds = 1000 / 60f;

    sealed record CallBackEntity(int Id, CommonCallBack1 Call, object Owner, object? Param, bool Once)
    {
        public bool IsRemoved;
    }

    CallBackEntity[] entries = []; // The array is copied on every change, because callbacks change it during a step.
    long last;
    float remainder;
    int count;

    public int Add(CommonCallBack1 call, object owner, object? param, bool once)
    {
        entries = [.. entries, new(++count, call, owner, param, once)];
        return count;
    }

    public void Remove(int id, CommonCallBack1? call)
    {
        foreach (var entry in entries)
            entry.IsRemoved |= id > 0 ? entry.Id == id : entry.Call == call;
        DropRemoved();
    }

    void DropRemoved() => entries = Array.FindAll(entries, static entry => !entry.IsRemoved);

    public void Advance(long now)
    {
        float passed = MathF.Min(MaxFrameMilliseconds, now - last) + remainder;
        last = now;
        int steps = (int)(passed / StepMilliseconds);
        remainder = passed - steps * StepMilliseconds;
        for (int i = 0; i < steps; i++)
            Run();
    }

    void Run()
    {
        var all = entries;
        for (int i = all.Length - 1; i >= 0; i--)
        {
            var entry = all[i];
            if (entry.IsRemoved)
                continue;
            bool alive = entry.Owner.IsAlive();
            if (entry.Once || !alive)
            {
                entry.IsRemoved = true;
                DropRemoved();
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
