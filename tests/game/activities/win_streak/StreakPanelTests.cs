/*
 * Checks what the player sees of a streak of wins: the result panel's bar and counter, the bubble
 * while the streak is locked, the warning before a deal is given up, and the buttons at the table
 * and in the hall. Every test starts its own game through StartWithStreak, which sets the wins
 * directly. Win forces a victory and waits for the result, while AskForReplay stops at the open
 * warning and leaves the choice to its caller.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.StreakTableTests;

namespace Pelvane.Tests;

public class StreakPanelTests
{
    const string Warning = "CommonLoseStreakPanel",
        Overview = "CommonBuffActivityPanel",
        Result = "GameNewResultPanel";

    static int Wins => ActivityQuery.Instance.GetNowStreakTime();

    static void Win(FeatureGame game)
    {
        // This call alone must count the win, as the test that kills the game sends no event; the
        // event is what leads on to the result panel.
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        // The panel shows its contents only after it knows whether an advert comes first.
        game.RunUntilShown(Result + "/ctn_win");
    }

    static void AskForReplay(FeatureGame game)
    {
        game.Tap("MainPanel/btn_play");
        game.Run(.5f);
        // The choice of deals does not have to appear, so its replay button is tapped only if it
        // does.
        if (Shows("MainSelectDealPanel"))
            game.Tap("MainSelectDealPanel/btn_replay");
        game.RunUntilShown(Warning);
    }

    static float BarWidth(string panel) => ((RectTransform)Find(panel + "/bar_progress").Transform).SizeDelta.X;

    /// <summary>
    /// After 3 wins this one makes 4, so the text reads 4/5 and the bar is 0.8 of 633. After 4 it
    /// makes 5: the text turns to the next tank, 5/8, but the bar is expected at half, not at 5/8.
    /// From the tenth win the bar stays full and a null says that no count is shown.
    /// </summary>
    [Theory]
    [InlineData(3, 633 * .8f, "4/5"), InlineData(4, 633 * .5f, "5/8"), InlineData(9, 633f, null), InlineData(12, 633f, null)]
    public void A_win_fills_its_tank_on_the_result_panel(int winsBefore, float barWidth, string? nextTank)
    {
        using var game = StartWithStreak(winsBefore);
        Win(game);
        game.Run(6); // The bar takes its time.
        Assert.Equal(winsBefore + 1, Wins);
        Assert.Equal($"{Wins}", Words(Result + "/text_winStreakCount"));
        Assert.Equal(barWidth, BarWidth(Result), tolerance: .1f);
        Assert.Equal(nextTank, Shows(Result + "/ctn_winStreak/count") ? Words(Result + "/ctn_winStreak/count") : null);
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(29, 0), InlineData(30, 1)]
    public void The_first_win_that_counts_is_that_of_the_unlock_level(int level, int wins)
    {
        using var game = StartWithStreak(0, level);
        game.Tap("MainPanel/btn_streak");
        // Below level 30 the button brings up a bubble, from there on the overview, which must be
        // left before the win.
        game.RunUntilShown(wins == 0 ? "widget_activityEntry/bubble" : Overview);
        if (wins > 0)
            game.Tap(Overview + "/btn_play");
        Win(game);
        Assert.Equal((wins, wins > 0), (Wins, Shows(Result + "/ctn_winStreak")));
        Assert.Equal(wins > 0, Shows(Result + "/text_winStreakCount"));
    }

    [Fact]
    public void Escape_closes_the_bubble_of_the_locked_streak_before_anything_else()
    {
        const string bubble = "widget_activityEntry/bubble";
        using var game = StartWithStreak(0, level: 29);
        game.Tap("MainPanel/btn_streak");
        game.RunUntilShown(bubble);
        game.Escape();
        game.Run(.1f);
        // The first Escape may close just the bubble; only the second may reach the question about
        // quitting.
        Assert.False(Shows(bubble) || UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
        game.Escape();
        game.RunUntilShown("CommonQuitGameTipPanel");
    }

    [Fact]
    public void A_win_counts_even_when_the_game_is_killed_before_the_result()
    {
        using var game = StartWithStreak(2);
        // No victory event follows, so the result panel cannot be what counts the third win.
        GameDataController.instance.ForceVictoryRightNow();
        game.Run(.1f);
        game.Kill();
        Assert.Equal(3, Wins);
    }

    [Fact]
    public void The_table_counts_a_win_beside_its_result()
    {
        using var game = StartWithStreak(2);
        Win(game);
        Assert.Equal("3 in a row", Words("MainPanel/btn_streak/words"));
    }

    [Fact]
    public void Giving_up_a_deal_warns_first_and_ends_the_streak_only_after_the_countdown()
    {
        using var game = StartWithStreak(4);
        // Listening starts before the first request, so the count also proves that continuing
        // dealt nothing.
        var deals = Listen<KlondikeDealCardsEventArgs>();
        AskForReplay(game);
        Assert.Equal("4/5", Words(Warning + "/progress"));
        game.Tap(Warning + "/btn_continue");
        game.RunUntilGone(Warning);

        AskForReplay(game);
        game.Run(1);
        // The press goes straight to the button's place one second into the countdown. It must do
        // nothing: 3.5 seconds later the streak is still 4 and no deal has come.
        var button = Find(Warning + "/btn_action").Transform.Position;
        game.Hand.Tap(new(button.X, button.Y));
        game.Run(3.5f);
        Assert.Equal((4, 0), (Wins, deals.Count));

        game.Tap(Warning + "/btn_action");
        game.RunUntil(() => deals.Count == 1);
        game.Run(3);
        Assert.Equal(0, Wins);
        // With the streak back at 0 no tank is full, so the new deal must start with empty
        // foundations.
        Assert.All(Piles.Foundations, static pile => Assert.Empty(CardGame.Cards[pile].upCards));
        Assert.Equal("0 in a row", Words("MainPanel/btn_streak/words"));
    }

    [Fact]
    public void Who_keeps_the_deal_at_the_warning_is_not_asked_about_the_new_rule_again()
    {
        const string Question = "MainDrawThreeTipPanel";
        using var game = StartWithStreak(4);
        // Changing the rule asks for a new deal, and accepting that leads to the warning, since
        // the streak of 4 is at stake. Continuing there must settle both questions.
        UserDataController.instance.ChangeSetState(SetType.Draw3);
        game.RunUntilShown(Question);
        game.Tap(Question + "/btn_deal");
        game.RunUntilShown(Warning);
        game.Tap(Warning + "/btn_continue");
        game.RunUntilGone(Warning);
        Assert.False(Shows(Question));
    }

    [Fact]
    public void The_hall_shows_the_wins_of_another_computer_before_a_game_was_chosen_on_this_one()
    {
        using var game = StartWithStreak(3);
        // With the game type at 0 the hall has to show the streak without relying on a chosen
        // game.
        Model<GameModel>().CurGameType.Value = 0;
        game.GoHome();
        game.RunUntilShown("TruckMainPanel/btn_streak");
        Assert.Equal("3 in a row", Words("TruckMainPanel/btn_streak/words"));
    }

    [Fact]
    public void The_halls_overview_shows_the_tanks_keeps_the_switch_and_leads_to_the_table()
    {
        using var game = StartWithStreak(3);
        game.GoHome();
        game.Tap("TruckMainPanel/btn_streak");
        game.RunUntilShown(Overview);
        // With 3 wins the first tank is full and shows its bare limit, the second is being filled
        // and shows 3/5, and the later ones show their limits.
        Assert.Equal(["3", "3/5", "8", "10"], Enumerable.Range(1, 4).Select(static tank => Words($"{Overview}/tank_{tank}/wins")));
        Assert.True(Shows(Overview + "/tank_1/full") && !Shows(Overview + "/tank_2/full"));
        game.Tap(Overview + "/useSwitch");
        game.Tap(Overview + "/btn_play");
        game.RunUntilTableIsReady();
        Assert.False(ActivityQuery.Instance.IsUseStreakBuff());
        // The first tank is full, so an empty foundation shows that the switch turned off in the
        // hall also holds at the table.
        Assert.Empty(CardGame.Cards[PilesType.Foundation1].upCards);
        game.AssertAllIsWell();
    }
}
