namespace Game.Common;

/// <summary>
/// The cloud save. It posts the whole progress after every lasting change, one request at a time. What is asked for meanwhile is
/// gathered into one further save.
/// </summary>
public sealed partial class SynchroniesController : MonoSingleton<SynchroniesController>, ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
    const string Route = Zanth.Net.WebConst.asynccloud;
    const float RetrySeconds = 10;
    const int AutomaticRetries = 5,
        UserRetries = 1;

    /// <summary>Callers that wait for the outcome of the running save.</summary>
    readonly List<Action<bool>> waiting = [];

    Routine? saving;
    SynchroniesTiming mCurSynchroniesTiming;
    int retriesLeft;

    /// <summary>The server must forget its copy before the next save, because that copy is ahead of what a debug tool has undone.</summary>
    bool mustForgetCopy;

    /// <summary>The player waits for the running save, so its failure is shown.</summary>
    bool isUserWaiting;

    /// <summary>The running save is the last one of an account that the player leaves.</summary>
    bool isLeaving;
    bool showsWaitingPanel;

    /// <summary>The progress that the latest login carries.</summary>
    CloudCopy? sentWithLogin;

    public bool IsSynchronizing => saving != null;

    /// <summary>Whether the latest save has succeeded and nothing has changed since.</summary>
    public bool IsUpToDate => !IsSynchronizing && IsSaved;

    bool IsPlayerWaiting => isUserWaiting || showsWaitingPanel;

    UserModel User => this.GetModel<UserModel>();

    public void Init()
    {
        SaveOn<TruckStepCompleteEvent>(SynchroniesTiming.RefitComplete);
        SaveOn<GameNewResultPanelOpenEvent>(SynchroniesTiming.LevelEnd);
        SaveOn<GamePropChangeEvent>(SynchroniesTiming.PropChange);
        SaveOn<GuideEndEvent>(SynchroniesTiming.GuideEnd);
        SaveOn<GarageSetDecorationEndEvent>(SynchroniesTiming.SetDecoration);
        SaveOn<NoAdsOneYearPurchaseCompletedEvent>(SynchroniesTiming.PurchaseOneYearNoAds);
        // A level counts before its result opens, and many a player closes the game in between.
        SaveOn<PlayerActionEvent>(SynchroniesTiming.Unknown);
        StartRoutine(SaveTheRest());
    }

    void SaveOn<TEvent>(SynchroniesTiming timing) => this.RegisterEvent<TEvent>(_ => TrySynchroniesUserData(timing));

    /// <summary>Saves what has changed without an event, or could not be saved. Without a login, nothing can be.</summary>
    IEnumerator SaveTheRest()
    {
        while (true)
        {
            yield return Wait.RealSeconds(RetrySeconds, wakes: false);
            if (!User.isLogin)
                this.SendEvent(new WebQuickLoginEvent());
            else if (!IsSynchronizing && !IsAboutToReplaceProgress && !IsSaved)
                TrySynchroniesUserData(SynchroniesTiming.Unknown);
        }
    }

    /// <param name="onSynSuccess">Is called once, with whether the server has answered with code 0.</param>
    /// <param name="isFromUser">The player waits, so the save gives up sooner and shows its errors.</param>
    public void TrySynchroniesUserData(
        SynchroniesTiming synchroniesTiming,
        bool showLoading = false,
        Action<bool>? onSynSuccess = null,
        bool isFromUser = false
    )
    {
        mCurSynchroniesTiming = synchroniesTiming;
        isUserWaiting |= isFromUser;
        if (onSynSuccess != null)
            waiting.Add(onSynSuccess);
        if (showLoading)
        {
            showsWaitingPanel = true;
            WebManager.Instance.ShowNetLoading(ENUM_LOADING_TYPE.loading_normal);
        }
        if (!IsSynchronizing)
        {
            retriesLeft = isFromUser ? UserRetries : AutomaticRetries;
            saving = StartRoutine(Save());
        }
        else if (isFromUser && retriesLeft > UserRetries)
            retriesLeft = 0;
    }

    /// <summary>Saves progress that a debug tool has taken back. The server would otherwise restore its copy, which is ahead.</summary>
    public void ReplaceCloudCopy()
    {
        mustForgetCopy = true;
        pending = null;
        TrySynchroniesUserData(SynchroniesTiming.Unknown);
    }

    /// <summary>Makes one attempt to save behind the waiting panel, and leaves it to the caller to explain a failure.</summary>
    public void SaveBeforeLeaving(Action<bool> done)
    {
        isLeaving = true;
        TrySynchroniesUserData(SynchroniesTiming.ReLoading, showLoading: true, done);
        retriesLeft = 0;
    }

    IEnumerator Save()
    {
        // A price is announced before what it buys is recorded, so the copy is built in the next frame.
        yield return null;
        bool hasChangedAccount = false;
        while (true)
        {
            while (IsHeld)
                yield return null;
            if (mustForgetCopy)
                yield return StartRoutine(ForgetCopy());
            if (TryBuildCopy() is not { } sent)
            {
                Finish(new() { code = WebResultCode.ServerErrorInternal });
                yield break;
            }

            WebCommonResult? reply = null;
            Post(sent, text => reply = WebResult.Read<WebCommonResult>(text));
            yield return Wait.For(() => reply != null);
            // The session has ended, and the player goes on as a guest, who has a copy of his own.
            if (reply!.code == WebResultCode.ServerLoginExpired && User.isLogin && !hasChangedAccount)
            {
                hasChangedAccount = true;
                continue;
            }
            if (reply.code == WebResultCode.NetError && retriesLeft > 0)
            {
                if (IsPlayerWaiting)
                    ReleasePlayer(reply);
                yield return WaitForRetry();
                continue;
            }
            if (reply is { code: WebResultCode.Success, cover: SynchroniesConst.ServerCopyIsUnseen })
            {
                Overtake(reply.data);
                continue;
            }
            if (reply is { code: WebResultCode.Success, cover: not SynchroniesConst.ServerCopyWins })
            {
                seenCopy.Value = sent.Digest;
                if (!IsSaved) // Something has changed meanwhile.
                    continue;
            }
            Finish(reply);
            yield break;
        }
    }

    /// <summary>A login may change whose progress this is, and after a change of account the models are empty until the restart.</summary>
    bool IsHeld => ControllerManager.Instance.WebCommonController.IsLoggingIn || isChangingAccount;

    void Post(CloudCopy copy, OnCallBack onReply)
    {
        Log.Info($"Cloud save: {mCurSynchroniesTiming}");
        var command = new WebCommand(Route, onReply)
            .With("clientdata", TextOf(copy))
            .With("seencopy", SeenCopy)
            .With("deviceinfo", Platform.Instance.GetSaveDeviceInfoJson());
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
    }

    IEnumerator ForgetCopy()
    {
        WebResult? reply = null;
        var command = new WebCommand("/developer/forget-cloud-copy", text => reply = WebResult.Read<WebResult>(text));
        WebManager.Instance.Post(command.With("userid", User.Userid.Value), ENUM_LOADING_TYPE.loading_none);
        yield return Wait.For(() => reply != null);
        mustForgetCopy = false;
        if (reply!.code != WebResultCode.Success)
            Log.Warning($"The server keeps its cloud copy, which may bring the old progress back: {reply.code} {reply.reason}");
    }

    /// <summary>The pause ends early when the player starts to wait for the save.</summary>
    IWait WaitForRetry()
    {
        retriesLeft--;
        bool wasWaiting = IsPlayerWaiting;
        var pause = Wait.RealSeconds(RetrySeconds);
        return Wait.For(() => pause.IsOver || IsPlayerWaiting && !wasWaiting);
    }

    /// <summary>
    /// After the first failure the player waits no longer, and the save goes on without him. He reads of the failure here if he has asked for the
    /// save, and otherwise the callers decide what he is told.
    /// </summary>
    void ReleasePlayer(WebCommonResult failure)
    {
        bool showsErrors = isUserWaiting;
        var callers = ReleaseCallers();
        OnSynchroniesError(failure, showsErrors);
        Notify(callers, isSaved: false);
    }

    void Finish(WebCommonResult reply)
    {
        bool isSaved = reply.code == WebResultCode.Success;
        bool showsErrors = isUserWaiting,
            isStaying = !isLeaving;
        var callers = Release();
        if (isSaved)
        {
            if (Version.TryParse(reply.createversion, out _))
                User.RegisterVersionCode.Value = reply.createversion;
            // A newer copy is safe where it is, and must not keep the player who leaves this account.
            if (isStaying && reply.cover == SynchroniesConst.ServerCopyWins)
                TakeNewerCopy(reply.data);
        }
        else
            OnSynchroniesError(reply, showsErrors);
        Notify(callers, isSaved);
        SynCloudEnd();
        this.SendEvent(new SynchronieResultEvent(reply.cover));
    }

    /// <summary>Makes the controller idle and returns the callers that waited.</summary>
    List<Action<bool>> Release()
    {
        saving = null;
        return ReleaseCallers();
    }

    List<Action<bool>> ReleaseCallers()
    {
        List<Action<bool>> callers = [.. waiting];
        waiting.Clear();
        isUserWaiting = isLeaving = false;
        if (showsWaitingPanel)
            WebManager.Instance.RemoveNetLoading();
        showsWaitingPanel = false;
        return callers;
    }

    static void Notify(List<Action<bool>> callers, bool isSaved)
    {
        foreach (var caller in callers)
            Guard.Run("A caller of the cloud save", () => caller(isSaved));
    }

    void OnSynchroniesError(WebResult reply, bool showsErrors)
    {
        Log.Info($"Cloud save failed with code {reply.code}");
        if (showsErrors)
            ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
    }

    /// <summary>After the first restore of a run, the game posts its progress once more.</summary>
    public void SynCloudEnd()
    {
        if (isSyncSuccess)
            TrySynchroniesTrackTime();
        User.IsPlayerEnterGame.Value = true;
    }

    public void TrySynchroniesTrackTime()
    {
        if (User.SynchroniesTimes > 0)
            return;
        User.SynchroniesTimes = 1;
        TrySynchroniesUserData(SynchroniesTiming.Loading);
    }
}
