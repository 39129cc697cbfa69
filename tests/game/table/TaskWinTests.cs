/*
 * Plays prepared positions and checks that a task is won without a move between piles by the
 * player, and that task cards and columns keep their proper places. A task is set by overwriting
 * the first entry of the level table, and only then is the position laid out in push map mode. A
 * win has to show twice: in the card data and as an event that the table has received. Every test
 * case has its own game, which Dispose ends.
 */
namespace Pelvane.Tests;

/// <summary>Tests tasks that are won by a draw or the wand rather than by a move between piles.</summary>
public sealed class TaskWinTests : IDisposable
{
    readonly TableGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("1: 9h; S: 2c", "2c", false)]
    [InlineData("1: -7h Ac; 2: 9h", "7h", true)]
    [InlineData("1: -2c 9s; 3: -3c -Th Js", "Th", true)] // The card lands on its own column.
    public void A_task_that_a_draw_or_the_wand_has_done_is_shown_as_won(string piles, string wanted, bool byWand)
    {
        // The first type and parameter belong to the limit, the second to the target. Here 0 goes
        // with NoLimit and the wanted card with CardToFlip.
        var levels = CardGame.Model<PushMapActivityModel>().PushMapLevelConfig!;
        (levels.type![0], levels.param![0]) = (
            [(int)PushMapTaskLimitType.NoLimit, (int)PushMapTaskTargetType.CardToFlip],
            [0, Position.Card(wanted)]
        );
        game.Lay(piles, GameMode.PushMap);
        // The position alone must not win, or the draw or wand below would prove nothing.
        Assert.False(CardGame.Data.isVictory);

        // In the third case the ten of hearts lies beneath the jack of spades, and the wand puts
        // it onto that same jack.
        if (byWand)
            GameDataController.instance.UseMagicWand(MoveType.MagicWand);
        else
            GameDataController.instance.OpenStockCard();
        game.Run(5);
        Assert.True(CardGame.Data.isVictory);
        Assert.True(game.Table.HaveReceivedVictoryEvent);
    }

    /// <summary>The foundations of a wide window lie near its upper edge.</summary>
    [Theory, InlineData(1920, 1080), InlineData(1080, 1920)]
    public void A_card_of_the_task_hops_within_the_window(int width, int height)
    {
        Engine.Resize(new(width, height));
        game.Lay("1: Kc; F1: Ac");
        var card = game.Views.GetTargetBottomUpCard(PilesType.Foundation1)!;
        game.Table.klondikeCardController.JumpCardOrCardToken(card, null, forToken: false);
        // The height is checked in every frame, as the card could leave the window at the peak of
        // its hop and be back at the end.
        for (int frame = 0; frame < 55; frame++)
        {
            game.Frame();
            // Half the collider's height above the centre is the card's upper edge, taken in its
            // moving view.
            var top = card.ctn_view.ToWorldPoint(new(0, card.Collider.Size.Y / 2, 0));
            Assert.InRange(TableGame.OnScreen(top).Y, 0, Engine.Screen.Size.Y + .1f);
        }
        // A hop still going on would mean that the loop had not seen all of it.
        Assert.False(card.IsHopping);
    }

    /// <summary>The last allowed move may be a draw, and only the game's own moves can win the level after it.</summary>
    [Fact]
    public void A_card_of_the_task_that_goes_up_by_itself_is_followed_by_the_next()
    {
        var levels = CardGame.Model<PushMapActivityModel>().PushMapLevelConfig!;
        (levels.type![0], levels.param![0]) = (
            [(int)PushMapTaskLimitType.NoLimit, (int)PushMapTaskTargetType.TwoCardsToFoundation],
            [0, Position.Card("8c"), Position.Card("8s")]
        );
        // Both eights lie open and their sevens top the foundations, so after the draw each can go
        // up without the player. The task needs both, so one automatic move is not enough.
        game.Place("1: -Kh 8c; 2: -Kd 8s; 3: -Qh -9d Jc; F1: 7c; F3: 7s; S: Qs", GameMode.PushMap);
        game.Table.RecoverGame();
        game.Run(2);
        GameDataController.instance.OpenStockCard();
        game.Run(5);
        Assert.True(CardGame.Data.isVictory);
        Assert.True(game.Table.HaveReceivedVictoryEvent);
    }

    [Fact]
    public void A_closed_up_column_stays_closed_up_when_the_task_is_won()
    {
        game.Lay("1: Ah; 7: -2c -4c -6s -7s -8c -9c Ks Qh Jc Td 9s 8h 7c 6d 5s 4h 3c 2d", GameMode.PushMap);
        // The two is the last card of the column, so any change in the spacing above it adds up in
        // its position.
        var before = game.Card("2d").Transform.Position;
        GameDataController.instance.ForceVictoryRightNow();
        game.Run(1);
        Assert.Equal(before, game.Card("2d").Transform.Position);
    }
}
