/*
 * Checks the way of a purchase: the player orders a product, pays the pretend store with the
 * order's id as payload, has the receipt verified and finds the pack in the delivery list. Order,
 * Pay, Verify and Due are these steps in turn, and the tests leave out, repeat or falsify one of
 * them. Developer commands decide how a payment ends and move the clock. The last test is apart
 * from this and checks the questionnaire's votes.
 */
using System.Buffers.Text;
using System.Text;
using System.Text.Json.Nodes;
using Zanth.Common;

namespace Pelvane.Tests;

public class OrderTests
{
    const int Refused = 103;

    static async Task<Player> LogIn(TestServer server, string device)
    {
        var player = server.Player(device);
        await player.LogIn();
        return player;
    }

    static async Task<string> Order(Player player, string product, string extdata = "{}") =>
        (string)
            (await player.Post("/v2/pay/google/order", ("productid", product), ("sceneid", "100"), ("extdata", extdata)))["data"]![
                "orderid"
            ]!;

    /// <summary>
    /// The receipt is empty when the payment was not made or is still pending.
    /// </summary>
    static async Task<string> Pay(Player player, string product, string order) =>
        (string)(await player.Post("/store/pay", ("productid", product), ("payload", order)))["data"]!["receipt"]!;

    static Task<int> Verify(Player player, string order, string receipt) =>
        player.Code("/v2/pay/google/verify", ("orderid", order), ("receipt", receipt));

    /// <summary>
    /// Granted is a comma-separated list of the orders that the player's progress already contains;
    /// these are left out of the answer.
    /// </summary>
    static async Task<JsonArray> Due(Player player, string granted = "") =>
        (await player.Post("/v2/pay/delivery", ("granted", granted)))["data"]!["purchaselist"]!.AsArray();

    [Fact]
    public async Task An_order_that_has_become_too_old_takes_no_money()
    {
        await using var server = new TestServer();
        var buyer = await LogIn(server, "buyer");
        async Task<decimal> Balance() => (decimal)(await buyer.Post("/store/purse"))["data"]!["balance"]!;
        decimal before = await Balance();
        string order = await Order(buyer, ProductId.WRENCH_PACK_299);
        // 90000 seconds are 25 hours, one more than the day that an unpaid order is kept.
        await server.Command("clock", ("seconds", "90000"));
        await server.Restart(); // A start deletes old orders.
        await Pay(buyer, ProductId.WRENCH_PACK_299, order);
        // Only a loss fails here, as it would mean that the store took money for an order that no
        // longer exists.
        Assert.True(await Balance() >= before);
        Assert.Empty((await buyer.Post("/store/unfinished"))["data"]!.AsArray());
    }

    [Fact]
    public async Task Only_the_stores_receipt_for_this_player_order_and_product_delivers()
    {
        await using var server = new TestServer();
        await using var otherServer = new TestServer();
        var buyer = await LogIn(server, "buyer");
        var thief = await LogIn(server, "thief");
        string cheap = await Order(buyer, ProductId.WRENCH_PACK_299);
        // The dear order stays unpaid at its full price; the attempts below try to get it with
        // something cheaper or foreign.
        string dear = await Order(buyer, ProductId.WRENCH_PACK_3999);
        string receipt = await Pay(buyer, ProductId.WRENCH_PACK_299, cheap);
        string[] parts = receipt.Split('.');
        // The first part of a receipt is Base64url text that names the order and the price. Both
        // are changed here while the second part stays, so the two no longer belong together.
        string edited = Encoding.UTF8.GetString(Base64Url.DecodeFromChars(parts[0])).Replace(cheap, dear).Replace("2.99", "39.99");
        // The same device name, product and order id, but a receipt from another server's store.
        string foreign = await Pay(await LogIn(otherServer, "buyer"), ProductId.WRENCH_PACK_3999, dear);
        // A real receipt that names the dear order, but for the cheap product.
        string underpaid = await Pay(buyer, ProductId.WRENCH_PACK_299, dear);

        string[] forged =
        [
            "",
            ".",
            "junk",
            $"{Base64Url.EncodeToString(Encoding.UTF8.GetBytes(edited))}.{parts[1]}",
            foreign,
            underpaid,
            receipt,
        ];
        foreach (string text in forged)
            Assert.Equal(Refused, await Verify(buyer, dear, text));
        // The thief holds a genuine receipt and tries it with the buyer's order, with no order and
        // with an order of his own.
        foreach (string order in (string[])[cheap, "", await Order(thief, ProductId.WRENCH_PACK_299)])
            Assert.Equal(Refused, await Verify(thief, order, receipt));
        // None of the refused attempts has left anything to deliver, not even for the buyer.
        Assert.Empty(await Due(buyer));

        await server.Restart();
        // The refusals have not used the receipt up, and it outlasts a restart.
        Assert.Equal(0, await Verify(buyer, cheap, receipt));
        // With an empty order id the receipt alone is enough. Verifying it twice still delivers
        // one pack, as the next line finds a single entry.
        Assert.Equal(0, await Verify(buyer, "", receipt));
        Assert.Equal(100, (int)Assert.Single(await Due(buyer))!["props"]![0]!["num"]!);
        Assert.Empty(await Due(thief));
        Assert.Empty(await Due(buyer, granted: cheap));
    }

    [Fact]
    public async Task A_pack_is_listed_for_any_progress_that_lacks_it_with_its_extra_data()
    {
        await using var server = new TestServer();
        var buyer = await LogIn(server, "buyer");
        string order = await Order(buyer, ProductId.NO_ADS_YEAR_999, extdata: """{"index":3}""");
        // An order without payment is not yet due.
        Assert.Empty(await Due(buyer));
        await Verify(buyer, order, await Pay(buyer, ProductId.NO_ADS_YEAR_999, order));
        // The order is found among several ids in the list, not only when it stands alone.
        Assert.Empty(await Due(buyer, granted: $"other,{order}"));
        // Progress that lacks the order gets it listed again, with extdata as the same text that
        // was sent.
        Assert.Equal("""{"index":3}""", (string)Assert.Single(await Due(buyer))!["extdata"]!);
    }

    [Fact]
    public async Task Nobody_can_pay_more_than_their_pretend_money_and_a_declined_payment_takes_none()
    {
        await using var server = new TestServer();
        var buyer = await LogIn(server, "buyer");
        // Going by the prices in the product names, 39.99 twice and 19.99 make 99.97, which the
        // purse can bear. A third 39.99 is too much, and after the 19.99 not even 1.99 is left.
        // The order of the rows matters, as they all draw on one purse.
        foreach (
            var (product, isPaid) in ((string, bool)[])
                [
                    (ProductId.WRENCH_PACK_3999, true),
                    (ProductId.WRENCH_PACK_3999, true),
                    (ProductId.WRENCH_PACK_3999, false),
                    (ProductId.WRENCH_PACK_1999, true),
                    (ProductId.TICKET_PACK_199, false),
                ]
        )
            Assert.Equal(isPaid, await Pay(buyer, product, await Order(buyer, product)) != "");
    }

    [Fact]
    public async Task A_payment_that_is_not_made_has_no_receipt()
    {
        await using var server = new TestServer();
        var buyer = await LogIn(server, "buyer");
        foreach (string state in (string[])["declined", "pending"])
        {
            // The state holds for one payment, so it is set anew for each.
            await server.Command("next-payment", ("userid", buyer.UserId), ("state", state));
            Assert.Equal("", await Pay(buyer, ProductId.TICKET_PACK_199, await Order(buyer, ProductId.TICKET_PACK_199)));
        }
        // The declined payment leaves no trace, while the pending one is listed without a receipt.
        Assert.Equal("", (string)Assert.Single((await buyer.Post("/store/unfinished"))["data"]!.AsArray())!["receipt"]!);
    }

    /// <summary>
    /// Paid but unverified and pending both block a second order of the yearly product. A declined
    /// payment frees it, and tickets can be bought again at any time.
    /// </summary>
    [Theory]
    [InlineData(ProductId.NO_ADS_YEAR_999, "paid", true)]
    [InlineData(ProductId.NO_ADS_YEAR_999, "pending", true)]
    [InlineData(ProductId.NO_ADS_YEAR_999, "declined", false)]
    [InlineData(ProductId.TICKET_PACK_199, "paid", false)]
    public async Task What_one_needs_only_once_is_not_sold_again_while_its_payment_is_on_its_way(
        string product,
        string state,
        bool isRefused
    )
    {
        await using var server = new TestServer();
        var buyer = await LogIn(server, "buyer");
        string order = await Order(buyer, product);
        await server.Command("next-payment", ("userid", buyer.UserId), ("state", state));
        await Pay(buyer, product, order);
        // Posted directly, because Order reads only the id and the reason for a refusal is needed
        // here.
        var second = await buyer.Post("/v2/pay/google/order", ("productid", product), ("sceneid", "100"), ("extdata", "{}"));
        Assert.Equal(isRefused, $"{second["reason"]}".Contains("still on its way"));
        Assert.Equal(isRefused, second["data"]?["orderid"] == null);

        // Turns a pending payment into a paid one, so that a receipt exists for the verification
        // that follows.
        await server.Command("settle-payments", ("userid", buyer.UserId), ("state", "paid"));
        if (isRefused)
            await Verify(buyer, order, (string)(await buyer.Post("/store/unfinished"))["data"]![0]!["receipt"]!);
        // Once the first purchase is verified, the product can be ordered again. Order reads the
        // id out of data, so an answer without data would throw and fail the test.
        await Order(buyer, product);
    }

    [Fact]
    public async Task Unpaid_orders_take_little_room_and_go_after_a_day_unless_a_payment_is_pending()
    {
        await using var server = new TestServer();
        var buyer = await LogIn(server, "buyer");
        string pending = await Order(buyer, ProductId.TICKET_PACK_199);
        await server.Command("next-payment", ("userid", buyer.UserId), ("state", "pending"));
        await Pay(buyer, ProductId.TICKET_PACK_199, pending);
        for (int i = 0; i < 30; i++)
            await Order(buyer, ProductId.TICKET_PACK_199);
        // The pending order and 20 of the 30 unpaid ones are left.
        Assert.Equal(["21"], server.Rows("SELECT COUNT(*) FROM purchase_order"));

        server.Time.Advance(TimeSpan.FromDays(2));
        // The restart clears out orders older than a day. The pending one has to survive it, or
        // the money settled afterwards would have no order to deliver.
        await server.Restart();
        await server.Command("settle-payments", ("userid", buyer.UserId), ("state", "paid"));
        string receipt = (string)(await buyer.Post("/store/unfinished"))["data"]![0]!["receipt"]!;
        Assert.Equal(0, await Verify(buyer, pending, receipt));
        Assert.Equal([pending], server.Rows("SELECT orderid FROM purchase_order"));
    }

    [Fact]
    public async Task The_questionnaire_counts_only_ratings_that_its_form_offers()
    {
        await using var server = new TestServer();
        using var form = await server.Get("/questionnaire?language=de");
        Assert.Contains("""name="shop" value="5""", await form.Content.ReadAsStringAsync());
        (await server.Get("/questionnaire/answers?cards=5&shop=6&nonsense=1")).Dispose();
        (await server.Get("/questionnaire/answers?cards=2")).Dispose();
        (await server.Get("/questionnaire/answers?cards=1", ("Sec-Fetch-Site", "cross-site"))).Dispose();
        using var results = await server.Send(
            HttpMethod.Post,
            "/developer/questionnaire",
            null,
            ("developerkey", server.Options.DeveloperKey)
        );
        // The votes 5 and 2 give the average 3.5. The vote sent from another site would have made
        // it three votes, and neither the 6 for the shop nor the unknown topic appears.
        Assert.Contains("""[{"topic":"cards","votes":2,"average":3.5}]""", await results.Content.ReadAsStringAsync());
    }
}
