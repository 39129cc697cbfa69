/*
 * Tests two ways of putting work off to a later frame. UpdateExecutor takes actions from any
 * thread and runs all those waiting in the next frame, while WorkQueue_Zanth starts one task per
 * frame. In both, an action that throws does not hold up those behind it.
 */
namespace Pelvane.Tests;

public class HandOverTests
{
    [Fact]
    public void Work_of_other_threads_runs_in_order_in_the_next_frame_and_errors_stop_nothing()
    {
        using var game = new GameWorld();
        var lines = new List<string>();
        void Keep(LogLine line) => lines.Add(line.Text);
        Log.Written += Keep;
        var done = new List<string>();
        var other = new Thread(() =>
        {
            done.Add($"main {ThreadTool.IsMainThread}");
            UpdateExecutor.ExecuteInUpdate(() =>
            {
                done.Add($"main {ThreadTool.IsMainThread}");
                // Queued while the queue is being worked off, so it runs one frame later and is
                // missing from the first comparison.
                UpdateExecutor.ExecuteInUpdate(() => done.Add("later"));
            });
            UpdateExecutor.ExecuteInUpdate(() => throw new InvalidOperationException("oops"));
            UpdateExecutor.ExecuteInUpdate(() => done.Add("last"));
        });
        other.Start();
        // Waiting for the thread makes sure everything is queued before the frame, and that the
        // two threads never write to done at the same time.
        other.Join();
        game.Frame();
        Log.Written -= Keep;
        Assert.Equal(["main False", "main True", "last"], done);
        Assert.StartsWith("UpdateExecutor action call error: msg = oops", Assert.Single(lines));
        game.Frame();
        Assert.Equal("later", done[^1]);
    }

    [Fact]
    public void Queued_tasks_start_one_a_frame_and_a_failing_one_is_gone()
    {
        using var game = new GameWorld();
        var done = new List<int>();
        var queue = WorkQueue_Zanth.InstanceZanth;
        queue.AddTask_Zanth(() => done.Add(1));
        queue.AddTask_Zanth(() => throw new InvalidOperationException("oops"));
        queue.AddTask_Zanth(new Task_Zanth(() => done.Add(3), "three"));
        queue.AddTask_Zanth(() => done.Add(4));
        game.Frame();
        Assert.Equal([1], done);
        // The first of these two frames goes to the failing task and the second to three, so 4 is
        // still waiting when the queue is cleared.
        game.Frame(2);
        Assert.Equal([1, 3], done);
        queue.Clear_Zanth();
        game.Frame(2);
        Assert.Equal([1, 3], done);
    }

    [Fact]
    public void A_task_added_early_in_a_frame_waits_for_the_next()
    {
        using var game = new GameWorld();
        var queue = WorkQueue_Zanth.InstanceZanth;
        bool done = false;
        // Escape raises Back early in the frame, before the queue has its turn. The task must
        // still not run in that same frame.
        Engine.Input.Back += () => queue.AddTask_Zanth(() => done = true);
        Engine.Input.Add(new(InputKind.KeyDown, Key: new(Key.Escape)));
        game.Frame();
        Assert.False(done);
        game.Frame();
        Assert.True(done);
    }
}
