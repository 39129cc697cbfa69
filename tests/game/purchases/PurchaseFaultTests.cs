/*
 * Disturbs a purchase at each of its stages by lost, cut, held or repeated messages, by killing
 * the game and by replaced or missing saves. BuyUntil brings a purchase to the chosen stage, the
 * test does its damage there, and AssertSettles plays on and compares the wrenches with the
 * payments the store recorded. Payments counts over the whole test, so the starting number of
 * wrenches is taken once, before the first purchase, and never renewed between rounds.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.Shopper;

namespace Pelvane.Tests;

/// <summary>Whatever happens to a purchase, the player ends with exactly the goods paid for and a screen that takes taps.</summary>
public class PurchaseFaultTests
{
    const int PackWrenches = 100;
    static readonly WebGetOrderEvent pack = new(ProductId.WRENCH_PACK_299);

    /// <summary>
    /// The stages stand in the order a purchase passes them. The expected payment counts rest on
    /// this: Order comes before the payment, and Verify, Finish and Delivery come after it.
    /// </summary>
    public static TheoryData<string> Stages => [Order, Pay, Verify, Finish, Delivery];

    /// <summary>Counts the payments that the store has recorded, whether or not the game has heard of them.</summary>
    static int Payments(FeatureGame game) =>
        game.Network.Sent(Pay).Select(static sent => (string?)sent.Response?["data"]?["transactionid"]).OfType<string>().Distinct().Count();

    /// <summary>
    /// Starts a purchase and stops as soon as a new request of the given stage has gone out, which
    /// it returns. The count is taken beforehand, so it is also the index of the new request. For
    /// Order the bare event is enough, while later stages need game.Buy to take the purchase
    /// further.
    /// </summary>
    static SentRequest BuyUntil(FeatureGame game, string stage)
    {
        int before = game.Network.Sent(stage).Count;
        if (stage == Order)
            Send(pack);
        else
            game.Buy(pack);
        game.RunUntil(() => game.Network.Sent(stage).Count > before);
        return game.Network.Sent(stage)[before];
    }

    /// <summary>Plays on like a patient player, who pays when asked and closes every notice, and then checks the outcome.</summary>
    static void AssertSettles(FeatureGame game, int wrenchesAtStart, int seconds, string fault)
    {
        // Runs for the given seconds at least. An open rewards panel prolongs the loop without
        // limit, but a blocked screen only by ten seconds, so with 18 seconds a lasting block ends
        // it at 28 and the checks below then report the trouble.
        for (int second = 0; second < seconds || Shows(Rewards) || Blocks > 0 && second < seconds + 10; second++)
        {
            game.Run(1);
            if (Shows("PaySheetPanel"))
                game.Tap("PaySheetPanel/btn_buy");
            else if (Shows(Rewards))
                game.CollectRewards();
            else if (Shows("CommonNoNetWorkPanel"))
                game.Escape();
        }
        // Each recorded payment must have brought one pack: two payments mean 200 wrenches more
        // than at the start. The fault's name is on both sides only so that a failure message
        // tells which round went wrong.
        Assert.Equal((fault, wrenchesAtStart + PackWrenches * Payments(game)), (fault, Wrenches));
        game.RunUntilHallIsBack();
        Assert.Equal((fault, Wrenches), (fault, ShownWrenches("TruckMainPanel")));
        // A status left at purchasing would mean that the game still believes a purchase is under
        // way.
        Assert.NotEqual(ENUM_IAP_STATUS.purchasing, PayUtilSDK.InstanceZanth.curIAPStatus);
    }

    /// <summary>
    /// Needs at least one payment before it. A restart must not hand out goods again, the store
    /// must list no unfinished payment, and the counted payments may not exceed the real ones.
    /// </summary>
    static void AssertNothingIsLeft(FeatureGame game)
    {
        int wrenches = Wrenches;
        game.Restart();
        game.Run(3);
        Assert.Equal(wrenches, Wrenches);
        var player = game.AsPlayer();
        Assert.Empty(FeatureGame.Await(() => player.Post(Unfinished))["data"]!.AsArray());
        Assert.InRange(Model<StatisticModel>().playerPayTimes.Value, 1, Payments(game));
    }

    [Theory]
    [MemberData(nameof(Stages))]
    public void A_request_is_lost_delayed_or_repeated(string stage)
    {
        using var game = StartInHall();
        int start = Wrenches;
        var network = game.Network;
        (string Name, Action<string, int> Inject, int Seconds)[] faults =
        [
            ("lost request", network.DropRequest, 12),
            ("lost response", network.DropResponse, 12),
            ("half a response", network.CutResponse, 12),
            ("timeout", network.HoldResponse, stage == Verify ? 45 : 15),
        ];
        // The rounds share one game, so whatever an earlier fault leaves behind burdens the later
        // ones. AssertSettles therefore compares the total since the start each time.
        foreach (var (name, inject, seconds) in faults)
        {
            inject(stage, TestNetwork.Always);
            BuyUntil(game, stage);
            game.Run(seconds);
            // The game has lived with the fault for a while by now. Releasing held responses only
            // at this point lets answers arrive that it may have given up on.
            network.ClearFaults();
            network.Release();
            AssertSettles(game, start, seconds: 18, name);
        }

        network.HoldResponse(stage);
        var delayed = BuyUntil(game, stage);
        var player = game.AsPlayer();
        // The server gets the same fields a second time while the game still waits for its first
        // answer. The two resume calls then add overlapping recoveries, and none of this may
        // deliver goods twice.
        FeatureGame.Await(() => player.Post(stage, [.. delayed.Fields.AllKeys.Select(key => (key!, delayed.Fields[key]!))]));
        PayUtilSDK.InstanceZanth.ResumePurchases();
        PayUtilSDK.InstanceZanth.ResumePurchases();
        game.Run(4);
        network.Release();
        AssertSettles(game, start, seconds: 5, "delayed and repeated");
        // Five purchases were begun, four with faults and one delayed. At Order only the delayed
        // one gets as far as a payment, so 1. At Pay the lost request never reached the store, so
        // 4 of 5. Later stages come after the payment, so all 5 count.
        Assert.Equal(
            stage switch
            {
                Order => 1,
                Pay => 4,
                _ => 5,
            },
            Payments(game)
        );
        AssertNothingIsLeft(game);
    }

    [Theory]
    [MemberData(nameof(Stages))]
    public void The_game_is_killed(string stage)
    {
        using var game = StartInHall();
        int start = Wrenches;
        // The third moment holds nothing back, so the response can reach the game in the two
        // frames before the kill.
        foreach (string moment in (string[])["before the server", "after the server", "after the response"])
        {
            if (moment == "before the server")
                game.Network.HoldRequest(stage);
            else if (moment == "after the server")
                game.Network.HoldResponse(stage);
            BuyUntil(game, stage);
            game.Frame(2);
            game.Kill();
            AssertSettles(game, start, seconds: 4, moment);
        }
        // An order without a payment leaves nothing to resume, so 0. At Pay the request held
        // before the server never arrived, which leaves 2 of 3. From Verify on, the payment was
        // made before each of the three kills.
        Assert.Equal(
            stage switch
            {
                Order => 0,
                Pay => 2,
                _ => 3,
            },
            Payments(game)
        );
    }

    [Theory]
    [InlineData(Verify)]
    [InlineData(Delivery)]
    public void A_year_without_adverts_is_not_sold_again_while_the_first_one_is_on_its_way(string stage)
    {
        using var game = StartInHall();
        var year = new WebGetOrderEvent(ProductId.NO_ADS_YEAR_999);
        game.Network.HoldResponse(stage);
        game.Buy(year);
        int sent = game.Network.Sent(stage).Count;
        game.RunUntil(() => game.Network.Sent(stage).Count > sent);
        // The first purchase is paid but its answer is held. A second wish for the same product
        // must not even produce an order, so the count of orders stays at one.
        Send(year);
        game.Run(1);
        Assert.Single(game.Network.Sent(Order));
        game.Network.Release();
        game.CollectRewards();
        // Once the goods have been collected the product can be bought again, so the block must
        // not outlast the delivery.
        Send(year);
        game.RunUntilShown("PaySheetPanel");
    }

    /// <summary>Whoever read "try again" would pay twice.</summary>
    [Theory]
    [InlineData(Pay)]
    [InlineData(Verify)]
    [InlineData(Delivery)]
    public void A_player_who_has_paid_is_not_told_to_try_again(string stage)
    {
        using var game = StartInHall();
        game.Network.DropRequest(stage, TestNetwork.Always);
        BuyUntil(game, stage);
        // The drop never ends, so the purchase cannot complete and the game has to say something.
        // AssertSettles would simply close the connection panel, which is why its absence is
        // checked here by hand.
        game.RunUntilShown("CommonTipPanel");
        game.Run(5);
        Assert.False(Shows("CommonNoNetWorkPanel"));
    }

    [Fact]
    public void The_stores_list_of_unfinished_payments_is_asked_for_until_it_comes()
    {
        using var game = StartInHall();
        int start = Wrenches;
        // The game never hears of the payment before it is killed, so only the store's list can
        // tell it afterwards. The first two requests for that list are lost, and the seconds below
        // leave room for a third.
        game.Network.HoldResponse(Pay);
        BuyUntil(game, Pay);
        game.Network.DropResponse(Unfinished, times: 2);
        game.Kill();
        AssertSettles(game, start, seconds: 25, "lost list");
        // AssertSettles would also accept no payment and no goods. This line demands that one pack
        // was really paid for and delivered.
        Assert.Equal(start + PackWrenches, Wrenches);
    }

    [Fact]
    public void Goods_bought_on_a_computer_that_is_behind_come_again_after_the_other_ones_copy_has_replaced_them()
    {
        using var game = StartInHall();
        game.Restart();
        int start = Wrenches;
        // Another computer of the same player uploads a copy that is one level ahead and does not
        // hold the pack bought below.
        var ahead = SynchroniesController.BuildCopy();
        ahead.Level++;
        var otherComputer = game.AsPlayer();
        FeatureGame.Await(() =>
            otherComputer.Post("/v2/data/asynccloud", ("clientdata", ahead.ToJson().ToJsonString()), ("deviceinfo", "{}"))
        );
        game.Buy(pack);
        game.CollectRewards();
        // Accepting the other copy replaces the progress, and the wrenches just collected go with
        // it. The hall closes and comes back, and the second collection is their new delivery.
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunUntilGone("TruckMainPanel");
        game.CollectRewards();
        game.RunUntil(() => ShownWrenches("TruckMainPanel") == start + PackWrenches);
        Assert.Equal(ahead.Level, SynchroniesController.BuildCopy().Level);
        AssertSettles(game, start, seconds: 2, "replaced progress");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_installation_gets_the_goods_once_whether_or_not_the_cloud_save_holds_them(bool isSaved)
    {
        using var game = StartInHall();
        game.Restart();
        int start = Wrenches;
        // With the uploads dropped, the cloud never learns of the pack. The faults are cleared
        // before the new installation, so that it can reach the server in both cases.
        if (!isSaved)
            game.Network.DropRequest("/v2/data/asynccloud", TestNetwork.Always);
        game.Buy(pack);
        game.CollectRewards();
        game.Network.ClearFaults();
        game.Reinstall("device");
        game.Run(3);
        Assert.Equal(start + PackWrenches, Wrenches);
        // The number of wrenches is the same either way, but the path differs: a cloud save that
        // holds the pack brings it silently, and otherwise it is delivered again with a rewards
        // panel.
        Assert.Equal(!isSaved, Shows(Rewards));
    }
}
