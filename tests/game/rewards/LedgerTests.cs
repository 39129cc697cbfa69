/*
 * Plays random actions in a card game, kills it after a random number of them, and checks the
 * balances against facts that are stored apart from the props. Begin prepares each run, because
 * the handlers and the coupon counter belong to the run that a kill ends. Act then performs one of
 * five actions: a new deal, a win, a wand purchase, a wand move or a coupon payment. Wins, bought
 * wands and wand moves are counted on their own, so a prop saved without its cause, or a cause
 * without its prop, breaks an equation after the kill.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

/// <summary>
/// Kills the game at random moments during wins, purchases and flights, so that only the last whole frame's store survives. The player's
/// props must then match the other stored facts.
/// </summary>
public sealed class LedgerTests : IDisposable
{
    const int Kills = 50,
        WrenchesOfWin = 10,
        PriceOfWand = 10,
        Coupons = 500,
        GemsOfCoupon = 7;

    readonly CardGame game = new(assets: Templates.All);
    /// <summary>
    /// The fixed seed gives the same choices and pauses at each run of the test, which helps to
    /// repeat a failure.
    /// </summary>
    readonly Random chance = new(5);
    WidgetRewardCoupons counter = null!;

    public void Dispose() => game.Dispose();

    static GamePropController Props => GamePropController.instance;

    static int Count(GamePropId id) => GamePropQuery.instance.GetGamePropCountQuery(id);

    /// <summary>Counts the moves that a wand has made. The count is saved in the same frame as the move.</summary>
    static readonly PerRun<PlayerPrefsIntProperty> wandMoves = new(static () => new("test.wandMoves", 0));
    static readonly PerRun<PlayerPrefsIntProperty> boughtWands = new(static () => new("test.boughtWands", 0));

    void Begin()
    {
        UIRoot.Instance.AnimationOn.Object.Get<PropFly>()!.Init();
        counter = Engine
            .Assets.Load<SceneObject>("common/UI/prefab/widget/WidgetRewardCoupons")!
            .Instantiate(UIRoot.Instance.GetPanelParent(UILevel.Default))
            .Get<WidgetRewardCoupons>()!;
        // The handler answers the game's question by using the wand at once. The second handler
        // counts the move only when the game reports that the wand was used.
        GameArchitecture.Interface.RegisterEvent<KlondikeAskUseMagicWandEvent>(static e =>
            GameDataController.instance.UseMagicWand(e.moveType)
        );
        GameArchitecture.Interface.RegisterEvent<KlondikeUseMagicWandEvent>(static _ => wandMoves.Value.Value++);
    }

    [Fact]
    public void Fifty_kills_lose_nothing_and_give_nothing()
    {
        Props.SetPropCountCommand(GamePropId.RewardCoupons, Coupons);
        // The coupons need one whole frame to reach the store, or an early kill could take them
        // back.
        game.Frame();
        int firstWands = Count(GamePropId.Magic);
        for (int kill = 1; kill <= Kills; kill++)
        {
            Begin();
            for (int i = chance.Next(1, 60); i > 0; i--)
            {
                Act();
                // The pause is 0 to 11 frames. With 0, further actions or the kill itself come
                // before the last action has had a frame to be saved.
                game.Frame(chance.Next(0, 12));
            }
            game.Kill();
            // With 7 wins and 3 bought wands, 7 * 10 - 3 * 10 = 40 wrenches must be left.
            Assert.Equal(
                PushMapDataQuery.instance.CurPushMapCompleteLevelCount() * WrenchesOfWin - boughtWands.Value.Value * PriceOfWand,
                Count(GamePropId.WrenchToken)
            );
            Assert.Equal(firstWands + boughtWands.Value.Value - wandMoves.Value.Value, Count(GamePropId.Magic));
            // Each missing coupon must have brought its gems: with 497 of 500 left, 3 * 7 = 21. A
            // coupon saved as spent without its gems would show here.
            Assert.Equal((Coupons - Count(GamePropId.RewardCoupons)) * GemsOfCoupon, Count(GamePropId.Gem));
        }
        // The equations would also hold if nothing had ever happened, so wins, wand moves and
        // coupon payments must each outnumber the kills.
        Assert.True(
            PushMapDataQuery.instance.CurPushMapCompleteLevelCount() > Kills
                && wandMoves.Value.Value > Kills
                && Count(GamePropId.Gem) > Kills * GemsOfCoupon
        );
    }

    void Act()
    {
        switch (chance.Next(5))
        {
            case 0:
                game.NewDeal(GameMode.PushMap);
                break;
            case 1:
                game.Place(Position.AlmostWon, GameMode.PushMap);
                CardGame.Move("1", "F4");
                break;
            case 2:
                // With fewer than ten wrenches the payment is refused, and neither the wand nor
                // the purchase may be counted. Otherwise payment, wand and count follow without a
                // frame between them, so that no kill can separate them.
                if (!Props.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.ExchangeMagicWand, PriceOfWand, isWithEvent: false))
                    break;
                Props.IncreasePropCountCommand(GamePropId.Magic, PropSource.wrenchExchangeGet, 1, isWithEvent: true);
                boughtWands.Value.Value++;
                break;
            case 3:
                MagicWand.instance.Use(PropSource.levelSelfUse, MoveType.FlyBeeMagicWand);
                break;
            case 4:
                // The gems come from the callback, not from this call, so this case tests that
                // coupon and gems reach the store together.
                Props.FlyConsumeCouponProp(
                    counter.Object,
                    counter.Object,
                    ENUM_AD_LOCATION_Zanth.ShowMagicWandAds,
                    static () =>
                        Props.IncreasePropCountCommand(GamePropId.Gem, PropSource.loseRewardAdGet, GemsOfCoupon, isWithEvent: false)
                );
                break;
        }
    }
}
