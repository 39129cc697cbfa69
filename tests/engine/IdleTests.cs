/*
 * Checks Engine.IdleSeconds, which tells how long the main loop may sleep before its next frame; 0
 * means that a frame is due at once. The tests let the world run for half a second until it is
 * quiet, then add timers, routines, movement, input or work from another thread and see whether
 * the sleep gets shorter. Most of them compare with the longest sleep, measured while nothing is
 * going on.
 */
using System.Collections;

namespace Pelvane.Tests;

public class IdleTests
{
    sealed class Worker : Component;

    [Fact]
    public void The_loop_sleeps_until_the_next_timer_and_not_while_something_moves()
    {
        using var world = new TestWorld();
        var box = TestWorld.Box(TestWorld.Canvas(), "box", new(500, 500), new(100, 100));
        var worker = box.Add<Worker>();
        world.Run(.5f);
        float longest = Engine.IdleSeconds;
        Assert.True(longest > 0);

        Engine.Tweens.Call(.05f, static () => { });
        Assert.Equal(.05f, Engine.IdleSeconds, 4);
        worker.StartRoutine(Pause(.03f));
        // The nearest timer decides: the routine's .03 comes before the tween's .05.
        Assert.Equal(.03f, Engine.IdleSeconds, 4);
        world.Run(.1f);
        // Both timers have run out after .1 seconds, so nothing shortens the sleep any more.
        Assert.Equal(longest, Engine.IdleSeconds);

        var move = box.Transform.MoveTo(new(600, 500, 0), 1);
        Assert.Equal(0, Engine.IdleSeconds);
        move.Pause();
        // A paused move changes nothing from frame to frame and must not keep the loop awake.
        Assert.Equal(longest, Engine.IdleSeconds);
        box.Transform.Position = new(700, 500, 0);
        world.Frame();
        Assert.Equal(0, Engine.IdleSeconds); // More changes may follow.
    }

    [Fact]
    public void Timers_of_a_stopped_game_clock_wake_nobody()
    {
        using var world = new TestWorld();
        var worker = new SceneObject("w").Add<Worker>();
        world.Run(.5f);
        float longest = Engine.IdleSeconds;
        worker.StartRoutine(Pause(.03f));
        Engine.Clock.Scale = 0;
        world.Frame();
        // At scale 0 the routine's time does not pass, so its timer cannot become due however long
        // the loop sleeps.
        Assert.Equal(longest, Engine.IdleSeconds);
        Engine.Clock.Scale = 2;
        // The clock now runs twice as fast, so the .03 seconds that are left pass in .015 real
        // seconds.
        Assert.Equal(.015f, Engine.IdleSeconds, 4);
    }

    [Fact]
    public void What_has_happened_is_followed_up_soon_and_a_patient_watch_wakes_nobody()
    {
        using var world = new TestWorld();
        var worker = new SceneObject("w").Add<Worker>();
        world.Run(.5f);
        float longest = Engine.IdleSeconds;

        Engine.Input.Add(new(InputKind.FocusLost));
        world.Frame();
        Assert.True(Engine.IdleSeconds < longest / 2); // Components may react to it in their updates.
        world.Frame();
        Assert.Equal(longest, Engine.IdleSeconds);

        int passes = 0;
        worker.StartRoutine(Watch());
        world.Frame();
        Assert.Equal(longest, Engine.IdleSeconds);
        while (passes == 0)
            world.Frame();
        Assert.Equal(longest, Engine.IdleSeconds); // It has found nothing to do.

        IEnumerator Watch()
        {
            // With wakes: false the wait does not shorten the sleep; it is only looked at in
            // frames that run anyway, which the loop in the test supplies.
            yield return Wait.Seconds(.05f, wakes: false);
            passes++;
        }
    }

    [Fact]
    public void Work_from_another_thread_wakes_the_loop()
    {
        using var world = new TestWorld();
        int woken = 0;
        Engine.MainThread.WorkArrived += () => woken++;
        world.Run(.5f);
        var thread = new Thread(static () =>
        {
            Engine.MainThread.Run(static () => { });
            Engine.MainThread.Run(static () => { });
        });
        thread.Start();
        thread.Join();
        // Two pieces of work that arrive before a frame wake the loop once. Join has ended the
        // thread, so the count can no longer change.
        Assert.Equal(1, woken);
        // The work waits for a frame, and until one has run there is no sleep.
        Assert.Equal(0, Engine.IdleSeconds);
        world.Frame();
        Assert.True(Engine.IdleSeconds > 0);
    }

    static IEnumerator Pause(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }
}
