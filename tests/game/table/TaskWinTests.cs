using Zanth;
using Zanth.Common;

namespace Pelvane.Tests;

/// <summary>Tests tasks that are won by a draw or the wand rather than by a move between piles.</summary>
public sealed class TaskWinTests : IDisposable
{
    readonly TableGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("1: 9h; S: 2c", "2c", false)]
    [InlineData("1: -7h Ac; 2: 9h", "7h", true)]
    public void A_task_that_a_draw_or_the_wand_has_done_is_shown_as_won(string piles, string wanted, bool byWand)
    {
        var levels = CardGame.Model<PushMapActivityModel>().PushMapLevelConfig!;
        (levels.type![0], levels.param![0]) = (
            [(int)PushMapTaskLimitType.NoLimit, (int)PushMapTaskTargetType.CardToFlip],
            [0, Position.Card(wanted)]
        );
        game.Lay(piles, GameMode.PushMap);
        Assert.False(CardGame.Data.isVictory);

        if (byWand)
            GameDataController.instance.UseMagicWand(MoveType.MagicWand);
        else
            GameDataController.instance.OpenStockCard();
        game.Run(5);
        Assert.True(CardGame.Data.isVictory);
        Assert.True(game.Table.HaveReceivedVictoryEvent);
    }
}
