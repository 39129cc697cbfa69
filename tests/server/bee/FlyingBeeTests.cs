/*
 * Counts down the five daily flights: getlittlebee only tells what is left, while littlebeeshow
 * uses one up.
 */
namespace Pelvane.Tests;

public class FlyingBeeTests
{
    [Fact]
    public async Task TheDailyFlightsRunOutAndReturnTomorrow()
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        async Task<int> Left(string path) => (int)(await player.Post(path))["data"]!["dailycount"]!;

        Assert.Equal(5, await Left("/v2/client/getlittlebee"));
        for (int left = 4; left >= 0; left--)
            Assert.Equal(left, await Left("/v2/client/littlebeeshow"));
        Assert.Equal(0, await Left("/v2/client/littlebeeshow"));
        // Twelve hours reach the next day here, so the count follows the calendar and not a full
        // 24 hours.
        server.Time.Advance(TimeSpan.FromHours(12));
        Assert.Equal(5, await Left("/v2/client/getlittlebee"));
        Assert.Equal(4, await Left("/v2/client/littlebeeshow"));
    }
}
