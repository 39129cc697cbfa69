namespace Pelvane.Tests;

/// <summary>Holds all tasks back, as a busy computer does, until the test runs them.</summary>
sealed class HeldScheduler : TaskScheduler
{
    readonly Queue<Task> held = new();

    public void Run()
    {
        while (held.TryDequeue(out var task))
            TryExecuteTask(task);
    }

    protected override void QueueTask(Task task) => held.Enqueue(task);

    protected override bool TryExecuteTaskInline(Task task, bool wasQueued) => false;

    protected override IEnumerable<Task> GetScheduledTasks() => held;
}
