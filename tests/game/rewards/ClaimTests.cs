/*
 * Checks that the waiting mask of reward claims counts its Begin and End calls, and that ending a
 * claim does not close a mask shown by somebody else. State pairs the helper's own view with
 * whether the panel is open.
 */
namespace Pelvane.Tests;

public sealed class ClaimTests : IDisposable
{
    readonly ShellGame game = new();

    public void Dispose() => game.Dispose();

    static (bool, bool) State => (RewardClaimMaskHelper.IsActive, UIKit.IsOpen(UICfg.CommonNetWaitPanel));

    [Fact]
    public void The_player_waits_until_the_last_claim_is_over()
    {
        RewardClaimMaskHelper.Begin();
        RewardClaimMaskHelper.Begin();
        RewardClaimMaskHelper.End();
        Assert.Equal((true, true), State);
        RewardClaimMaskHelper.End();
        // One End too many must do no harm.
        RewardClaimMaskHelper.End();
        game.Run(1);
        Assert.Equal((false, false), State);
    }

    [Fact]
    public void A_mask_that_somebody_else_shows_stays()
    {
        WebManager.Instance.ShowNetLoading(ENUM_LOADING_TYPE.loading_normal);
        RewardClaimMaskHelper.Begin();
        RewardClaimMaskHelper.End();
        game.Run(1);
        Assert.Equal((false, true), State);
    }
}
