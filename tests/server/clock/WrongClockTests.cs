/*
 * Moves the server's clock forwards and backwards and checks that money, gifts, flights and
 * adverts are neither paid nor offered twice. Move shifts the clock by whole days through the
 * developer command, and shifts add up, so 30 and then -30 lead back to the first day. Purse reads
 * the balance, which starts at 100 and grows by 0.5 for a new day.
 */
using Pelvane.Server;

namespace Pelvane.Tests;

/// <summary>Two systems on one computer often disagree about the time, and a player can set it.</summary>
public class WrongClockTests
{
    const int Days = Clock.SecondsPerDay;

    static async Task<Player> LogIn(TestServer server)
    {
        var player = server.Player();
        await player.LogIn();
        return player;
    }

    static Task Move(TestServer server, int days) => server.Command("clock", ("seconds", $"{days * Days}"));

    static async Task<decimal> Purse(Player player) => (decimal)(await player.Post("/store/purse"))["data"]!["balance"]!;

    [Theory]
    [InlineData(-2000, 2000)]
    [InlineData(365, -365)]
    public async Task A_wrong_clock_at_the_first_start_neither_gives_nor_takes_money(int wrongBy, int correction)
    {
        await using var server = new TestServer();
        await Move(server, wrongBy);
        var player = await LogIn(server);
        Assert.Equal(100, await Purse(player));
        // Whether the correction leaps 2000 days ahead or 365 back, it counts as one new day and
        // pays 0.5 once.
        await Move(server, correction);
        await player.LogIn();
        Assert.Equal(100.5m, await Purse(player));
    }

    [Fact]
    public async Task Each_day_pays_once_however_often_it_comes()
    {
        await using var server = new TestServer();
        var player = await LogIn(server);
        // The first step reaches a new day and pays. The other three return to days already seen,
        // so the balance stays at 100.5.
        foreach (int days in (int[])[1, -1, 1, -1])
        {
            await Move(server, days);
            Assert.Equal(100.5m, await Purse(player));
        }
    }

    [Fact]
    public async Task A_clock_that_is_set_back_offers_nothing_again()
    {
        await using var server = new TestServer();
        var player = await LogIn(server);
        await Play();
        await Move(server, 30);
        await Play();
        await Move(server, -30);

        // What was used up on the first day must still be known after play on a later one: one
        // gift is taken, one of five flights is gone, and the advert has had its three showings.
        Assert.Equal(1, (int)(await player.Post("/v2/endless/baseinfo"))["data"]!["showindex"]!);
        Assert.Equal(4, (int)(await player.Post("/v2/client/getlittlebee"))["data"]!["dailycount"]!);
        var advert = await player.Post("/v2/client/getadshowv2/", ("adtype", "1"), ("adstage", "221"), ("hadaditem", "0"));
        Assert.False((bool)advert["data"]!["adshow"]!["canShow"]!);

        async Task Play()
        {
            // The period is asked anew each time, as it can differ after the clock has moved.
            int period = (int)(await player.Post("/v2/endless/giftlist"))["data"]!["period"]!;
            Assert.Equal(0, await player.Code("/v2/endless/getrewardv2", ("period", $"{period}"), ("showindex", "0")));
            await player.Post("/v2/client/littlebeeshow");
            for (int i = 0; i < 3; i++)
                await player.Post("/adshow/report", ("type", "8"), ("adtype", "1"), ("adlocation", "221"));
        }
    }
}
