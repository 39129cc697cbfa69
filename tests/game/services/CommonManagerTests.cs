/*
 * Checks that a replay adds to the play count of its deal, and that two rewards sent in one event
 * are shown in turn.
 */
namespace Pelvane.Tests;

public class CommonManagerTests
{
    [Fact]
    public void Deals_are_counted_and_rewards_come_one_after_the_other()
    {
        using var game = new ShellGame();
        // Asking for the instance brings the manager into being before the first deal; the value
        // is not needed.
        _ = CommonManager.Instance;
        game.NewDeal();
        string deal = CardGame.Data.curLevelStr!;
        game.NewDeal(type: DealType.Replay);
        Assert.Equal(2, CardGame.Model<StatisticModel>().levelPlayCountMap[deal]);

        CardGame.Send(
            new ShowMultiOrderGainRewardEvent([
                [new(GamePropId.Gem, 1)],
                [new(GamePropId.Gem, 2)],
            ])
        );
        // The second reward may come only after the first panel was closed.
        foreach (int count in new[] { 1, 2 })
        {
            game.Run(2);
            var panel = (CommonGainRewardPanel)UIKit.GetPanel(UICfg.CommonGainRewardPanel)!;
            Assert.Equal(count, ((CommonGainRewardPanelData)panel.Info!.UIData!).rewardList.Single().Count);
            panel.CloseSelf();
        }
        game.Run(2);
        Assert.False(UIKit.IsOpen(UICfg.CommonGainRewardPanel));
    }
}
