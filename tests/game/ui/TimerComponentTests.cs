/*
 * Tests the countdown of TimerComponent: what it shows each second, that it ends once, that its
 * end can start another, and that time counts while the window is hidden. Each test takes a timer
 * from the Timer helper inside a GameWorld and moves the game's time itself, so nothing waits for
 * a real clock.
 */
namespace Pelvane.Tests;

public class TimerComponentTests
{
    static TimerComponent Timer()
    {
        var timer = new SceneObject("timer", null, flat: true).Add<TimerComponent>();
        timer.timeText = timer.Object.Add<Text>();
        return timer;
    }

    [Fact]
    public void It_shows_each_second_and_ends_once()
    {
        using var game = new GameWorld();
        var (timer, shown, ends) = (Timer(), new List<string>(), 0);
        timer.InitTimerComponent(3, () => ends++, () => shown.Add(timer.timeText.Value), s => $"{s} s");
        game.Run(6);
        // Three seconds give four texts, because the start and the zero are both shown. The run
        // lasts twice as long to catch a second end or a text below zero.
        Assert.Equal(["3 s", "2 s", "1 s", "0 s"], shown);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void The_end_may_start_the_next_countdown()
    {
        using var game = new GameWorld();
        var (timer, rounds) = (Timer(), 0);
        void Next()
        {
            // The callback starts the next countdown while the last one is still ending, and that
            // ending must not stop the new one. The third end starts nothing.
            if (++rounds < 3)
                timer.InitTimerComponent(2, Next);
        }
        timer.InitTimerComponent(2, Next);
        game.Run(10);
        Assert.Equal(3, rounds);
    }

    [Fact]
    public void Time_asleep_counts()
    {
        using var game = new GameWorld();
        var (timer, ended) = (Timer(), false);
        timer.InitTimerComponent(6, () => ended = true);
        game.Run(.5f);
        Engine.Input.Add(new(InputKind.Hidden));
        game.Frame();
        // Time passes without frames here, so the timer has to catch up once the window is shown:
        // 0.5 s and 10 s are more than its 6.
        game.Time.Pass(10);
        Engine.Input.Add(new(InputKind.Shown));
        game.Frame();
        Assert.True(ended);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_hour_minimised_takes_an_hour_off_whether_it_is_active_or_not(bool isActive)
    {
        using var game = new GameWorld();
        var timer = Timer();
        timer.InitTimerComponent(7200, overrideFormat: static seconds => $"{seconds}");
        timer.Object.SetActive(isActive);
        game.Run(2.5f);
        Engine.Input.Add(new(InputKind.Hidden));
        game.Frame();
        game.Time.Pass(3600);
        Engine.Input.Add(new(InputKind.Shown));
        game.Run(3);
        // 7200 less 3600 hidden and 5.5 running leaves about 3594.5, which is shown rounded up.
        Assert.Equal("3595", timer.timeText.Value);
    }
}
