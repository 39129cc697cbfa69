namespace Game.Common;

/// <summary>Notes in the log when the managed heap is above its limit, at most once in five seconds. It frees nothing.</summary>
public sealed class MemoryController : Component
{
    const float memoryLimitMB = 300,
        handleMemoryDisTime = 5;

    public bool canHanldeMemory;

    /// <summary>The source of the heap's size, which tests replace.</summary>
    [Runtime]
    public Func<long> AllocatedBytes { get; set; } = static () => GC.GetTotalMemory(forceFullCollection: false);

    protected override void OnUpdate()
    {
        if (canHanldeMemory && AllocatedBytes() / (double)(1 << 20) > memoryLimitMB)
            HandleMemoryExceed();
    }

    void HandleMemoryExceed()
    {
        canHanldeMemory = false;
        Log.Info("MemoryController.HandleMemoryExceed:");
        StartRoutine(WatchAgainLater());
    }

    IEnumerator WatchAgainLater()
    {
        yield return Wait.RealSeconds(handleMemoryDisTime);
        canHanldeMemory = true;
    }
}
