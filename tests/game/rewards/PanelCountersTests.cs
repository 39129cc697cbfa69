/*
 * Reads the wrench and gem counters of several panels while props are won, bought, paid or
 * delivered. Each test owns its game and changes props through GamePropController, either
 * announced by an event or silently. For a win, LevelWrenchForUI and LevelGemForUI name the part
 * of the balance that the result panel has yet to add, so the number shown may lawfully be lower
 * than the number held. Shows and Words then tell what the player sees.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class PanelCountersTests
{
    [Fact]
    public void At_a_dead_end_with_a_wand_in_hand_no_counter_is_bright()
    {
        using var game = TableInGame.Start(level: 30);
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 1);
        UIKit.OpenPanel(UICfg.GameLosePanel);
        // Waits until the button is ready, because counters would also be missing from a panel
        // that is not yet built.
        game.RunUntilReady("GameLosePanel/btn_free");
        Assert.False(Shows("GameLosePanel/widget_wrenchToken") || Shows("GameLosePanel/widget_gem"));
    }

    [Fact]
    public void Coupons_bought_at_the_first_win_with_gems_leave_the_gems_as_the_result_shows_them()
    {
        using var game = TableInGame.Start(level: 2);
        GamePropController.instance.SetPropCountCommand(GamePropId.Gem, 0);
        // Two gems are held, but both are winnings still to be shown, so the result reads 2 - 2 =
        // 0. The reward panel on top must read 0 as well and not give the two away early.
        GamePropController.instance.IncreasePropCountCommand(GamePropId.Gem, PropSource.outputWin, 2, isWithEvent: false);
        CardGame.Game.LevelGemForUI = 2;
        UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
        game.Run(1);
        Assert.Equal("0", Words("GameNewResultPanel/widget_gem"));
        UIKit.OpenPanel(
            UICfg.CommonGainRewardPanel,
            uiData: new CommonGainRewardPanelData { rewardList = [new(GamePropId.RewardCoupons, 5)] }
        );
        Assert.Equal("0", Words("CommonGainRewardPanel/widget_gem"));
    }

    [Fact]
    public void Wrenches_and_gems_that_arrive_over_a_result_come_before_its_winnings()
    {
        using var game = TableInGame.Start(level: 2);
        var props = GamePropController.instance;
        foreach (var prop in (ReadOnlySpan<GamePropId>)[GamePropId.WrenchToken, GamePropId.Gem])
        {
            props.SetPropCountCommand(prop, 50);
            // Each prop stands at 50 + 10 = 60, and the result shows 50 while the win is
            // outstanding.
            props.IncreasePropCountCommand(prop, PropSource.outputWin, 10, isWithEvent: false);
        }
        CardGame.Game.LevelWrenchForUI = CardGame.Game.LevelGemForUI = 10;
        UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
        game.Run(1);
        props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.FromEmail, 3, isWithEvent: true);
        props.IncreasePropCountCommand(GamePropId.Gem, PropSource.FromEmail, 4, isWithEvent: true);
        // The delivered 3 and 4 are shown at once, on top of 50. The ten won follow later and lead
        // to 63 and 64; adding them early would give 63 and 64 here already.
        Assert.Equal(("53", "54"), (Words("GameNewResultPanel/widget_wrenchToken"), Words("GameNewResultPanel/widget_gem")));
        game.RunUntil(static () => Blocks == 0);
        game.Escape();
        game.RunUntil(static () =>
            Words("GameNewResultPanel/widget_wrenchToken") == "63" && Words("GameNewResultPanel/widget_gem") == "64"
        );
    }

    [Fact]
    public void A_counter_that_was_hidden_during_a_payment_does_not_count_down_once_more()
    {
        using var game = TableInGame.Start(level: 2);
        var props = GamePropController.instance;
        props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.FromEmail, 50, isWithEvent: true);
        var counter = Find("MainPanel/widget_wrenchToken");
        string before = Words("MainPanel/widget_wrenchToken");
        // The payment and a whole frame pass while the counter is inactive. When it returns it
        // must show the lower number, taken off once: ten below the earlier text, not twenty.
        counter.SetActive(false);
        props.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.refitConsume, 10, isWithEvent: true);
        game.Frame();
        counter.SetActive(true);
        game.Frame();
        Assert.Equal($"{int.Parse(before) - 10}", Words("MainPanel/widget_wrenchToken"));
    }

    [Fact]
    public void The_first_gems_bring_their_counter_into_the_open_workshop()
    {
        using var game = new FeatureGame();
        // Without gems the workshop has no gem counter. The announced gain must bring it up within
        // one frame, already with the new number.
        Assert.False(Shows("TruckMainPanel/widget_gem"));
        GamePropController.instance.IncreasePropCountCommand(GamePropId.Gem, PropSource.FromEmail, 15, isWithEvent: true);
        game.Frame();
        Assert.Equal("15", Words("TruckMainPanel/widget_gem"));
    }
}
