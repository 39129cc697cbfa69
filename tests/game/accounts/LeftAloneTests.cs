using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class LeftAloneTests
{
    /// <summary>Otherwise its next save would replace what the player has done on another computer meanwhile.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(5)]
    public void A_game_that_is_left_alone_has_played_nothing(int days)
    {
        using var game = new FeatureGame(static () =>
        {
            Progress(steps: 2, wrenches: 30);
            GarageGame.SetLevel(40);
            GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
        });
        foreach (var prop in (ReadOnlySpan<GamePropId>)[GamePropId.WrenchRewardMult, GamePropId.NoAds])
            GamePropController.instance.IncreasePropCountCommand(prop, PropSource.freeGet, 60, isWithEvent: true);
        game.Run(5);
        game.Save();
        int before = game.Network.Sent(SaveRoute).Count;
        if (days > 0)
            game.Minimise(TimeSpan.FromDays(days));
        game.Run(100);
        Assert.Equal(0, CardGame.Model<GamePropModel>().NoAdsEndTime.Value);
        game.Save();
        Assert.All(game.Network.Sent(SaveRoute).Skip(before), static save => Assert.NotEqual("", save.Fields["agreedcopy"]));
    }

    /// <summary>The game would count as played at its next start, later than the other computer.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_collects_a_task_or_a_gift_and_closes_the_game_at_once_loses_no_purchase_on_another_computer(bool isGift)
    {
        using var game = TaskGame.Start();
        game.Bind("June");
        game.Escape();
        game.MoveTo("laptop", static () => Progress(steps: 0, wrenches: 0));
        game.BeginSwitch("June");
        game.RunThroughRestart();
        game.MoveTo("device");
        game.Run(3);
        TaskGame.Tasks.AddDTCurUseMagicCountLocal();
        if (isGift)
        {
            game.Tap("widget_emailEntry/button");
            game.Tap("CommonFeedbackAndEmailPanel/btn_read");
            game.Tap("CommonEmailDetailPanel/btn_claim");
            game.RunUntilShown("CommonGainRewardPanel");
        }
        else
        {
            game.OpenTasks();
            game.Claim(TaskGame.Wand);
        }
        game.Run(1);

        game.MoveTo("laptop");
        Settle();
        GamePropController.instance.IncreasePropCountCommand(GamePropId.Gem, PropSource.freeGet, 77, isWithEvent: true);
        Settle();
        game.MoveTo("device");
        Settle();
        Assert.Equal(77, Career.Gems);

        void Settle()
        {
            game.Run(4);
            if (Shows("CommonQuestionTipPanel"))
            {
                game.Tap("CommonQuestionTipPanel/btn_yes");
                game.RunThroughRestart();
            }
            game.RunUntil(static () => !SynchroniesController.Instance.IsSynchronizing);
        }
    }
}
