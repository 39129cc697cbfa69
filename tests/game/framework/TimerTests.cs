/*
 * Checks the timer manager against a game whose time the tests move by hand. Run plays frames for
 * a stretch of time, Time.Pass lets time go by without a frame, and Frame then lets the manager
 * catch up. Timers belong to an owner, here mostly the test itself, and can end by count, by
 * removal or with that owner.
 */
namespace Pelvane.Tests;

public class TimerTests
{
    /// <summary>
    /// Asked for at each use, so that a test gets the manager after its own GameWorld is up.
    /// </summary>
    static TimerManager Timers => TimerManager.InstanceZanth;

    [Fact]
    public void One_shot_fires_once_and_is_gone_before_its_callback()
    {
        using var game = new GameWorld();
        var seen = new List<object?>();
        // Declared first because the callback captures it; by the time it fires, SetTimeout has
        // filled it in.
        int id = 0;
        id = Timers.SetTimeout(args => seen.AddRange([args[0], Timers.Remove(id)]), this, 500, ["a"]);
        game.Run(.48f);
        Assert.Empty(seen);
        game.Run(5);
        Assert.Equal(["a", false], seen);
    }

    [Fact]
    public void Missed_periods_count_are_not_made_up_for_and_keep_the_beat()
    {
        using var game = new GameWorld();
        var at = new List<double>();
        double start = game.Time.Seconds;
        Timers.Add(_ => at.Add(Math.Round(game.Time.Seconds - start, 1)), this, 1000, 7);
        // The calls due at 1 to 5 seconds become one at 5.5 but use up five of the seven. The last
        // two come at 6 and 7, on the old beat.
        game.Time.Pass(5.5);
        game.Run(5);
        Assert.Equal([5.5, 6, 7], at);
    }

    [Fact]
    public void A_clock_set_back_or_a_sleeping_machine_stops_no_timer()
    {
        using var game = new GameWorld();
        int fired = 0;
        Timers.SetTimeout(_ => fired++, this, 400);
        // Only the calendar clock goes back; the timer must measure elapsed time, or it would wait
        // two more hours.
        game.Time.UtcNow -= TimeSpan.FromHours(2);
        game.Run(.5f);
        Assert.Equal(1, fired);
        Timers.SetTimeout(_ => fired++, this, 3_600_000);
        game.Time.Pass(3600);
        game.Frame();
        Assert.Equal(2, fired);
    }

    [Fact]
    public void Immediate_counts_as_the_first_call_and_no_delay_never_fires()
    {
        using var game = new GameWorld();
        int once = 0,
            thrice = 0,
            never = 0;
        // The immediate call uses up the count, so this timer is finished before Add returns, and
        // the next has two calls left.
        Timers.Add(_ => once++, this, 100, 1, immediate: true);
        Timers.Add(_ => thrice++, this, 100, 3, immediate: true);
        Timers.Add(_ => never++, this, 0, 3);
        Assert.Equal((1, 1), (once, thrice));
        game.Run(2);
        Assert.Equal((1, 3, 0), (once, thrice, never));
    }

    [Fact]
    public void A_timer_ends_with_its_owner_and_an_error_in_one_stops_no_other()
    {
        using var game = new GameWorld();
        int fired = 0;
        var owner = new SceneObject("owner");
        Timers.Add(_ => fired++, owner, 100, 9);
        Timers.Add(_ => throw new InvalidOperationException("oops"), this, 100);
        // In .25 seconds a 100 ms timer is due twice. The throwing one has the default count and
        // fires once, hence one error.
        game.Run(.25f);
        Assert.Equal((2, 1), (fired, game.Errors));
        owner.Destroy();
        game.Run(1);
        Assert.Equal(2, fired);
    }

    [Fact]
    public void Callbacks_may_take_away_any_timer()
    {
        using var game = new GameWorld();
        var fired = new List<string>();
        CommonCallBackN tick = _ => fired.Add("tick");
        Timers.Add(tick, this, 100, 9);
        Assert.True(Timers.RemoveByCallBack("another owner", tick)); // yes, but it stays
        // Both timers are due at 100 ms and the newer one runs first, so its removeAll must stop
        // tick within the same round. The timer it then adds must survive and wait its own 100 ms.
        Timers.Add(
            _ =>
            {
                fired.Add("last");
                Timers.removeAll();
                Timers.Add(_ => fired.Add("new"), this, 100);
            },
            this,
            100
        );
        game.Run(.15f);
        Assert.Equal(["last"], fired);
        game.Run(1);
        Assert.Equal(["last", "new"], fired);

        Timers.Add(tick, this, 100, 9);
        Assert.True(Timers.RemoveByObject(this));
        game.Run(1);
        Assert.Equal(2, fired.Count);
    }

    [Fact]
    public void Fixed_steps_keep_their_rate_and_a_long_frame_counts_little()
    {
        using var game = new GameWorld();
        int steps = 0,
            once = 0;
        int id = Timers.RegistObjUpdate(_ => steps++, this);
        Timers.RegistObjUpdate(_ => once++, this, frame: 1);
        game.Frame();
        Assert.Equal((5, 1), (steps, once)); // the first frame after its making
        // Thirty frames bring about 60 steps on top of the first 5, so two a frame.
        for (int i = 0; i < 30; i++)
        {
            game.Time.Pass(1 / 60.0);
            game.Frame();
        }
        Assert.InRange(steps, 64, 66);
        steps = 0;
        // A whole minute in one frame may bring only 5 or 6 steps, not thousands.
        game.Time.Pass(60);
        game.Frame();
        Assert.InRange(steps, 5, 6);
        Timers.DeleteObjUpdate(id);
        steps = 0;
        game.Frame(5);
        Assert.Equal(0, steps);
    }

    [Fact]
    public void Calls_after_frames_and_seconds_of_the_game()
    {
        using var game = new GameWorld();
        var called = new List<string>();
        // A delay of zero frames runs the action before the call returns.
        TimerManager.DelayedFrameCall(0, () => called.Add("now"));
        Assert.Equal(["now"], called);
        TimerManager.DelayedFrameCall(2, () => called.Add("2 frames"));
        TimerManager.DelayedCall(.1f, () => called.Add("seconds"));
        game.Frame();
        Assert.Single(called);
        game.Frame();
        Assert.Equal("2 frames", called[^1]);
        // DelayedCall counts scaled time, so a second at scale 0 brings it no nearer.
        Engine.Clock.Scale = 0;
        game.Run(1);
        Assert.Equal(2, called.Count);
        Engine.Clock.Scale = 1;
        game.Run(.2f);
        Assert.Equal("seconds", called[^1]);
    }
}
