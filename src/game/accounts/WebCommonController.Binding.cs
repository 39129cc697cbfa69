// Binds an identity to the account, takes over its profile, and deletes the account.
partial class WebCommonController
{
    const int DeletionRetries = 2;
    const float QuitDelaySeconds = 2;

    [RegistersHandlers]
    void RegisterBindingHandlers()
    {
        Handle<WebAccountBindEvent>(OnAccountBind_Zanth);
        Handle<WebSwitchAccountEvent>(OnSwitchAccount_Zanth);
        Handle<WebAccountDeleteEvent>(OnAccountDelete_Zanth);
        Handle<WebStepPlatformAccountInfoEvent>(OnStepPlatformAccountInfoEvent);
    }

    static void PostAndWait(WebCommand command) => WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_normal);

    /// <summary>
    /// On the Facebook path, StoreMyInfo has filled FacebookMyInfo before this event is sent, and
    /// both the request and the analytics entry read it from the model.
    /// </summary>
    void OnAccountBind_Zanth(WebAccountBindEvent e)
    {
        var user = this.GetModel<UserModel>();
        if (e.AccountType is not (AccountType.Facebook or AccountType.Apple))
            return;
        // The first attempt carries no confirmation. If the server answers with
        // WrongPassphraseCode, Confirm repeats the bind with a token.
        Bind(e.AccountType, confirmation: "");
        new AccountBind { loginaccounttype = GetThLoginType(e.AccountType), uniqueaccountid = user.FacebookMyInfo.UserId }.Track();
    }

    /// <param name="confirmation">A token of the identity that the account has already, which the server wants before it adds another one.</param>
    void Bind(AccountType type, string confirmation)
    {
        // Stays set until OnAccountBindComplete gets the reply or an AccountSignInEndEvent
        // arrives.
        isBinding = true;
        var user = this.GetModel<UserModel>();
        // Every type but Facebook takes the Apple branch, so callers must pass one of these two.
        if (type == AccountType.Facebook)
            OnFacebookAccountBind_Zanth(user.FacebookMyInfo, confirmation);
        else
            OnAppleAccountBind_Zanth(user.AppleLoginToken.Value, confirmation);
    }

    /// <summary>The analytics ids tell the server whose progress this is. A user id of another server could be anybody's here.</summary>
    WebCommand WithStatisticId(WebCommand command)
    {
        var user = this.GetModel<UserModel>();
        string left = user.SignedOutStatisticId.Value;
        // The current id comes first. With the ids "a1" and "b2" the server gets "a1,b2", and with
        // no signed-out id just "a1".
        return command.With("statisticid", left == "" ? user.StatisticId.Value : $"{user.StatisticId.Value},{left}");
    }

    /// <summary>
    /// The profile goes along with the receipt, so it must have been loaded before. The reply
    /// handler gets the account type from the lambda, since it serves both kinds of identity.
    /// </summary>
    void OnFacebookAccountBind_Zanth(UserInfo info, string confirmation) =>
        PostAndWait(
            WithStatisticId(new("/v2/facebook/bind", text => OnAccountBindComplete(text, AccountType.Facebook)))
                .With("unionid", info.UserId)
                .With("receipt", info.Receipt)
                .With("nick", info.Nick)
                .With("avatarurl", info.AvatarUrl)
                .With("confirmation", confirmation)
        );

    void OnAppleAccountBind_Zanth(string token, string confirmation) =>
        PostAndWait(
            WithStatisticId(new("/v2/apple/bind", text => OnAccountBindComplete(text, AccountType.Apple)))
                .With("identitytoken", token)
                .With("confirmation", confirmation)
        );

    /// <summary>
    /// Decides what follows a bind request: ask for a confirmation, report an error, log in with
    /// the bound identity, or let the player choose whether to switch.
    /// </summary>
    void OnAccountBindComplete(string jsonResult, AccountType accountType)
    {
        isBinding = false;
        var reply = WebResult<AccountBindResult>.Read(jsonResult);
        // Kept in the model because PostAccountLoginNow reports it later as the binding result of
        // the login.
        this.GetModel<UserModel>().AccountBindResultCode = reply.code;
        // Must be tested before the general error branch, which would otherwise take this code too
        // and never ask for the passphrase.
        if (reply.code == IdentityRules.WrongPassphraseCode)
            ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanelWithCallback(reply.reason ?? "", () => Confirm(accountType));
        else if (reply is not { code: WebResultCode.Success, data: { } result })
            ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
        else if (result.bindstate == 0)
            this.SendEvent(new WebAccountLoginEvent(accountType, ChangeAccount: false, IsBind: true));
        else if (!UIKit.IsOpen(UICfg.AccountSwitchPanel))
            UIKit.OpenPanel(
                UICfg.AccountSwitchPanel,
                uiData: new AccountSwitchPanelData(accountType, result.IsNewAccount, result.level, result.refits)
            );
    }

    /// <summary>Asks for the passphrase of the identity that the account has, and then binds the other one.</summary>
    static void Confirm(AccountType wanted)
    {
        // The confirmation comes from the other kind of identity: whoever wants to add Facebook is
        // asked for Apple, and the reverse.
        var known = wanted == AccountType.Facebook ? AccountType.Apple : AccountType.Facebook;
        Engine.Routines.Start(IdentitySignInPanel.Ask(known, OnToken));

        void OnToken(IdentityToken? token)
        {
            // Without a token no request is sent, and the account keeps the identities that it
            // has. With one, the bind runs again from the start, so another refusal leads back to
            // Confirm.
            if (token != null)
                ControllerManager.Instance.WebCommonController.Bind(wanted, token.TokenString);
        }
    }

    void OnSwitchAccount_Zanth(WebSwitchAccountEvent e) => SwitchAccount_Zanth(e.AccountType, e.IsBind);

    void SwitchAccount_Zanth(AccountType accountType, bool isBind)
    {
        Log.Info($"Switching to an account of type {accountType}");
        // ChangeAccount makes OnAccountLogin_Zanth save the old account's progress first, and ask
        // the player if that fails.
        this.SendEvent(new WebAccountLoginEvent(accountType, ChangeAccount: true, isBind));
    }

    void OnStepPlatformAccountInfoEvent(WebStepPlatformAccountInfoEvent e) =>
        Post(
            new WebCommand("/v2/account/setplataccountinfo", text => OnStepPlatformAccountInfoComplete(text, e.BindType))
                .With("bindtype", (int)e.BindType)
                .With("nick", e.Nick)
                .With("avatarurl", e.AvatarUrl)
        );

    void OnStepPlatformAccountInfoComplete(string jsonResult, AccountType accountType)
    {
        WebManager.Instance.RemoveNetLoading();
        // A refused or empty reply leaves the stored profile as it was, and no completion event is
        // sent.
        if (WebResult<StepPlatformAccountResult>.Read(jsonResult) is not { code: WebResultCode.Success, data: { } profile })
            return;
        var user = this.GetModel<UserModel>();
        user.UserAvatarid.Value = profile.avatarid;
        user.UserNickName.Value = profile.nick;
        if (profile.bind != null)
            user.AddBindInfo(profile.bind);
        // Sent last, so that listeners find the new name, avatar and binding in the model.
        this.SendEvent(new StepPlatformAccountInfoCompleteEvent(accountType));
    }

    /// <summary>
    /// The request repeats itself, because a lost response would leave the player's data on this computer. The player waits for all attempts:
    /// who turned away after the first would lose the account in spite of it.
    /// </summary>
    void OnAccountDelete_Zanth(WebAccountDeleteEvent e)
    {
        // Holds for the whole request with its repetitions. OnAccountDeleteComplete clears it on
        // success and on failure.
        this.GetModel<UserModel>().IsBeingDeleted = true;
        var command = new WebCommand("/v2/account/destroy", OnAccountDeleteComplete);
        command.SetErrorRetryNum(DeletionRetries);
        // Shown once here and removed in OnAccountDeleteComplete, so one waiting panel spans the
        // attempts.
        WebManager.Instance.ShowNetLoading(ENUM_LOADING_TYPE.loading_normal);
        Post(command);
    }

    void OnAccountDeleteComplete(string jsonResult)
    {
        WebManager.Instance.RemoveNetLoading();
        this.GetModel<UserModel>().IsBeingDeleted = false;
        var reply = WebResult.Read<WebResult>(jsonResult);
        // The account is gone already when the response to the first attempt was lost.
        if (reply.code is not (WebResultCode.Success or WebResultCode.AccountNotExist))
        {
            // Nothing on this computer has been deleted yet, so the game goes on with its data
            // intact.
            ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
            return;
        }
        // Comes only after the server's answer, since it cannot be undone. It also freezes the
        // preferences, so nothing is stored from here on and the game has to quit.
        LocalPlayerData.Erase();
        CommonTipPanel.ShowTip("account_tips");
        this.SendEvent(new AccountDeleteEndEvent());
        Platform.Instance.StartRoutine(QuitSoon());
    }

    static IEnumerator QuitSoon()
    {
        // Leaves the tip on the screen for a moment before the program ends.
        yield return Wait.RealSeconds(QuitDelaySeconds);
        Platform.Instance.Quit();
    }
}
