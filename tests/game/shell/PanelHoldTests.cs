/*
 * Checks when the clock of a deal stands and when it runs while panels, the window and new deals
 * come and go. The constructor deals, opens the main panel and starts the clock, so each test
 * begins with a running clock. From there a test opens or closes panels through the shared
 * ShellGame and reads the clock, either as a yes or no or as whole seconds played.
 */
namespace Pelvane.Tests;

public sealed class PanelHoldTests : IDisposable
{
    readonly ShellGame game = new();

    public PanelHoldTests()
    {
        game.NewDeal();
        game.Open<MainPanel>(UICfg.MainPanel);
        Clock.StartCountingGameDuration();
    }

    public void Dispose() => game.Dispose();

    static GameDataRecordController Clock => GameDataRecordController.Instance;
    static int SecondsPlayed => CardGame.Model<GameModel>().gameDurationTime;

    /// <summary>
    /// Both closing orders are tried, because the clock must depend on whether a panel is left and
    /// not on which one. Three seconds under the remaining panel add nothing; 2.5 seconds after the
    /// last one closes add 2, as the time is read in whole seconds.
    /// </summary>
    [Theory]
    [InlineData(UICfg.MainSettingPanel, UICfg.GameLosePanel)]
    [InlineData(UICfg.GameLosePanel, UICfg.MainSettingPanel)]
    public void The_clock_stands_until_the_last_of_two_stacked_panels_closes(string closedFirst, string closedLast)
    {
        game.Open<UIPanel>(UICfg.GameLosePanel);
        game.Open<UIPanel>(UICfg.MainSettingPanel);
        int before = SecondsPlayed;

        UIKit.ClosePanel(closedFirst);
        game.Run(3);
        Assert.Equal(before, SecondsPlayed);

        UIKit.ClosePanel(closedLast);
        game.Run(2.5f);
        Assert.Equal(before + 2, SecondsPlayed);
    }

    [Theory]
    [InlineData(UICfg.NoAdTipPanel)]
    [InlineData(UICfg.CommonNoNetWorkPanel)]
    [InlineData(UICfg.CommonQuestionTipPanel)]
    public void The_clock_stands_under_every_panel_that_the_player_has_to_close(string name)
    {
        var panel = game.Open<UIPanel>(name);
        Assert.False(Clock.IsCountingGameDuration());
        panel.CloseSelf();
        Assert.True(Clock.IsCountingGameDuration());
    }

    /// <summary>Window systems may tell the same twice.</summary>
    [Fact]
    public void The_clock_runs_while_the_table_can_be_seen()
    {
        Engine.Input.Add(new(InputKind.FocusLost));
        // Two Hidden in a row must be undone by a single Shown. If each were counted as a hold of
        // its own, the fourth step would still find the clock standing.
        foreach (bool isSeen in (bool[])[true, false, false, true, true])
        {
            Engine.Input.Add(new(isSeen ? InputKind.Shown : InputKind.Hidden));
            game.Run(.1f);
            Assert.Equal(isSeen, Clock.IsCountingGameDuration());
        }
    }

    [Fact]
    public void A_move_below_a_panel_starts_the_clock_only_when_the_panel_closes()
    {
        Clock.StopCountingGameDuration();
        var panel = game.Open<UIPanel>(UICfg.MainStatisticsPanel);
        // A start below a panel is remembered, not lost: it takes effect when the panel closes.
        Clock.StartCountingGameDuration();
        Assert.False(Clock.IsCountingGameDuration());
        panel.CloseSelf();
        Assert.True(Clock.IsCountingGameDuration());
    }

    /// <summary>
    /// The clock was running when the panel opened, so closing it would start the clock again if
    /// the new deal did not cancel that.
    /// </summary>
    [Fact]
    public void A_deal_that_begins_below_a_panel_waits_for_its_first_move()
    {
        var panel = game.Open<UIPanel>(UICfg.MainSelectDealPanel);
        game.NewDeal();
        panel.CloseSelf();
        Assert.False(Clock.IsCountingGameDuration());
    }

    [Fact]
    public void The_clock_stands_on_the_way_from_the_settings_through_the_statistics()
    {
        game.Open<MainSettingPanel>(UICfg.MainSettingPanel).OnStatisticsBtnClick();
        Assert.False(Clock.IsCountingGameDuration());
        UIKit.ClosePanel(UICfg.MainStatisticsPanel);
        Assert.True(Clock.IsCountingGameDuration());
    }

    [Fact]
    public void A_panel_that_is_opened_twice_and_destroyed_without_closing_releases_everything()
    {
        int banners = AdSdk_Zanth.Instance.BannerBlocks;
        game.Open<UIPanel>(UICfg.MainSettingPanel);
        var panel = game.Open<UIPanel>(UICfg.MainSettingPanel);
        // Two openings of the same panel block the banners once, not twice, so one destruction is
        // enough to get back to the first count.
        Assert.Equal((false, banners + 1), (Clock.IsCountingGameDuration(), AdSdk_Zanth.Instance.BannerBlocks));
        panel.Object.Destroy();
        game.Frame();
        Assert.Equal((true, banners), (Clock.IsCountingGameDuration(), AdSdk_Zanth.Instance.BannerBlocks));
    }
}
