namespace Zanth.Common;

/// <summary>A queued action, with a name for debugging.</summary>
public sealed class Task_Zanth(Action work, string taskName)
{
    public string TaskNameZanth { get; } = taskName;
    public readonly Action Work_Zanth = work;
}

/// <summary>Runs one task in each frame, the oldest first, and none in the frame in which it was added.</summary>
public sealed class WorkQueue_Zanth : MonoSingleton_Zanth<WorkQueue_Zanth>, IWaitsForTime
{
    readonly Queue<(Task_Zanth Task, int AddedInFrame)> mTaskQueue_Zanth = [];

    /// <summary>Whether the tasks wait, so that they do not hold up something that the player is waiting for.</summary>
    public bool IsPaused { get; set; }

    public void AddTask_Zanth(Task_Zanth task) => mTaskQueue_Zanth.Enqueue((task, Engine.Clock.Frame));

    [Unused]
    public void AddTask_Zanth(Action work) => AddTask_Zanth(new Task_Zanth(work, "defaultTaskName"));

    [Unused]
    public void Clear_Zanth() => mTaskQueue_Zanth.Clear();

    public void NextTask_Zanth()
    {
        if (mTaskQueue_Zanth.TryPeek(out var oldest) && oldest.AddedInFrame < Engine.Clock.Frame)
            mTaskQueue_Zanth.Dequeue().Task.Work_Zanth();
    }

    float IWaitsForTime.SecondsUntilDue => IsPaused || mTaskQueue_Zanth.Count == 0 ? float.PositiveInfinity : 0;

    protected override void OnUpdate()
    {
        if (!IsPaused)
            NextTask_Zanth();
    }
}
