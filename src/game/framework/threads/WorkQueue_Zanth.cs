namespace Zanth.Common;

/// <summary>Work with a name for people who look into the queue.</summary>
public sealed class Task_Zanth(Action work, string taskName)
{
    public string TaskNameZanth { get; } = taskName;
    public readonly Action Work_Zanth = work;
}

/// <summary>Does one task a frame, the oldest first.</summary>
public sealed class WorkQueue_Zanth : MonoSingleton_Zanth<WorkQueue_Zanth>
{
    readonly Queue<Task_Zanth> mTaskQueue_Zanth = [];

    public void AddTask_Zanth(Task_Zanth task) => mTaskQueue_Zanth.Enqueue(task);

    public void AddTask_Zanth(Action work) => AddTask_Zanth(new Task_Zanth(work, "defaultTaskName"));

    public void Clear_Zanth() => mTaskQueue_Zanth.Clear();

    public void NextTask_Zanth()
    {
        if (mTaskQueue_Zanth.TryDequeue(out var task))
            task.Work_Zanth();
    }

    protected override void OnUpdate() => NextTask_Zanth();
}
