/*
 * Registers the panels for inviting friends, with one gift and one friend count behind the sample
 * data, so that the list and its rewards agree.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class InvitationSamples : SampleSet
{
    const int Friends = 3;

    /// <summary>
    /// Builds a new list on each read, so a panel that changes its gift leaves the others alone.
    /// </summary>
    static List<ShareAward> Gift => [new("1001", 30), new("1002", 2)];

    public InvitationSamples()
    {
        Add<ShareListPanel>(UILevel.Default, List);
        Add<ShareVerifyCodePanel>(
            UILevel.Default,
            static () => new ShareVerifyCodePanelData(Gift),
            static panel => panel.input_verifyCode.Value = "BKT47ZMP"
        );
        Add<ShareInvitedRewardPanel>(UILevel.Default, static () => new ShareInvitedRewardData(Gift));
        Add<ShareClaimedPanel>(UILevel.Default, static () => new ShareClaimedPanelData(Gift));
    }

    static ShareListPanelData List() =>
        new()
        {
            showinvitedreward = 1,
            invitedReward = Gift,
            task_list =
            [
                Task(target: 1, Gift),
                Task(target: 3, [new("1002", 3), new("1003", 60)]),
                Task(target: 5, [new("1001", 150), new("1004", 2)]),
                Task(target: 10, [new("1001", 400), new("1003", 200), new("1004", 5)]),
            ],
        };

    /// <summary>
    /// Friends sets the state. With 3, target 1 gets finish 1 and receive 1, target 3 gets finish 1
    /// and receive 0, and targets 5 and 10 get 0 for both, so the list shows three different
    /// states.
    /// </summary>
    static ShareTask Task(int target, List<ShareAward> award) =>
        new()
        {
            target = target,
            progress = Friends,
            finish = target <= Friends ? 1 : 0,
            receive = target < Friends ? 1 : 0,
            award = award,
        };
}
