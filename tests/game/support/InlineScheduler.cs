namespace Pelvane.Tests;

/// <summary>Runs a task at once on the calling thread, so that the frame in which it ends does not depend on the machine's load.</summary>
sealed class InlineScheduler : TaskScheduler
{
    protected override void QueueTask(Task task) => TryExecuteTask(task);

    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => TryExecuteTask(task);

    protected override IEnumerable<Task> GetScheduledTasks() => [];
}
