// Gets an identity from one of the sign-in adapters.
partial class WebCommonController
{
    /// <summary>Returns an account type's name in analytics.</summary>
    public static string GetThLoginType(AccountType accountType) =>
        accountType switch
        {
            AccountType.Facebook => "fb",
            AccountType.Apple => "apple",
            _ => "",
        };

    [RegistersHandlers]
    void RegisterSignInHandlers()
    {
        Handle<WebSdkSignInEvent>(OnSdkSignIn_Zanth);
        // Waits for a login, because only then is it known whether the player is still a guest.
        Handle<UserLoginSuccessEvent>(_ => OfferLostSignIn());
        // Covers sign-ins that end before a bind request is sent, for which OnAccountBindComplete
        // never runs.
        Handle<AccountSignInEndEvent>(_ => isBinding = false);
    }

    /// <summary>Tells a player who was signed in, and is now a guest, once.</summary>
    void OfferLostSignIn()
    {
        var user = this.GetModel<UserModel>();
        var lost = (AccountType)user.SignInToOffer.Value;
        // Cleared before the test, so the offer is used up even when the player turns out to be
        // signed in. ServerIdentity.Enter sets it when a change of server turns a signed-in player
        // into a guest.
        user.SignInToOffer.Value = 0;
        if (!user.IsLastLoginWithSdk() && lost is AccountType.Facebook or AccountType.Apple)
            ErrorCodeHandleManager.Instance.OfferSignIn(AccountTexts.Format("sign_in_lost", lost), lost);
    }

    void OnSdkSignIn_Zanth(WebSdkSignInEvent e)
    {
        // An identity that is bound already only gets a tip, unless the event asks to ignore that.
        if (this.GetModel<UserModel>().IsAccountBind((int)e.AccountType) && !e.IsIgnoreBind)
            UIKit.OpenPanel(UICfg.CommonTipPanel, uiData: new CommonTipData { Text = AccountTexts.Format("fb_common_tip", e.AccountType) });
        else if (!WebManager.Instance.IsNetworkReachability())
            ErrorCodeHandleManager.Instance.HandleNetError();
        else
            SdkSignIn_Zanth(e.AccountType);
    }

    void SdkSignIn_Zanth(AccountType accountType)
    {
        // An open sign-in panel also stops a second press from starting another sign-in.
        if (accountType is not (AccountType.Facebook or AccountType.Apple) || IdentitySignInPanel.IsOpen)
            return;
        isBinding = true;
        new Activatelogin { loginaccounttype = GetThLoginType(accountType) }.Track();
        if (accountType == AccountType.Apple)
            AppleSignIn_Zanth();
        else
            FacebookSignIn_Zanth();
    }

    /// <summary>
    /// Takes no callbacks, unlike the Facebook path. Bind reads the token from
    /// UserModel.AppleLoginToken, so it must be stored there before a WebAccountBindEvent for Apple
    /// is sent.
    /// </summary>
    static void AppleSignIn_Zanth() => Platform.Instance.AppleLogin();

    void FacebookSignIn_Zanth()
    {
        this.SendEvent(new LeaveAppEvent(LevelAppType.FaceBookLogin));
        FacebookSDK.Instance.Login(FacebookLoginSuccess, FacebookLoginFailed);
    }

    void FacebookLoginSuccess(bool isCancel, IdentityToken token)
    {
        if (isCancel)
        {
            FacebookLoginFailed(isCancel: true, "before login, but user is cancel");
            return;
        }
        // Stored before the profile query, because StoreMyInfo takes the id from here when that
        // query fails.
        this.GetModel<UserModel>().FacebookMyInfo.UserId = token.UserId;
        FacebookSDK.Instance.GetMyInfo(OnMyInfo);
    }

    /// <summary>Without the profile there is no receipt, so a bind request could only be refused.</summary>
    void OnMyInfo(UserInfo? info, string error)
    {
        // Must precede the bind event below, whose handler reads the id and receipt from the
        // model.
        StoreMyInfo(info, error);
        if (info == null)
        {
            FacebookLoginFailed(isCancel: false, error);
            return;
        }
        new SDKLoginAuthorizationResult
        {
            loginaccounttype = GetThLoginType(AccountType.Facebook),
            authorizationresultid = SDKLoginAuthorizationResult.Success,
            uniqueaccountid = info.UserId,
        }.Track();
        this.SendEvent(new WebAccountBindEvent(AccountType.Facebook));
    }

    /// <summary>
    /// Serves a cancelled login and a failed profile query alike. Analytics tells them apart by
    /// cancelresult, 1 or 0, while the event reports Fail for both, so GameController opens its
    /// failure panel either way.
    /// </summary>
    void FacebookLoginFailed(bool isCancel, string? error)
    {
        new SDKLoginAuthorizationResult
        {
            loginaccounttype = GetThLoginType(AccountType.Facebook),
            cancelresult = isCancel ? 1 : 0,
            reasonerror = error ?? "",
        }.Track();
        this.SendEvent(new AccountSignInEndEvent(AccountType.Facebook, AccountSignResult.Fail, IsChangeAccount: false));
    }

    /// <summary>Stores the answer to a profile query. A failed query empties the stored profile and is reported.</summary>
    public static void StoreMyInfo(UserInfo? info, string error)
    {
        var user = GameArchitecture.Interface.GetModel<UserModel>();
        // On failure only the user id survives, so no receipt or name from an earlier query is
        // left to be sent with a later bind.
        user.FacebookMyInfo = info ?? new() { UserId = user.FacebookMyInfo.UserId };
        user.SaveFacebookMyInfo();
        if (info != null)
            return;
        Log.Warning("WebCommonController.FacebookLoginSuccess: get myInfo error = " + error);
        GameArchitecture.Interface.SendEvent(new WebReportErrorEvent(WebReportErrorType.FacebookGetUserInfo, error));
    }
}
