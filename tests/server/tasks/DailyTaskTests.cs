/*
 * Checks how awards for daily tasks are paid and how their points add up to a week score. xUnit
 * makes a new instance for each test, so each has its own server, player and clock. Claim sends a
 * client time that lies some days from the server's clock, which is how the tests reach other days
 * without moving it.
 */
namespace Pelvane.Tests;

public sealed class DailyTaskTests : IAsyncLifetime
{
    const int Claimed = 110101,
        Unknown = 110102,
        Points = 10;

    readonly TestServer server = new();
    Player player = null!;

    public async Task InitializeAsync()
    {
        // The server is already running, as the field initializer started it, but no request has
        // been made yet.
        File.WriteAllText(
            Path.Combine(server.Content, "config", "DailyTaskConfig.json"),
            """{"version":"1.0.3","data":{"1":{"itemtype":1,"isuse":1,"uniqueid":1,"points":10},"2":{"itemtype":2,"isuse":1,"uniqueid":101}}}"""
        );
        player = server.Player();
        await player.LogIn();
    }

    public Task DisposeAsync() => server.DisposeAsync().AsTask();

    Task<int> Claim(int task, double days) =>
        player.Code(
            "/v2/task/dailytask/getdailytaskaward",
            ("taskid", $"{task}"),
            ("clienttime", $"{server.Time.GetUtcNow().AddDays(days).ToUnixTimeSeconds()}")
        );

    async Task<int> WeekScore() => (int)(await player.Post("/v2/task/dailytask/dailytasklist"))["data"]!["weekscore"]!;

    [Fact]
    public async Task A_task_pays_once_for_each_of_the_last_sixty_days()
    {
        // The clock stands at noon, so 0.1 days later is 14:24 on the same day and counts as a
        // second claim.
        Assert.Equal((0, Claimed), (await Claim(1, days: 0), await Claim(1, days: 0.1)));
        Assert.Equal((Unknown, Unknown), (await Claim(1, days: 1), await Claim(101, days: 0)));
        // Today counts as one of the sixty, so 59 days back is the last day that pays.
        Assert.Equal((0, Unknown), (await Claim(1, days: -59), await Claim(1, days: -60)));
    }

    /// <summary>The clock stands on a Monday, so that yesterday began the week.</summary>
    [Fact]
    public async Task Points_count_for_the_week_in_which_the_task_was_done()
    {
        foreach (int day in (int[])[0, -1, -2])
            Assert.Equal(0, await Claim(1, day));
        // Day 0 is Monday and -1 is Sunday, both in this week; -2 is Saturday of the week before.
        // Five days on it is Saturday and the score still stands, and the next day starts a new
        // week at 0.
        Assert.Equal(2 * Points, await WeekScore());
        server.Time.Advance(TimeSpan.FromDays(5));
        Assert.Equal(2 * Points, await WeekScore());
        server.Time.Advance(TimeSpan.FromDays(1));
        Assert.Equal(0, await WeekScore());
    }
}
