/*
 * Wins deals through Winner, which plays the cards of the running game, and checks what follows:
 * the payment after a sudden end, and the change to three cards a draw.
 */
using Pelvane.Klondike;

namespace Pelvane.Tests;

public sealed class WinTests : PlayerTests
{
    [Fact]
    public void A_deal_won_by_hand_is_paid_once_also_when_the_program_dies_right_then()
    {
        using (var game = new RunningGame(data, "off"))
        {
            game.SitDown();
            Assert.Equal("20", game.Do("text widget_wrenchToken/text_count"));
            Winner.Play(game);
            game.Do("wait panel GameNewResultPanel 30", "expect errors 0");
            // The result is on the screen but nobody has closed it, so the payment must already be
            // saved.
            game.Kill();
        }
        using (var next = new RunningGame(data, "off"))
        {
            next.Do("speed 20", "wait ready enterGameBtn 120", "wait 1");
            // The win pays 10 on top of 20: unpaid would show 20, paid twice 40.
            Assert.Equal("30", next.Do("text widget_wrenchToken/text_count"));
            Assert.Equal("Level 2", next.Do("text TruckMainPanel/text_level"));
        }
    }

    [Fact]
    public void Who_turns_to_three_cards_a_draw_gets_a_new_deal_and_can_win_it()
    {
        using (var game = new RunningGame(data, "off"))
        {
            game.SitDown();
            game.Do(
                "tap btn_menu",
                "wait ready menu/settings",
                "tap menu/settings",
                "wait ready MainSettingPanel/MainSettingItem_3",
                "tap MainSettingPanel/MainSettingItem_3"
            );
            game.Do(
                "wait ready MainDrawThreeTipPanel/btn_deal",
                "tap MainDrawThreeTipPanel/btn_deal",
                "wait gone MainDrawThreeTipPanel",
                "wait 3",
                "tap ctn_stockRayTarget"
            );
            // One tap on the stock must turn three cards, which shows that the new deal follows
            // the changed setting.
            Assert.Equal(3, Winner.Look(game, drawCount: 3)[Pile.Waste].Count);
            Winner.Play(game, drawCount: 3);
            game.Do("wait panel GameNewResultPanel 30", "wait 2", "key escape", "wait ready enterGameBtn 60", "expect errors 0");
        }
    }
}
