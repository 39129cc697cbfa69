partial class WebCommonController
{
    bool mIsLoggingIn;

    /// <summary>The <see cref="UserModel.ProfileChanges"/> at the start of the latest login.</summary>
    int profileChangesBefore;

    /// <summary>Whether a login request is running.</summary>
    public bool IsLoggingIn => mIsLoggingIn;

    /// <summary>Whether a sign-in is on its way or waits for another login to end. A second press must not start one more.</summary>
    bool isSigningIn;

    /// <summary>Whether an identity is on its way from the sign-in panel to the question whether to switch.</summary>
    bool isBinding;

    /// <summary>Whether the player is about to go to another account or to delete this one, whose progress is then of no use to him.</summary>
    public bool IsChoosingAccount =>
        isSigningIn
        || isBinding
        || UIKit.IsOpen(UICfg.IdentitySignInPanel)
        || UIKit.IsOpen(UICfg.AccountSwitchPanel)
        || UIKit.IsOpen(UICfg.FacebookAccountSwitchPanel)
        || UIKit.IsOpen(UICfg.AccountDeletePanel);

    [RegistersHandlers]
    void RegisterLoginHandlers()
    {
        Handle<WebQuickLoginEvent>(OnQuickLogin_Zanth);
        Handle<WebGuestLoginEvent>(OnGuestLogin_Zanth);
        Handle<ServerTimeSyncedEvent>(_ => LogInIfMissing());
        Handle<ServerIsBackEvent>(_ => LogInIfMissing());
        WebProxy.InstanceZanth.RenewSession = RenewSession;
        Engine.Input.Returned += LogInAfterAbsence;
    }

    /// <summary>A guest notices nothing of it. A signed-in player may go on as a guest, and is then offered to sign in.</summary>
    IEnumerator RenewSession(string endedSession)
    {
        var user = this.GetModel<UserModel>();
        // Of several requests that find the session ended, the first logs in for all.
        if (user.Sessionid.Value == endedSession && !mIsLoggingIn)
        {
            Log.Info("The session has ended");
            user.isLogin = false;
            this.SendEvent(new WebQuickLoginEvent());
        }
        yield return Wait.For(() => !mIsLoggingIn);
    }

    /// <summary>The game may have started before its network, and then logs in as soon as the server answers anything.</summary>
    void LogInIfMissing()
    {
        if (!this.GetModel<UserModel>().isLogin)
            this.SendEvent(new WebQuickLoginEvent());
    }

    /// <summary>
    /// A signed-in player may have gone on elsewhere. The login brings his newer progress, his name and picture, and what waits for him on the server.
    /// </summary>
    void LogInAfterAbsence()
    {
        if (this.GetModel<UserModel>() is { isLogin: true } user && user.IsLastLoginWithSdk())
            this.SendEvent(new WebQuickLoginEvent());
    }

    void OnQuickLogin_Zanth(WebQuickLoginEvent e)
    {
        if (!this.GetModel<UserModel>().IsLastLoginWithSdk())
            this.SendEvent(new WebGuestLoginEvent(e.LoginPoint));
        else if (!mIsLoggingIn)
            Post(WithPlayData(BeginLogin("/v2/account/verifylogin", LoginType.Quick)));
    }

    void OnGuestLogin_Zanth(WebGuestLoginEvent e)
    {
        if (mIsLoggingIn)
            return;
        var blockData = this.GetModel<GameModel>().serverBlockData;
        Post(
            WithPlayData(BeginLogin(WebConst.GuestLogin, LoginType.Guest))
                .With("blockdata", blockData == null ? "{}" : JsonUtils_Zanth.ToJson_Zanth(blockData))
        );
    }

    /// <summary>Marks a login as running and returns its request, with the fields that all logins send.</summary>
    WebCommand BeginLogin(string path, LoginType loginType, bool chgAccount = false, bool isBind = false)
    {
        mIsLoggingIn = true;
        var user = this.GetModel<UserModel>();
        profileChangesBefore = user.ProfileChanges;
        var command = new WebCommand(path, text => OnLoginComplete_Zanth(text, chgAccount, loginType, isBind))
            .With("deviceinfo", Platform.Instance.GetSaveDeviceInfoJson())
            .With("clouddata", SynchroniesController.Instance.BuildTextForLogin)
            .With("seencopy", SynchroniesController.Instance.SeenCopy);
        if (user.FirebaseMessiagingToken != "")
            command.With("notifytoken", user.FirebaseMessiagingToken);
        user.FirebaseMessiagingToken = "";
        return command;
    }

    WebCommand WithPlayData(WebCommand command)
    {
        int revealedPictures = this.GetModel<StripModel>().haveReportFirstTimeFinishStripMap.Count;
        var userData = new { stats = new { funTimeLevelCount = revealedPictures } };
        return command
            .With("playtype", this.GetModel<GameModel>().ServerPlayType.Value)
            .With("userdata", JsonUtils_Zanth.ToJson_Zanth(userData));
    }

    void OnLoginComplete_Zanth(string jsonResult, bool chgAccount, LoginType loginType, bool isBind)
    {
        mIsLoggingIn = false;
        bool isSignIn = chgAccount || isBind;
        if (loginType is LoginType.Apple or LoginType.Facebook)
            isSigningIn = false;
        var reply = WebResult<LoginResult>.Read(jsonResult);
        if (reply is not { code: WebResultCode.Success, data: { } login })
        {
            if (loginType == LoginType.Quick && reply.code == WebResultCode.ServerLoginExpired)
                GoOnAsGuest();
            else
                OnLoginFailed(reply, showsError: isSignIn);
            return;
        }
        // After an account was deleted, the device can open one whose data still waits here.
        bool returns = !isSignIn && IsWaitingHere(login);
        if ((chgAccount || returns) && !TryLeaveAccount(login, isOfDevice: returns))
            return;

        ApplyLogin(login, reply.createversion, loginType);
        this.SendEvent(new UserLoginSuccessEvent());
        if (isSignIn)
        {
            var accountType = loginType == LoginType.Apple ? AccountType.Apple : AccountType.Facebook;
            this.SendEvent(new AccountSignInEndEvent(accountType, AccountSignResult.Success, chgAccount));
        }
        else if (returns)
            this.SendEvent(new AccountReturnedEvent());
        else
            HandleLoginCloudData(login.cover, login.clouddata);
    }

    /// <summary>
    /// The server does not know the session, because it has expired, the server has lost it or an earlier response named a wrong account. The
    /// device always opens an account.
    /// </summary>
    void GoOnAsGuest()
    {
        var user = this.GetModel<UserModel>();
        user.SetLoginExpired(true);
        user.UserType.Value = (int)AccountType.Guest;
        this.SendEvent(new WebGuestLoginEvent(LoginPoint.UnKnow));
    }

    void OnLoginFailed(WebResult reply, bool showsError)
    {
        bool isRefusal = reply.code is not (WebResultCode.NetError or WebResultCode.ServerLoginExpired);
        this.GetModel<UserModel>().LoginRefusal = isRefusal ? reply : null;
        if (reply.IsUnreadable)
        {
            this.SendEvent(new UserLoginFailedEvent());
            new LoginJsonErrorTAEvent { loginJsonErrorStr = reply.reason }.Track();
        }
        if (showsError)
            ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
    }

    /// <summary>The copy is not kept in the user model, where a later restart would put it over newer progress.</summary>
    static void HandleLoginCloudData(int cover, Dictionary<string, object>? cloudData) =>
        SynchroniesController.Instance.OnSynchroniesEnd(cover, cloudData);

    void ApplyLogin(LoginResult login, string? createVersion, LoginType loginType)
    {
        var user = this.GetModel<UserModel>();
        bool isOtherAccount = login.statisticid != user.StatisticId.Value;
        user.SetLoginExpired(false);
        user.LoginRefusal = null;
        user.isLogin = true;
        if (!string.IsNullOrEmpty(login.sessionid))
            user.Sessionid.Value = login.sessionid;
        if (!string.IsNullOrEmpty(login.statisticid) && login.statisticid != user.StatisticId.Value)
        {
            ThinkingAnalyticsSdk.Instance.UserLogin(login.statisticid);
            user.StatisticId.Value = login.statisticid;
        }
        if (!string.IsNullOrEmpty(login.areacode))
            user.AreaCode.Value = login.areacode;
        // The device may have opened the same account as the sign-in. Then nothing is lost, unless the server has forgotten who signs in to it.
        if (user.StatisticId.Value == user.SignedOutStatisticId.Value)
        {
            user.SignedOutStatisticId.Value = "";
            if (login.bind?.Exists(info => info.bindstate == 1 && info.bindtype == user.SignInToOffer.Value) == true)
                user.SignInToOffer.Value = 0;
        }
        user.Userid.Value = login.userid;
        user.UserType.Value = login.usertype;
        if (login.bind != null)
        {
            user.AccountBindInfo = login.bind;
            user.SaveAccountBindInfo();
        }
        ApplyProfile(login, isOtherAccount);
        string? began = string.IsNullOrEmpty(createVersion) ? login.createversion : createVersion;
        if (Version.TryParse(began, out _))
            user.RegisterVersionCode.Value = began;
        if (login.supportgame != null)
            ApplySupportedGames(login.supportgame);
        if (login.blockdata != null && BlockModel.OfPlayer.TotalPlayedCount.Value == 0)
            SetBlockGameData(login.blockdata);

        if (loginType == LoginType.Guest ? user.launchGameNum.Value == 1 : login.register)
            new RegisterTAEvent { accountId = login.userid }.Track();
        ThinkingAnalyticsSdk.Instance.LoginUserSet();
        SendWaitingMessages(user);
    }

    /// <summary>Takes over the server's progress in the block puzzle. A guide whose report was lost stays won.</summary>
    void SetBlockGameData(ServerBlockData progress)
    {
        var game = this.GetModel<GameModel>();
        game.serverBlockData = progress;
        game.SaveServerBlockData();
        var puzzle = BlockModel.OfPlayer;
        puzzle.TotalLevelIndex.Value = BlockStorage.Limit(progress.level);
        puzzle.GuideLevelIndex.Value = BlockStorage.Limit(Math.Max(progress.guidelevel, puzzle.GuideLevelIndex.Value));
    }

    /// <summary>Stores the game types that the server offers, and changes the selected type if it is no longer among them.</summary>
    void ApplySupportedGames(SupportGame support)
    {
        var game = this.GetModel<GameModel>();
        game.cloudPlayTypeData = game.SupportGame.supportgames;
        if (support.supportgames is { Count: > 0 } types && !types.Contains(game.CurGameType.Value))
            game.CurGameType.Value = types.Count > 1 ? 0 : types[0];
        game.SetGameSupportData(support);
    }

    /// <summary>Reports the push token and push message that arrived before the login.</summary>
    void SendWaitingMessages(UserModel user)
    {
        if (user.FirebaseMessiagingToken != "")
            this.SendEvent(new WebReportFireBaseTokenEvent(user.FirebaseMessiagingToken));
        if (user.PushMessage != null)
            this.SendEvent(new WebPostNotifyEvent(user.PushMessage));
        user.FirebaseMessiagingToken = "";
        user.PushMessage = null;
    }
}
