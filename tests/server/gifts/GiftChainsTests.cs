/*
 * Checks the endless gift chain: its nodes are claimed one after the other, a paid node needs an
 * order, and late claims are honoured for a while. The tests read the period, the nodes and the
 * end time from giftlist, then claim by period and index. Those about lateness move the server's
 * clock past the end of the period before they claim.
 */
using System.Text.Json.Nodes;
using Zanth.Common;

namespace Pelvane.Tests;

public class GiftChainsTests
{
    /// <summary>
    /// The answer to claims and to orders alike when the node isn't the one whose turn it is.
    /// </summary>
    const int NotNext = 100303;

    static Task<int> Claim(Player player, int period, int index) =>
        player.Code("/v2/endless/getrewardv2", ("period", $"{period}"), ("showindex", $"{index}"));

    static Task<int> Order(Player player, string product, string extdata) =>
        player.Code("/v2/pay/google/order", ("productid", product), ("sceneid", "200"), ("extdata", extdata));

    [Fact]
    public async Task Nodes_go_in_order_and_a_paid_one_only_for_its_paid_order()
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        var chain = (await player.Post("/v2/endless/giftlist"))["data"]!;
        int period = (int)chain["period"]!;
        var gifts = chain["giftlist"]!.AsArray().ToList();
        // A node's place in the list is also its showindex, so the found index serves for the
        // claims and for extdata.
        int paid = gifts.FindIndex(static gift => (int)gift!["buytype"]! == 3);
        string product = (string)gifts[paid]!["productid"]!;
        string extdata = new JsonObject { ["period"] = period, ["index"] = paid }.ToJsonString();

        // The nodes before the paid one are still unclaimed, so even a well-formed order for it is
        // refused.
        Assert.Equal(NotNext, await Order(player, product, extdata));
        // Index 0 of the current period is due, so each pair misses in one way: a node too far, a
        // negative index, the period before or after, a negative period.
        foreach (var (wrongPeriod, wrongIndex) in new[] { (period, 1), (period, -1), (period - 1, 0), (period + 1, 0), (-1, 0) })
            Assert.Equal(NotNext, await Claim(player, wrongPeriod, wrongIndex));
        for (int index = 0; index < paid; index++)
        {
            Assert.Equal(0, await Claim(player, period, index));
            // Claiming moves the chain on, so the same index is no longer next.
            Assert.Equal(NotNext, await Claim(player, period, index));
        }

        // Now the paid node is next, but the product has to be the one that this node sells.
        Assert.Equal(NotNext, await Order(player, ProductId.CAEGO_TREASURE_4, extdata));
        Assert.Equal(103, await Order(player, product, "no JSON"));
        Assert.Equal(0, await Order(player, product, extdata));
        // A paid node can't be had through the free claim, not even once its order exists.
        Assert.Equal(NotNext, await Claim(player, period, paid));
    }

    [Theory]
    [InlineData(119, 0)]
    [InlineData(121, NotNext)]
    public async Task A_gift_whose_advert_ran_at_the_end_of_the_period_is_still_given(int secondsLate, int code)
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        var chain = (await player.Post("/v2/endless/giftlist"))["data"]!;
        int period = (int)chain["period"]!;
        long left = (long)chain["timedate"]!["thisend"]! - (long)chain["timedate"]!["curtime"]!;
        // The clock lands 119 or 121 seconds after the end, either side of a grace of two minutes.
        server.Time.Advance(TimeSpan.FromSeconds(left + secondsLate));
        Assert.Equal(code, await Claim(player, period, 0));
        // The next period's chain starts at 0 whether or not the late claim was accepted.
        Assert.Equal(0, await Claim(player, period + 1, 0));
    }

    /// <summary>
    /// Up to 55 days late the gift is still given, at 70 days no more, so the limit lies between
    /// them.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(55, 0)]
    [InlineData(70, NotNext)]
    public async Task A_gift_that_was_paid_for_without_a_connection_is_given_once_after_its_period(int daysLate, int code)
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        var chain = (await player.Post("/v2/endless/giftlist"))["data"]!;
        int period = (int)chain["period"]!,
            advert = chain["giftlist"]!.AsArray().ToList().FindIndex(static gift => (int)gift!["buytype"]! == 2);
        // Brings the chain to the advert node within its period, so that it is the next one when
        // the time runs out.
        for (int index = 0; index < advert; index++)
            Assert.Equal(0, await Claim(player, period, index));
        long left = (long)chain["timedate"]!["thisend"]! - (long)chain["timedate"]!["curtime"]!;
        server.Time.Advance(TimeSpan.FromSeconds(left) + TimeSpan.FromDays(daysLate));
        await player.LogIn();

        Assert.Equal(code, await Claim(player, period, advert));
        Assert.Equal(NotNext, await Claim(player, period, advert));
        // The late claim belongs to the old period and leaves the current chain at its first node.
        Assert.Equal(0, (int)(await player.Post("/v2/endless/giftlist"))["data"]!["showindex"]!);
    }
}
