/*
 * Checks when the timed item that doubles wrenches takes effect at the table. One test starts
 * offline and lets the server's time arrive later; the other delivers the item during a deal
 * through the event of an applied cloud copy. Both read the multiplier in GameModel, where 0 means
 * no bonus and 2 means double.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class DoublerTests
{
    [Fact]
    public void Wrenches_are_doubled_as_soon_as_the_server_tells_the_time_at_the_table()
    {
        using var game = new FeatureGame(static () =>
        {
            HallGame.Work(1, stepsLeft: 5);
            GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchRewardMult, PropSource.unknown, 3600, isWithEvent: true);
        });
        // Offline before the restart, so the game reaches the table without the server's time and
        // cannot apply the bonus yet.
        game.Network.IsOffline = true;
        game.Kill();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilShown("GameCard_0");
        game.Run(2);
        Assert.Equal(0, Model<GameModel>().WrenchRewardMulti.Value);

        game.Network.IsOffline = false;
        ServerTimeManager.Instance.SyncServerTime();
        game.RunUntil(static () => Model<GameModel>().WrenchRewardMulti.Value == 2);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_deal_pays_double_once_the_player_has_taken_the_bonus_elsewhere(bool isWon)
    {
        using var game = TableInGame.Start(level: 12);
        if (isWon)
            GameDataController.instance.ForceVictoryRightNow();
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchRewardMult, PropSource.unknown, 3600, isWithEvent: true);
        Send(new CloudCopyAppliedEvent(SynchroniesController.BuildCopy()));
        // A deal that is already won keeps its multiplier of 0; a running one gets the bonus.
        Assert.Equal(isWon ? 0 : 2, Model<GameModel>().WrenchRewardMulti.Value);
    }
}
