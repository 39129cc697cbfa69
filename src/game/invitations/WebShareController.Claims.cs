// This part claims and grants the rewards. The panels only show them, because they may be gone when a response arrives.

partial class WebShareController
{
    /// <summary>
    /// Each claim is identified by a string: the friend target, the entered code or the share type.
    /// The constructor gives each one its address, a method that adds the request's fields and a
    /// method that grants the reply.
    /// </summary>
    readonly RepeatableClaim<GetShareRewardResult> taskClaims;
    readonly RepeatableClaim<ShareInputCodeInfo> codeClaims;
    readonly RepeatableClaim<ShareInvitedRewardInfo> invitedClaims;

    /// <summary>
    /// OnGetShareTask calls this before it posts its own request for the list.
    /// </summary>
    void RepeatUnansweredClaims()
    {
        taskClaims.RepeatUnanswered();
        codeClaims.RepeatUnanswered();
        invitedClaims.RepeatUnanswered();
    }

    /// <summary>
    /// Only reports errors; the reward itself is granted by the method given to the claim in the
    /// constructor.
    /// </summary>
    static void OnClaimEnd(string body) => ShowIfError(WebResult.Read<WebResult>(body));

    // ---- the reward for a number of friends ----

    void OnGetShareRewardEvent(WebGetShareRewardEvent e) => taskClaims.Send($"{e.shareTarget}", OnClaimEnd);

    static void AddTaskFields(WebCommand command, string target) => WithDevice(command).With("sharetarget", target);

    /// <summary>
    /// The final event lets ShareEntrance mark the task as received, using the target from the
    /// reply and not the one that was sent.
    /// </summary>
    void GrantTaskReward(string target, GetShareRewardResult reply)
    {
        var display = ClaimedRewards.DisplayFor(UICfg.ShareListPanel);
        ClaimedRewards.Grant(reply.award.Select(static award => award.ToReward()), PropSource.shareTask, display);
        new ClaimShareRewardTAEvent { claimsharerewardid = target }.Track();
        this.SendEvent(new ShareRewardGetCompleteEvent(reply.sharetarget, reply.award));
    }

    // ---- a friend's code ----

    void OnInputShareCode(WebInputShareCodeEvent e) => codeClaims.Send(e.shareCode, OnInputShareCodeEnd, ENUM_LOADING_TYPE.loading_normal);

    static void AddCodeFields(WebCommand command, string code) => command.With("sharetype", ShareType).With("sharecode", code);

    /// <summary>
    /// Tracks refusals only, because AcceptCode tracks the accepted codes.
    /// </summary>
    static void OnInputShareCodeEnd(string body)
    {
        var reply = WebResult.Read<WebResult>(body);
        if (reply.code != WebResultCode.Success)
            new InvitationCodeInputResultTAEvent { inputResult = InvitationCodeInputResultTAEvent.Refused }.Track();
        ShowIfError(reply);
    }

    /// <summary>
    /// An accepted code binds the player to the friend just as a link does. Emptying ShareData
    /// therefore keeps OnTryBindShareLink from sending a link that is still waiting.
    /// </summary>
    void AcceptCode(string code, ShareInputCodeInfo reply)
    {
        RememberBinding(reply.share_staticid);
        User.ShareData.Value = "";
        GrantInvitedReward(reply.award);
        new InvitationCodeInputResultTAEvent
        {
            inputResult = InvitationCodeInputResultTAEvent.Accepted,
            friendid = reply.share_staticid ?? "",
        }.Track();
    }

    // ---- the invited player's own reward ----

    void OnClaimInvitedReward(WebShareClaimInvitedRewardEvent e) =>
        invitedClaims.Send($"{e.shareType}", OnClaimEnd, ENUM_LOADING_TYPE.loading_normal);

    static void AddInvitedFields(WebCommand command, string shareType) => command.With("sharetype", shareType);

    /// <summary>
    /// Reached from an accepted code as well as from the separate claim, so both end in the same
    /// event and ShareEntrance needs to hear only that one.
    /// </summary>
    void GrantInvitedReward(List<ShareAward> awards)
    {
        var display = ClaimedRewards.DisplayFor(UICfg.ShareListPanel, RewardDisplay.GiftBox);
        ClaimedRewards.Grant(awards.Select(static award => award.ToReward()), PropSource.invitedReward, display);
        this.SendEvent(new ShareGainInvitedRewardEvent(awards));
    }
}
