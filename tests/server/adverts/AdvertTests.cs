/*
 * Tests when the server lets a game show an advert. MayShow asks for one kind at one place and
 * returns the decision, while Report tells the server what happened to an advert. Both change what
 * later questions get: an allowed interstitial holds back the next, and reported rewards use up a
 * daily limit. Tests move server.Time to pass the waiting times.
 */
using Pelvane.Server;

namespace Pelvane.Tests;

public class AdvertTests
{
    const int Rewarded = 1,
        Interstitial = 2,
        Banner = 4;

    static async Task<Player> LogIn(TestServer server, string device = "device")
    {
        var player = server.Player(device);
        await player.LogIn();
        return player;
    }

    /// <param name="level">The level that the player is at, counted from 1.</param>
    static async Task<bool> MayShow(Player player, int kind, int place, int level = 40, int games = 2, int trucks = 1, int coupons = 0)
    {
        // The level is sent in two parts that add up to one less than it: level 15 goes out as
        // level 11 and blocklevel 3.
        var reply = await player.Post(
            "/v2/client/getadshowv2/",
            ("adtype", $"{kind}"),
            ("adstage", $"{place}"),
            ("level", $"{level - 4}"),
            ("blocklevel", "3"),
            ("isfirstdeal", $"{games}"),
            ("hadwrench", "2000"),
            ("trucknum", $"{trucks}"),
            ("hadaditem", $"{coupons}")
        );
        var answer = reply["data"]!["adshow"]!;
        Assert.Equal((kind, place), ((int)answer["adtype"]!, (int)answer["adstage"]!));
        Assert.Equal(place == 220 ? 2 : 1, (int)answer["rewardmultiple"]!);
        return (bool)answer["canShow"]!;
    }

    static Task Report(Player player, int step, int kind, int place) =>
        player.Post("/adshow/report", ("type", $"{step}"), ("adtype", $"{kind}"), ("adlocation", $"{place}"));

    [Fact]
    public async Task Beginners_and_the_first_game_of_a_session_are_spared()
    {
        await using var server = new TestServer();
        var player = await LogIn(server);
        Assert.True(await MayShow(player, Rewarded, 220, level: 4));
        // The other values are left at their defaults, so the level alone decides: 14 is refused
        // here and 15 allowed below.
        Assert.False(await MayShow(player, Banner, 216, level: 14));
        Assert.False(await MayShow(player, Interstitial, 204, level: 14));
        Assert.False(await MayShow(player, Interstitial, 204, games: 0)); // A resumed game was dealt in an earlier session.
        Assert.False(await MayShow(player, Interstitial, 204, games: 1));
        // At this place the trucks count too: five are too few, and six are enough even at level
        // 15.
        Assert.False(await MayShow(player, Interstitial, 225, trucks: 5));
        Assert.True(await MayShow(player, Banner, 216, level: 15));
        Assert.True(await MayShow(player, Interstitial, 225, level: 15, trucks: 6));
    }

    [Fact]
    public async Task Five_minutes_pass_between_the_end_of_one_interstitial_and_the_next()
    {
        await using var server = new TestServer();
        var player = await LogIn(server);
        Assert.True(await MayShow(player, Interstitial, 201));
        // The permission alone starts the pause, before any report and also for another place.
        // Another player is not held back.
        Assert.False(await MayShow(player, Interstitial, 204));
        Assert.True(await MayShow(await LogIn(server, "other"), Interstitial, 204));
        server.Time.Advance(TimeSpan.FromSeconds(20));
        // This report starts the five minutes anew. The refusal 299 seconds later comes 319
        // seconds after the permission, so the time must run from the report, and it has to
        // survive the restart.
        await Report(player, step: 7, Interstitial, 201);
        await server.Restart();
        server.Time.Advance(TimeSpan.FromSeconds(299));
        Assert.False(await MayShow(player, Interstitial, 226));
        server.Time.Advance(TimeSpan.FromSeconds(1));
        Assert.True(await MayShow(player, Interstitial, 226));
    }

    [Fact]
    public async Task Paid_rewards_use_up_the_days_limit_of_their_own_location()
    {
        await using var server = new TestServer(adverts: new() { RewardedPerDay = 2 });
        var player = await LogIn(server);
        // Only step 8 uses up the limit of two. After one step 8 and one step 7 there is room for
        // another, and the next step 8 fills it.
        await Report(player, step: 8, Rewarded, 214);
        await Report(player, step: 7, Rewarded, 214);
        Assert.True(await MayShow(player, Rewarded, 214));
        await Report(player, step: 8, Rewarded, 214);
        Assert.False(await MayShow(player, Rewarded, 214));
        // A coupon lets the player pass the limit.
        Assert.True(await MayShow(player, Rewarded, 214, coupons: 1));
        Assert.True(await MayShow(player, Rewarded, 221));
        server.Time.Advance(TimeSpan.FromDays(1));
        // One reward on the new day still leaves one of two, so yesterday's no longer count.
        await Report(player, step: 8, Rewarded, 214);
        Assert.True(await MayShow(player, Rewarded, 214));
    }

    [Fact]
    public async Task One_setting_leaves_only_the_rewarded_adverts_also_for_a_game_that_decides_by_itself()
    {
        await using var server = new TestServer(adverts: new AdvertRules { IsRewardedOnly = true });
        var player = await LogIn(server);
        Assert.False(await MayShow(player, Banner, 216));
        Assert.False(await MayShow(player, Interstitial, 204));
        Assert.True(await MayShow(player, Rewarded, 214));
        var config = await player.Get("/clientconfig");
        // No player can play this many deals, so a game that goes by this number never leaves the
        // free period.
        Assert.Equal(int.MaxValue, (int)config["data"]!["adstrategy"]!["freeDealsForNewUser"]!);
    }
}
