/*
 * Leaves the first deal through the menu, draws from the stock of the next one, kills the program
 * and expects the same cards after a new start.
 */
namespace Pelvane.Tests;

public sealed class ResumeTests : PlayerTests
{
    [Fact]
    public void A_deal_outside_the_journey_goes_on_after_the_program_died()
    {
        string cards;
        using (var game = new RunningGame(data, "off"))
        {
            game.SitDown();
            game.Do(
                "tap MainPanel/btn_menu",
                "wait ready ctn_exit",
                "tap ctn_exit",
                "wait ready CommonQuestionTipPanel/btn_yes",
                "tap CommonQuestionTipPanel/btn_yes",
                "wait 3",
                "tap ctn_stockRayTarget",
                "wait 1"
            );
            // The cards are read after the draw, so a start that lost only this last move would
            // fail too.
            cards = game.Do("cards");
            game.Kill();
        }
        using (var next = new RunningGame(data, "off"))
        {
            next.Do("speed 20", "wait ready MainPanel/btn_menu 120", "wait 2");
            Assert.Equal(cards, next.Do("cards"));
        }
    }
}
