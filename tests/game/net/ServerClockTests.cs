/*
 * Checks the clock that follows the server's time: when it announces a new day or week, how long
 * days and weeks last, and when it asks the server. Tests set the time with RefreshServerTime and
 * let the game's manual time run, since changes of date are noticed only while frames pass. The
 * later tests use a fake network instead and count requests or sync events.
 */
namespace Pelvane.Tests;

public class ServerClockTests
{
    /// <summary>
    /// The added Z makes the text UTC. Without it the result would depend on the time zone of the
    /// machine.
    /// </summary>
    static long Unix(string utc) => DateTimeOffset.Parse(utc + "Z").ToUnixTimeSeconds();

    /// <summary>
    /// Weeks begin on Sunday, and a new week is told instead of a new day, not along with it. Only
    /// the dates are compared: one second across midnight is enough, nearly 24 hours within one
    /// date are not, and an earlier date counts as a new one.
    /// </summary>
    [Theory]
    [InlineData(null, "2026-01-05 12:00", "week")] // the first run
    [InlineData("2026-01-06 23:59:59", "2026-01-07 00:00", "day")]
    [InlineData("2026-01-06 00:00", "2026-01-06 23:59:50", "")]
    [InlineData("2026-01-10 23:59:59", "2026-01-11 00:00", "week")] // Saturday, Sunday
    [InlineData("2025-12-31 23:59:59", "2026-01-01 00:00", "day")] // a turn of the year in mid-week
    [InlineData("2022-12-31 23:59:59", "2023-01-01 00:00", "week")] // and one on a Sunday
    [InlineData("2026-03-31 12:00", "2026-04-01 12:00", "day")]
    [InlineData("2026-01-06 12:00", "2026-01-13 12:00", "week")] // the same weekday
    [InlineData("2025-01-07 12:00", "2026-01-07 12:00", "week")]
    [InlineData("2026-01-07 12:00", "2026-01-06 12:00", "day")] // set back
    public void A_new_day_or_week_is_told_once(string? before, string now, string told)
    {
        using var game = new GameWorld();
        if (before != null)
        {
            ServerTimeManager.Instance.RefreshServerTime(Unix(before));
            // Must follow the refresh, as it records the date the clock shows. The record has to
            // outlast the restart for the comparison to work.
            ServerTimeManager.Instance.UpdateLastCheckedDate();
            game.Restart();
        }
        var (days, weeks) = (NetWorld.Heard<ServerTimeNewDayEvent>(), NetWorld.Heard<ServerTimeNewWeekEvent>());
        ServerTimeManager.Instance.RefreshServerTime(Unix(now));
        game.Run(5);
        // Joins all events heard, so a repeated or additional one would show up as "day day" or
        // "day week".
        Assert.Equal(told, string.Join(' ', days.Select(static _ => "day").Concat(weeks.Select(static _ => "week"))));
    }

    [Fact]
    public void A_day_begins_once_when_responses_are_under_way_at_midnight()
    {
        using var game = new GameWorld();
        var clock = ServerTimeManager.Instance;
        clock.RefreshServerTime(Unix("2026-01-06 23:59:50"));
        clock.UpdateLastCheckedDate();
        var days = NetWorld.Heard<ServerTimeNewDayEvent>();
        // Passes midnight and reaches 00:00:05, which tells the new day for the first time.
        game.Run(15);
        // Both answers carry times before midnight, and three more seconds reach it again
        // (23:59:57 + 3 s = 00:00:00). The day already told must not be told a second time.
        foreach (string late in (string[])["2026-01-06 23:59:57", "2026-01-06 23:59:59"])
        {
            clock.RefreshServerTime(Unix(late));
            game.Run(3);
        }
        Assert.Single(days);
    }

    [Fact]
    public void Sleep_counts_and_the_machines_clock_does_not()
    {
        using var game = new GameWorld();
        var clock = ServerTimeManager.Instance;
        clock.RefreshServerTime(Unix("2026-01-06 23:00"));
        game.Run(1);
        var days = NetWorld.Heard<ServerTimeNewDayEvent>();
        // Setting the machine's clock back three years must leave the server time alone.
        game.Time.UtcNow = game.Time.UtcNow.AddYears(-3);
        game.Run(2);
        Assert.Empty(days);
        // Eight hours pass without a frame, as in sleep. With the 1 + 2 + 2 seconds that were run,
        // 23:00:00 becomes 07:00:05 on the next day.
        game.Time.Pass(8 * 3600);
        game.Run(2);
        Assert.Single(days);
        Assert.Equal(Unix("2026-01-07 07:00:05"), clock.GetCurrentServerUnixTime());
    }

    /// <summary>
    /// From noon the rest ends at 23:59:59. With 9:59 minutes or nothing left of the day it lasts
    /// 30 minutes instead, and so reaches into the next day.
    /// </summary>
    [Theory]
    [InlineData("2026-01-06 12:00:00", "11:59:59")]
    [InlineData("2026-01-06 23:50:00", "00:30:00")]
    [InlineData("2026-01-06 23:59:59", "00:30:00")]
    public void Finished_tasks_rest_until_the_end_of_their_own_day(string now, string rest)
    {
        using var game = new GameWorld();
        ServerTimeManager.Instance.RefreshServerTime(Unix(now));
        GameDailyTaskController.Instance.BeginTimeMaskCountDownTime();
        Assert.Equal(Unix(now) + TimeSpan.Parse(rest).TotalSeconds, ActivityQuery.Instance.GetDTIntervalCountdownEndTime());
    }

    /// <summary>
    /// At 23:59:59 itself the remainder is a full day, not zero, and on Saturday a full week. From
    /// Tuesday the 6th at 23:59:58 it is four days and one second to Saturday's 23:59:59.
    /// </summary>
    [Theory]
    [InlineData("2026-01-06 23:59:58", "00:00:01", "4.00:00:01")]
    [InlineData("2026-01-06 23:59:59", "1.00:00:00", "4.00:00:00")]
    [InlineData("2026-01-10 23:59:59", "1.00:00:00", "7.00:00:00")] // a Saturday
    [InlineData("2026-01-11 12:00:00", "11:59:59", "6.11:59:59")]
    public void Days_and_weeks_end_a_second_before_midnight(string now, string day, string week)
    {
        using var game = new GameWorld();
        ServerTimeManager.Instance.RefreshServerTime(Unix(now));
        Assert.Equal(TimeSpan.Parse(day), ServerTimeManager.Instance.GetRemainingTimeToMidnightUTC());
        Assert.Equal(TimeSpan.Parse(week), ServerTimeManager.Instance.GetRemainingTimeToSaturdayMidnightUTC());
    }

    /// <summary>The login waits for this request, also when another one has found the server first.</summary>
    [Fact]
    public void The_first_request_for_the_time_is_not_put_off_by_other_responses()
    {
        var answer = FakeNetwork.Reply("""{"code":0,"servertime":1767700000}"""u8.ToArray());
        bool isServerUp = false;
        var network = new FakeNetwork(_ => isServerUp ? answer : throw new HttpRequestException("refused"));
        using var world = new NetWorld(network: network);
        var synced = CardGame.Listen<ServerTimeSyncedEvent>();
        // Reading Instance creates the manager, which then sends its request by itself; the
        // attempts in the next five seconds are refused.
        _ = ServerTimeManager.Instance;
        world.Run(5);
        isServerUp = true;
        for (int i = 0; i < 3; i++)
        {
            // Stands for other responses that bring the time, in step with the five seconds run
            // each round. They must not keep pushing back the manager's own request, whose success
            // raises the one event expected.
            ServerTimeManager.Instance.RefreshServerTime(1767700000 + i * 5);
            world.Run(5);
        }
        Assert.Single(synced);
    }

    [Fact]
    public void The_time_is_asked_for_every_five_minutes_and_sooner_after_a_failure()
    {
        string reply = """{"code":0,"servertime":1767700000}""";
        // The handler reads the variable at each request, so the change below affects only later
        // answers.
        var network = new FakeNetwork(_ => FakeNetwork.Reply(System.Text.Encoding.UTF8.GetBytes(reply)));
        using var world = new NetWorld(network: network);
        _ = ServerTimeManager.Instance;
        world.Run(2);
        Assert.Equal(1, Asked());
        world.Run(299);
        Assert.Equal(1, Asked());
        reply = """{"code":101}""";
        // Second 306 is past the five minutes, so the second request goes out and gets an error.
        // The third follows within 12 seconds instead of another 300.
        world.Run(5);
        Assert.Equal(2, Asked());
        world.Run(12);
        Assert.Equal(3, Asked());

        int Asked() => network.Requests.Count(static request => request.RequestUri!.AbsolutePath == "/v2/servertime");
    }

    [Theory]
    [InlineData("""{"code":0,"servertime":1767614400}""", true)]
    [InlineData("""{"code":0,"data":{"servertime":1767614400}}""", true)]
    [InlineData("""{"code":0,"servertime":1767614400000}""", false)] // milliseconds
    public void The_time_is_taken_from_envelope_or_data_if_it_is_a_possible_one(string reply, bool isTaken)
    {
        // The time may stand beside the code or inside data. Milliseconds read as seconds would
        // mean a date tens of thousands of years ahead, so that value is refused and the clock
        // stays without a valid time.
        using var world = new NetWorld(network: new FakeNetwork(_ => FakeNetwork.Reply(System.Text.Encoding.UTF8.GetBytes(reply))));
        ServerTimeManager.Instance.SyncServerTime();
        world.Run(3);
        Assert.Equal(isTaken, ServerTimeManager.Instance.IsHaveValidServerTime());
    }
}
