/*
 * Drives the game from the hall through the shop, the pay sheet and the reward panel, so that
 * tests can name a purchase in one call. The steps build on each other: BuyAndLeaveShop calls Buy,
 * then CollectRewards, and then closes the shop. They tap what a player would tap and therefore
 * need the panel in question to be open or about to open.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Steps that the tests of purchases share.</summary>
static class Shopper
{
    public const string Order = "/v2/pay/google/order",
        Pay = "/store/pay",
        Verify = "/v2/pay/google/verify",
        Finish = "/store/finish",
        Unfinished = "/store/unfinished",
        Delivery = "/v2/pay/delivery",
        Rewards = "CommonGainRewardPanel";

    public static int Wrenches => GamePropQuery.instance.Wrenches;

    public static FeatureGame StartInHall() => new(static () => HallGame.Work(truckId: 1, stepsLeft: 5));

    /// <summary>
    /// Reads the number on the panel's counter, which may differ from Wrenches while goods are
    /// still flying.
    /// </summary>
    public static int ShownWrenches(string panel) => Find(panel).GetInChildren<WidgetWrenchToken>()!.Shown;

    public static void OpenShop(this FeatureGame game) => game.Tap("TruckMainPanel/widget_wrenchToken/plus");

    public static void Buy(this FeatureGame game, string package)
    {
        game.Tap($"CommonShopPanel/{package}/btn_purchase");
        game.Tap("PaySheetPanel/btn_buy");
    }

    /// <summary>
    /// Orders without the shop, for products that are bought elsewhere. The pay sheet is still
    /// confirmed by a tap.
    /// </summary>
    public static void Buy(this FeatureGame game, WebGetOrderEvent order)
    {
        Send(order);
        game.Tap("PaySheetPanel/btn_buy");
    }

    /// <summary>Closes the reward panel, and waits until its goods have reached the counters.</summary>
    public static void CollectRewards(this FeatureGame game)
    {
        game.RunUntilShown(Rewards);
        // The panel gets a second before Escape, and the goods get three more to arrive.
        game.Run(1);
        game.Escape();
        game.Run(3);
    }

    public static void BuyAndLeaveShop(this FeatureGame game, string package)
    {
        game.Buy(package);
        game.CollectRewards();
        game.Escape();
        game.RunUntilGone("CommonShopPanel");
    }

    public static void SetPayments(this FeatureGame game, string command, string state) =>
        Assert.Equal(
            0,
            FeatureGame.Await(() => game.Server.Command(command, ("userid", $"{Model<UserModel>().Userid.Value}"), ("state", state)))
        );

    /// <summary>Returns a client that talks to the server as the game's player.</summary>
    public static Player AsPlayer(this FeatureGame game)
    {
        // The player takes over the user's id and session, so no login of its own is needed. The
        // game must have logged in before.
        var user = Model<UserModel>();
        var player = game.Server.Player(user.deviceId.Value);
        player.UserId = $"{user.Userid.Value}";
        player.Session = user.Sessionid.Value;
        return player;
    }
}
