/*
 * Checks that a computer left right after some event takes over what was bought elsewhere in the
 * meantime. BeginOnTwoComputers signs June in on both computers and ends on "device"; the test
 * then does one thing there and calls BuyElsewhereAndComeBack, which earns gems on "laptop",
 * returns and compares. That order is fixed, because the second helper relies on the laptop being
 * signed in already.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>
/// The player does something, closes the game at once and buys something on another computer. What he did before must not count as played later, or
/// the next start here would undo the purchase.
/// </summary>
public sealed class CloseAndGoOnTests
{
    static void BeginOnTwoComputers(FeatureGame game)
    {
        game.Bind("June");
        game.Escape();
        game.SignInOn("laptop", "June", static () => Progress(steps: 0, wrenches: 0));
        game.MoveTo("device");
        game.Run(3);
    }

    static void BuyElsewhereAndComeBack(FeatureGame game)
    {
        game.MoveTo("laptop");
        Settle(game);
        GamePropController.instance.IncreasePropCountCommand(GamePropId.Gem, PropSource.freeGet, 77, isWithEvent: true);
        Settle(game);
        // Read only after the save has settled, and not assumed to be 77, because the laptop may
        // have held gems before.
        int gems = Career.Gems;
        game.MoveTo("device");
        Settle(game);
        Assert.Equal(gems, Career.Gems);
    }

    /// <summary>
    /// Answers an open question and waits until no save is running. Moving on earlier could leave
    /// the gems unsent, or the newer copy not yet applied.
    /// </summary>
    static void Settle(FeatureGame game)
    {
        game.Run(4);
        if (Shows("CommonQuestionTipPanel"))
        {
            // Only the question about newer progress leads to a restart, and its text has to be
            // read before the tap closes the panel.
            bool isAboutNewerProgress = Words("CommonQuestionTipPanel/text_des").StartsWith("Newer", StringComparison.Ordinal);
            game.Tap("CommonQuestionTipPanel/btn_yes");
            if (isAboutNewerProgress)
                game.RunThroughRestart();
        }
        game.RunUntil(static () => !SynchroniesController.Instance.IsSynchronizing);
    }

    [Theory, InlineData("task"), InlineData("gift"), InlineData("purchase")]
    public void After_something_received(string what)
    {
        using var game = TaskGame.Start();
        BeginOnTwoComputers(game);
        TaskGame.Tasks.AddDTCurUseMagicCountLocal();
        if (what == "purchase")
        {
            game.OpenShop();
            game.Buy("pkg_100");
            game.RunUntilShown(Shopper.Rewards);
        }
        else if (what == "gift")
        {
            game.Tap("widget_emailEntry/button");
            game.Tap("CommonFeedbackAndEmailPanel/btn_read");
            game.Tap("CommonEmailDetailPanel/btn_claim");
            game.RunUntilShown(Shopper.Rewards);
        }
        else
        {
            game.OpenTasks();
            game.Claim(TaskGame.Wand);
        }
        // Kept short, so that the purchase elsewhere follows closely on the reward.
        game.Run(1);
        BuyElsewhereAndComeBack(game);
    }

    [Fact]
    public void In_a_race()
    {
        using var player = new SeasonPlayer();
        // The guide's hand is closed and the settings are opened because the sign-in of
        // BeginOnTwoComputers starts from there.
        UIKit.ClosePanel(UICfg.CommonGuideHandPanel);
        player.Game.Run(1);
        UIKit.OpenPanel(UICfg.MainSettingPanel);
        BeginOnTwoComputers(player.Game);
        player.EnterRaceHall();
        player.PlayUntil(static () => RaceSimulator.Instance != null, SeasonPlayer.RaceButton);
        player.Game.Run(1);
        BuyElsewhereAndComeBack(player.Game);
    }

    [Fact]
    public void After_a_skipped_advert()
    {
        using var game = new FeatureGame(static () => AdvertGame.Prepare(30));
        BeginOnTwoComputers(game);
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.PassQuietTime();
        game.DealFromMenu();
        game.Tap("AdvertPanel/skip");
        game.RunUntilGone("AdvertPanel");
        game.Run(1);
        BuyElsewhereAndComeBack(game);
    }

    [Fact]
    public void While_the_cards_of_a_won_deal_still_fly()
    {
        using var game = new FeatureGame(static () => GarageGame.Reach(30));
        BeginOnTwoComputers(game);
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.Run(3);
        // The win is forced, and the single short run after it ends while the cards are still
        // moving.
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.Run(1);
        BuyElsewhereAndComeBack(game);
    }
}
