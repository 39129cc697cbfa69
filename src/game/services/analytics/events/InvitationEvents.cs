/*
 * Holds the analytics events for sharing the game and inviting friends, from opening the share
 * page to claiming the reward.
 */
namespace Sdk.ThinkingAnalytics;

public sealed class OpenSharePageTAEvent() : AbstractTAEvent("opensharepage")
{
    public string opensharepagefrompanel = "";
}

public sealed class ClickShareButtonTAEvent() : AbstractTAEvent("clicksharebutton")
{
    /// <summary>
    /// Starts as false with an empty error code, so a successful share must set this to true
    /// explicitly.
    /// </summary>
    public bool clicksharebuttonsuccess;
    public string clicksharebuttonerrorcode = "";
}

public sealed class ShareSuccessTAEvent() : AbstractTAEvent("sharesuccess");

public sealed class OpenInvitationCodePanelTAEvent() : AbstractTAEvent("OpenInvitationCodePanel");

public sealed class InvitationCodeInputResultTAEvent() : AbstractTAEvent("InvitationCodeInputResult")
{
    public const int Accepted = 1,
        Refused = 2;

    public string friendid = "";
    /// <summary>
    /// Accepted or Refused. The default 0 is neither, so the caller must set it.
    /// </summary>
    public int inputResult;
}

public sealed class InviteFriendSuccessTAEvent() : AbstractTAEvent("invitefriendsuccess")
{
    public string? friendid;
}

public sealed class FriendGamesCompletedTAEvent() : AbstractTAEvent("friendgamescompleted")
{
    public string? friendid;
}

public sealed class ClaimShareRewardTAEvent() : AbstractTAEvent("claimsharereward")
{
    public string claimsharerewardid = "";
}
