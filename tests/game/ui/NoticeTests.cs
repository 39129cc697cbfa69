/*
 * Checks that time spent minimised does not use up a notice: after 5 hidden seconds it still shows
 * for 1 second, and it is gone 3 seconds later.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class NoticeTests
{
    [Fact]
    public void A_notice_that_comes_while_the_window_is_minimised_waits_for_the_player()
    {
        using var game = new FeatureGame();
        Engine.Input.Add(new(InputKind.Hidden));
        game.Frame();
        CommonTipPanel.ShowTip("garage_complete");
        game.Run(5);
        Engine.Input.Add(new(InputKind.Shown));
        game.Run(1);
        Assert.True(Shows("CommonTipPanel"));
        game.Run(3);
        Assert.False(Shows("CommonTipPanel"));
    }
}
