namespace Pelvane;

/// <summary>How much of the computer work beside the main thread may take.</summary>
public enum LoadingPriority
{
    /// <summary>One task at a time.</summary>
    Low,

    /// <summary>Two tasks at a time.</summary>
    BelowNormal,

    /// <summary>As many tasks as the thread pool runs.</summary>
    Normal,

    /// <summary>Each task starts at once, in a thread of its own.</summary>
    High,
}

static class LoadingPriorities
{
    public static TaskFactory CreateFactory(this LoadingPriority priority, TaskScheduler scheduler) =>
        priority switch
        {
            LoadingPriority.High => new(default, TaskCreationOptions.LongRunning, default, scheduler),
            LoadingPriority.Normal => new(scheduler),
            _ => new(new ConcurrentExclusiveSchedulerPair(scheduler, (int)priority + 1).ConcurrentScheduler),
        };
}
