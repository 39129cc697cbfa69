/*
 * Presses the wand's button again at awkward moments and checks that one wish costs one wand or
 * one advert. The button's point on the screen is taken once, before the first press, so that
 * later taps land there whatever the table is doing by then. Two tests start with three wands and
 * expect two at the end; the last one goes through an advert instead.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class WandButtonTests
{
    [Theory]
    [InlineData(.05f)]
    [InlineData(.3f)]
    public void Who_presses_it_twice_right_after_a_hint_gets_one_card_for_one_wand(float secondsAfterHint)
    {
        using var game = AdvertGame.AtTable();
        GarageGame.Hold(GamePropId.Magic, 3);
        var wand = PointOn(AdvertGame.Wand)!.Value;
        game.Tap("MainPanel/hintBtnTrans");
        game.Run(secondsAfterHint);
        // Both taps fall within the first second after the hint, and only one may count: 3 - 1 =
        // 2.
        for (int press = 0; press < 2; press++)
        {
            game.Hand.Tap(wand);
            game.Run(.5f);
        }
        game.Run(2);
        Assert.Equal(2, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic));
    }

    /// <summary>The table may be free again before the second press or after it.</summary>
    [Theory]
    [InlineData(800), InlineData(1300)]
    public void Who_presses_it_again_because_the_table_was_busy_gets_one_card_for_one_wand(int busyMilliseconds)
    {
        using var game = AdvertGame.AtTable();
        GarageGame.Hold(GamePropId.Magic, 3);
        var wand = PointOn(AdvertGame.Wand)!.Value;
        // The second tap comes 1.05 seconds after the first, so a table busy for 800 milliseconds
        // is free by then and one busy for 1300 is not.
        KlondikeLogicalController.OnScreen!.StartCoolDownOperation(busyMilliseconds);
        game.Hand.Tap(wand);
        game.Run(1.05f);
        game.Hand.Tap(wand);
        game.Run(4);
        Assert.Equal(2, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic));
    }

    [Fact]
    public void Who_presses_it_once_more_to_end_its_advert_does_not_get_another_one()
    {
        using var game = AdvertGame.AtTable();
        var wand = PointOn(AdvertGame.Wand)!.Value;
        game.Hand.Tap(wand);
        game.RunUntilShown("AdvertPanel/watching");
        game.RunUntilGone("AdvertPanel");
        game.Run(.4f);
        // This late tap hits the place of the wand's button, since the advert has already gone.
        game.Hand.Tap(wand);
        game.Run(3);
        Assert.False(Shows("AdvertPanel"));
    }
}
