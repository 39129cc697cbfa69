/// <summary>Sends the requests about invitations, for the player who invites and for the one who was invited.</summary>
public sealed partial class WebShareController : ServerController
{
    /// <summary>The only kind of invitation that there is.</summary>
    public const int ShareType = 1;

    /// <summary>
    /// True while a bind request is under way, since a login and the end of a cloud save can both
    /// trigger one in quick succession.
    /// </summary>
    bool mIsUploadingShareData;

    /// <summary>Whether the latest report of the player's level has not been answered.</summary>
    readonly PlayerPrefsBooleanProperty isLevelUnreported = new(DataKeyConst.InvitationLevelUnreported, false);

    UserModel User => this.GetModel<UserModel>();

    /// <summary>
    /// Connects each event to its handler. The claims are built here because they take instance
    /// methods, which a field initializer cannot refer to.
    /// </summary>
    public WebShareController()
    {
        taskClaims = new("/v2/share/complete", AddTaskFields, GrantTaskReward);
        codeClaims = new("/v2/share/inputsharecode", AddCodeFields, AcceptCode);
        invitedClaims = new("/v2/share/invitedrereward", AddInvitedFields, (_, reply) => GrantInvitedReward(reply.award));

        Handle<WebGetShareTaskBaseEvent>(_ => OnGetShareTaskBase());
        Handle<WebGetShareTaskEvent>(OnGetShareTask);
        Handle<WebGetShareLinkEvent>(_ => OnGetShareLink());
        Handle<WebTryBindShareLinkEvent>(_ => OnTryBindShareLink());
        Handle<WebTryReportShareReachEvent>(OnTryReportShareReach);
        Handle<WebGetShareRewardEvent>(OnGetShareRewardEvent);
        Handle<WebInputShareCodeEvent>(OnInputShareCode);
        Handle<WebShareClaimInvitedRewardEvent>(OnClaimInvitedReward);
        Handle<UserLoginSuccessEvent>(_ =>
        {
            // Both steps check for themselves whether anything is left to send, so repeating them
            // at every login is harmless.
            this.SendEvent(new WebTryBindShareLinkEvent());
            RepeatLevelReport();
        });
        Handle<SynchronieResultEvent>(OnSynchronieResult);
    }

    /// <summary>A cloud save has ended, which is a good moment to repeat what has failed.</summary>
    void OnSynchronieResult(SynchronieResultEvent e)
    {
        this.SendEvent(new WebTryBindShareLinkEvent());
        RepeatLevelReport();
        taskClaims.RepeatAfter(e);
        codeClaims.RepeatAfter(e);
        invitedClaims.RepeatAfter(e);
    }

    /// <summary>
    /// Already adds the share type, so only commands that are built without this method add it
    /// themselves.
    /// </summary>
    static WebCommand WithDevice(WebCommand command) =>
        command.With("deviceinfo", Platform.Instance.GetSaveDeviceInfoJson()).With("sharetype", ShareType);

    static void Post(WebCommand command, ENUM_LOADING_TYPE loading = ENUM_LOADING_TYPE.loading_none) =>
        WebManager.Instance.Post(command, loading);

    /// <summary>
    /// Does nothing on success, so callers can pass any reply without checking it first.
    /// </summary>
    static void ShowIfError(WebResult reply)
    {
        if (reply.code != WebResultCode.Success)
            ErrorCodeHandleManager.Instance.HandleShareError(reply.code, reply.reason);
    }

    // ---- the player who invites ----

    void OnGetShareTask(WebGetShareTaskEvent e)
    {
        RepeatUnansweredClaims();
        // The closure remembers whether the player asked for the list, because the reply does not
        // say so. Errors of a request made in the background stay silent.
        var command = new WebCommand("/v2/share/task_list", body => OnGetShareTaskEnd(body, showsErrors: e.playerClickAskShareList));
        Post(WithDevice(command), ENUM_LOADING_TYPE.loading_normal);
    }

    void OnGetShareTaskEnd(string body, bool showsErrors)
    {
        var reply = WebResult<GetShareTaskResult>.Read(body);
        // The list must not be null, because ShareEntrance keeps it and searches it. An empty list
        // is accepted.
        if (reply is { code: WebResultCode.Success, data: { task_list: not null } tasks })
        {
            // The user's analytics property comes from the first task's progress; an empty list
            // leaves it unchanged.
            if (tasks.task_list is [var first, ..])
                ThinkingAnalyticsSdk.Instance.InviteFriendUserSet(first.progress);
            this.SendEvent(new ShareTaskGetCompleteEvent(tasks));
            return;
        }
        if (showsErrors)
            ShowIfError(reply);
        // Sent after every failure, whether or not an error was shown, so that a listener learns
        // that no list will come.
        this.SendEvent(new ShareTaskGetFailedEvent());
    }

    void OnGetShareLink()
    {
        // The block is handed to the callback, which has to release it, or clicks would stay
        // blocked after the reply.
        var block = UIRoot.Instance.BlockClicks(UIRoot.Instance);
        Post(WithDevice(new("/v2/share/link", body => OnGetShareLinkEnd(body, block))), ENUM_LOADING_TYPE.loading_normal);
    }

    void OnGetShareLinkEnd(string body, ClickBlock block)
    {
        // Comes before the reply is read, so that nothing in the handling below can keep the
        // clicks blocked.
        block.Release();
        var reply = WebResult<GetShareLinkResult>.Read(body);
        new ClickShareButtonTAEvent
        {
            clicksharebuttonsuccess = reply.code == WebResultCode.Success,
            clicksharebuttonerrorcode = FormattableString.Invariant($"{reply.code}"),
        }.Track();
        ShowIfError(reply);
        if (reply is { code: WebResultCode.Success, data.share_link: { } link })
            this.SendEvent(new ShareLinkGetCompleteEvent(link));
    }

    // ---- the player who was invited ----

    void OnGetShareTaskBase()
    {
        // Without a login nothing is sent; ShareEntrance asks again when the login succeeds.
        if (User.isLogin)
            Post(new WebCommand("/v2/share/taskbase", OnGetShareTaskBaseEnd).With("sharetype", ShareType));
    }

    void OnGetShareTaskBaseEnd(string body)
    {
        // A failure passes silently, since the player did not ask for this summary.
        if (WebResult<ShareBaseInfo>.Read(body) is not { code: WebResultCode.Success, data: { } summary })
            return;
        this.SendEvent(new ShareGetTaskBaseCompleteEvent(summary));
        // The binding may have been made on another computer, or by a request whose response was lost.
        if (summary is { isinvited: > 0, invitedtaskcomplete: <= 0 } && !User.NeedReportShareReachLevel.Value)
            RememberBinding(summary.share_staticid);
    }

    void OnTryBindShareLink()
    {
        // Nothing to bind, no login or a request under way ends the attempt. ShareData is kept, so
        // a later login or cloud save can try again.
        if (User.ShareData.Value == "" || !User.isLogin || mIsUploadingShareData)
            return;
        mIsUploadingShareData = true;
        Post(WithDevice(new("/v2/share/bindaccount", OnBindShareLinkEnd)).With("sd", User.ShareData.Value));
    }

    void OnBindShareLinkEnd(string body)
    {
        // Cleared for every reply, also a failed one, or no further attempt could start.
        mIsUploadingShareData = false;
        if (WebResult<BindShareLinkResult>.Read(body) is not { code: WebResultCode.Success, data: { } binding })
            return;
        // From here on the binding is certain, and only now may the waiting link data be dropped.
        RememberBinding(binding.share_staticid);
        User.ShareData.Value = "";
    }

    /// <summary>
    /// A link, an entered code and the server's summary can each lead here. BindSuccess lets only
    /// the first of them through, so the success is tracked once and the level reports are not
    /// started again after they have ended.
    /// </summary>
    void RememberBinding(string? inviter)
    {
        if (User.BindSuccess.Value)
            return;
        new InviteFriendSuccessTAEvent { friendid = inviter }.Track();
        User.BindSuccess.Value = true;
        // Must be set before ReportLevel, which sends nothing while it is false.
        User.NeedReportShareReachLevel.Value = true;
        ReportLevel(); // Who has played for a while counts for his friend at once.
    }

    /// <summary>A win may have been reported in vain, and perhaps no other one follows.</summary>
    void RepeatLevelReport()
    {
        if (isLevelUnreported.Value)
            ReportLevel();
    }

    /// <summary>
    /// Adds the two level counts together and calls the handler directly, without going through the
    /// event.
    /// </summary>
    void ReportLevel() =>
        OnTryReportShareReach(new(BlockModel.OfPlayer.BlockNewDealCnt.Value + PushMapDataQuery.instance.CurPushMapCompleteLevelCount()));

    void OnTryReportShareReach(WebTryReportShareReachEvent e)
    {
        // Noted before the login check, so a win made while logged out is remembered and
        // RepeatLevelReport sends it later. If no report is needed any more, this also clears an
        // old note.
        isLevelUnreported.Value = User.NeedReportShareReachLevel.Value;
        if (!isLevelUnreported.Value || !User.isLogin)
            return;
        // The event counts the block puzzles that were begun here, and the player may have won his on another computer.
        int level = Math.Max(e.completeLevelCount, this.GetModel<GameModel>().GetLevelProgress());
        // The larger number counts: with 12 in the event and a level progress of 30, 30 is sent.
        Post(WithDevice(new("/v2/share/levelfinish", OnReportShareReachEnd)).With("finishlevel", level));
    }

    void OnReportShareReachEnd(string body)
    {
        // A failed report leaves the note set, so the next login or cloud save repeats it.
        if (WebResult<ReachShareLevelResult>.Read(body) is not { code: WebResultCode.Success, data: { } verdict })
            return;
        isLevelUnreported.Value = false;
        if (verdict.stop_report_type == ReachShareLevelResult.TargetReached)
            new FriendGamesCompletedTAEvent { friendid = verdict.share_staticid }.Track();
        // Either verdict ends the reports for good, as OnTryReportShareReach then returns early.
        // With any other verdict, later wins are still reported.
        if (verdict.stop_report_type is ReachShareLevelResult.TargetReached or ReachShareLevelResult.NotInvited)
            User.NeedReportShareReachLevel.Value = false;
    }
}
