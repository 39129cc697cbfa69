/*
 * Drives the gift chain through the same taps a player makes, while a separate ledger records what
 * the player should own. The constructor starts the game, copies the current holdings into the
 * ledger and opens the panel. Take pays for the front node and books a spent coupon, but the
 * node's props enter the ledger only in AssertGrantedOnce. A test that calls Take itself must
 * therefore wait for the grant and then call AssertGrantedOnce, as TakeWhile does.
 */
using static Pelvane.Tests.RunningGame;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

/// <summary>Plays the gift chain by pointer, and keeps its own account of what the player must hold.</summary>
sealed class GiftChainPlayer : IDisposable
{
    public const string Entry = "TruckMainPanel/btn_gifts",
        Panel = "CargoPackPanel",
        ClaimPath = "/v2/endless/getrewardv2";

    /// <summary>
    /// Props outside this list are ignored by the ledger, so a test has to check them by itself.
    /// </summary>
    static readonly GamePropId[] counted = [GamePropId.WrenchToken, GamePropId.RewardCoupons, GamePropId.Gem, GamePropId.Magic];

    readonly Dictionary<GamePropId, int> expected;

    public GiftChainPlayer()
    {
        Game = new(static () => AdvertGame.Prepare(level: 13));
        expected = Holdings();
        Open();
    }

    public FeatureGame Game { get; }
    public static CargoItemData Front => CargoModelQuery.Instance.GetFrontNode()!;

    static Dictionary<GamePropId, int> Holdings() => counted.ToDictionary(static id => id, GamePropQuery.instance.GetGamePropCountQuery);

    public static string ButtonOf(CargoItemData node) =>
        $"{Panel}/node_{node.order}/"
        + node.cargoType switch
        {
            CargoType.free => "btn_free",
            CargoType.watchAd => "btn_ad",
            _ => "btn_buy",
        };

    public void Open()
    {
        Game.Tap(Entry);
        Game.RunUntilReady($"{Panel}/close");
        Game.Run(.5f);
    }

    public void Close()
    {
        Game.Tap($"{Panel}/close");
        Game.RunUntilGone(Panel);
    }

    /// <summary>Taps the front node when its lock has opened, and pays what it costs.</summary>
    public CargoItemData Take()
    {
        var node = Front;
        // A node can be at the front while its lock is still closed, so the tap waits for both
        // conditions.
        Game.RunUntil(() => Find($"{Panel}/node_{node.order}").Get<CargoItem>() is { Index: 0, canClick: true });
        // Read before the tap, since the ledger decides whether an advert node costs a coupon or
        // an advert has to be watched.
        bool hasCoupon = expected[GamePropId.RewardCoupons] > 0;
        Game.Tap(ButtonOf(node));
        if (node.cargoType == CargoType.pay)
            Game.Tap("PaySheetPanel/btn_buy");
        else if (node.cargoType == CargoType.watchAd && hasCoupon)
            expected[GamePropId.RewardCoupons]--;
        else if (node.cargoType == CargoType.watchAd)
            Game.WatchRewarded(ENUM_AD_LOCATION_Zanth.CargoInterstitial);
        return node;
    }

    public void TakeWhile(Func<CargoItemData, bool> goesOn)
    {
        // Ends when the chain has no front node left or the condition fails; the node that fails
        // it stays untaken.
        while (CargoModelQuery.Instance.GetFrontNode() is { } node && goesOn(node))
        {
            Take();
            Game.RunUntil(() => node.isReward);
            AssertGrantedOnce(node);
        }
    }

    public void AssertGrantedOnce(CargoItemData node)
    {
        // Calling this twice for one node would raise the ledger twice and fail, so each granted
        // node needs one call.
        foreach (var prop in node.propDict.Values.Where(prop => expected.ContainsKey(prop.propId)))
            expected[prop.propId] += prop.propCnt;
        AssertNothingElseGranted();
    }

    public void AssertNothingElseGranted() => Assert.Equal(expected, Holdings());

    public void Dispose() => Game.Dispose();
}
