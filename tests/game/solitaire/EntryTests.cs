/*
 * Checks when a player who enters a game is asked which one to play. Two values, set first by each
 * test, decide it: the list of offered games and the current type, where 0 means no choice yet.
 * TryEnterGame opens the panel when there is something to choose, and EnsureGameType settles the
 * type without asking.
 */
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public sealed class EntryTests : IDisposable
{
    readonly CardGame world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Returns false in both tests, so the panel is what tells the cases apart.
    /// </summary>
    static bool Enter() =>
        GameEnterFlowController.Instance.TryEnterGame(
            DealEntrance.WinStreakPanel_Play,
            recordAudioTime: true,
            stopMusic: true,
            increaseBlockClickCount: false
        );

    /// <summary>Each row gives the games that the server offers, the earlier choice and the game that is then played.</summary>
    [Theory]
    [InlineData(new[] { 2 }, 0, 2)]
    [InlineData(new int[0], 0, 1)]
    [InlineData(null, 0, 1)]
    [InlineData(new[] { 2, 1 }, 1, 1)]
    public void Who_has_no_choice_is_not_asked(int[]? offered, int chosen, int played)
    {
        CardGame.Game.SupportGame.supportgames = offered?.ToList();
        CardGame.Game.CurGameType.Value = chosen;
        Assert.False(Enter()); // it leads there from the hall alone
        Assert.Null(UIKit.GetPanel(UICfg.CommonSelectGamePanel));
        // A lone offer is taken, a missing or empty list falls back to 1, and an earlier choice
        // stands.
        GameEnterFlowController.Instance.EnsureGameType();
        Assert.Equal(played, CardGame.Game.CurGameType.Value);
    }

    [Fact]
    public void The_player_chooses_between_the_games_that_are_offered()
    {
        CardGame.Game.SupportGame.supportgames = [2, 3];
        CardGame.Game.CurGameType.Value = 0;
        Assert.False(Enter());
        var panel = Assert.IsType<CommonGameSelectTipPanel>(UIKit.GetPanel(UICfg.CommonSelectGamePanel));
        Assert.Equal((false, true), (panel.solitaireBtn.Object.ActiveSelf, panel.blockBtn.Object.ActiveSelf));
        // The click stores the choice and closes the panel.
        panel.blockBtn.onClick_Zanth.Raise();
        Assert.Equal(2, CardGame.Game.CurGameType.Value);
        Assert.Null(UIKit.GetPanel(UICfg.CommonSelectGamePanel));
        Assert.Equal(0, world.Errors);
    }
}
