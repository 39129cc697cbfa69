/*
 * Checks what the player sees while a game starts again from its save: the cards lie ready before
 * the roller door rises, and a notice stays in front of the main panel.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class ResumedTableTests
{
    /// <summary>
    /// The extra time per frame imitates a slow device, on which loading and the door get fewer
    /// frames.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.3)]
    [InlineData(1)]
    public void The_door_rises_over_the_cards_that_were_left(double extraSeconds)
    {
        using var game = TableInGame.Start();
        game.TapStock();
        game.Run(2);
        string cards = CardGame.Text;
        game.KillAndStartLoading();
        game.ExtraFrameSeconds = extraSeconds;
        game.RunUntil(static () => UIRoot.Instance.RollerDoor.IsDown);
        int behindDoor = 0;
        // Runs on until the door leaves its lower position. The count is then no longer updated,
        // so it is that of the last check behind the closed door. There may be no table yet, which
        // counts as 0.
        game.RunUntil(() =>
        {
            if (!UIRoot.Instance.RollerDoor.IsDown)
                return true;
            behindDoor = TableInGame.Table?.klondikeObjController.GetAllCurCards().Count ?? 0;
            return false;
        });
        Assert.Equal(52, behindDoor);
        game.Run(2);
        Assert.Equal((cards, null), (CardGame.Text, TableInGame.Table.klondikePileController.FindDifference()));
        game.AssertAllIsWell();
    }

    /// <summary>The answer to the login may come before the table.</summary>
    [Fact]
    public void A_notice_that_comes_while_the_game_starts_stays_in_front_of_the_table()
    {
        using var game = TableInGame.Start();
        ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel("Your account no longer exists.");
        UIKit.ClosePanel(UICfg.MainPanel);
        game.Run(1);
        // The main panel was closed so that it opens after the notice here and could cover it.
        TableInGame.Table.CheckOpenMainPanel();
        game.RunUntilReady("CommonQuestionTipPanel/btn_yes");
        Assert.EndsWith("CommonQuestionTipPanel.prefab", UIKit.Root.GetPanelParent(UILevel.Default).Children.Last().Name);
    }
}
