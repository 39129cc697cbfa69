/*
 * Starts a game in which all decorations are owned, then checks that the main panel shows no
 * advert button and that the die answers with a tip instead of its panel.
 */
using static Pelvane.Tests.GarageGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>A player who owns every decoration has no use for gems.</summary>
public sealed class CompleteGarageTests
{
    [Fact]
    public void Neither_the_die_nor_an_advert_nor_a_coupon_offers_gems()
    {
        using var game = Start(static () =>
        {
            OwnEverything();
            // Tokens and coupons are at hand, so a lack of them cannot be what keeps the offers
            // away.
            Hold(GamePropId.WrenchToken, 10_000);
            Hold(GamePropId.RewardCoupons, 5);
        });
        game.RunUntilShown("GarageSkinActivityPanel");
        game.Escape();
        Assert.False(Shows("GarageMainPanel/btnAd"));
        game.Tap("GarageMainPanel/diceBtn/button");
        Assert.Contains(Localization_Zanth.GetString_Zanth("garage_complete"), Words("CommonTipPanel"));
        Assert.False(Shows("GarageDicePanel"));
        game.AssertAllIsWell();
    }
}
