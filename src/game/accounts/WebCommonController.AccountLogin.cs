// Logs in with an identity, after a bind or to switch accounts.
partial class WebCommonController
{
    [RegistersHandlers]
    void RegisterAccountLoginHandlers() => Handle<WebAccountLoginEvent>(OnAccountLogin_Zanth);

    void OnAccountLogin_Zanth(WebAccountLoginEvent e)
    {
        if (isSigningIn || e.AccountType is not (AccountType.Facebook or AccountType.Apple))
            return;
        if (e.ChangeAccount)
            SynchroniesController.Instance.SaveBeforeLeaving(isSaved => OnOldAccountSaved(e, isSaved));
        else
            PostAccountLogin(e);
    }

    /// <summary>A switch wipes this computer's progress, so the player decides when the server does not have all of it.</summary>
    void OnOldAccountSaved(WebAccountLoginEvent e, bool isSaved)
    {
        if (isSaved || SynchroniesController.Instance.IsSaved)
        {
            PostAccountLogin(e);
            return;
        }
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            uiData: new CommonQuestionTipPanelData(
                yesAction: () => PostAccountLogin(e),
                noAction: static () => { },
                des: Localization_Zanth.GetString_Zanth("switch_account_unsaved"),
                btnYes_style: BtnStyle.red
            )
        );
    }

    void PostAccountLogin(WebAccountLoginEvent e)
    {
        if (isSigningIn)
            return;
        isSigningIn = true;
        if (mIsLoggingIn)
            Engine.Routines.Start(PostAfterRunningLogin(e));
        else
            PostAccountLoginNow(e);
    }

    /// <summary>The press with which a player decides after a while also looks for newer progress, and that ends with a login of its own.</summary>
    IEnumerator PostAfterRunningLogin(WebAccountLoginEvent e)
    {
        WebManager.Instance.ShowNetLoading(ENUM_LOADING_TYPE.loading_normal);
        yield return Wait.For(() => !mIsLoggingIn);
        WebManager.Instance.RemoveNetLoading();
        PostAccountLoginNow(e);
    }

    void PostAccountLoginNow(WebAccountLoginEvent e)
    {
        var user = this.GetModel<UserModel>();
        bool isApple = e.AccountType == AccountType.Apple;
        var command = isApple
            ? BeginLogin("/v2/account/applelogin", LoginType.Apple, e.ChangeAccount, e.IsBind)
            : BeginLogin("/v2/account/facebooklogin", LoginType.Facebook, e.ChangeAccount, e.IsBind);
        if (isApple)
            command.With("identitytoken", user.AppleLoginToken.Value);
        else
            command.With("unionid", user.FacebookMyInfo.UserId).With("receipt", user.FacebookMyInfo.Receipt);

        // Whatever the player did during a switch would be lost, so the waiting panel blocks the game.
        PostAndWait(WithStatisticId(command));
        new SDKLogin
        {
            loginaccounttype = GetThLoginType(e.AccountType),
            uniqueaccountid = user.FacebookMyInfo.UserId,
            bindingresults = user.AccountBindResultCode,
        }.Track();
    }

    /// <summary>Whether the account has left data here, and no progress on this computer would be lost by its return.</summary>
    static bool IsWaitingHere(LoginResult login) =>
        TruckDataQuery.InstanceZanth.GetUnlockTruckCount() == 0 && DeviceSettings.IsWaiting(login.statisticid ?? "");

    /// <summary>Puts the old account's data away, unless the new account's copy cannot be loaded: then nothing changes.</summary>
    /// <param name="isOfDevice">Whether the device itself has opened the new account, and not a sign-in.</param>
    bool TryLeaveAccount(LoginResult login, bool isOfDevice)
    {
        if (login.clouddata != null && SynchroniesController.DecodeUsable(login.clouddata) == null)
        {
            SynchroniesController.ShowUnusableCopyTip();
            return false;
        }
        SynchroniesController.Instance.BeginAccountChange();
        var identity = this.GetModel<UserModel>().FacebookMyInfo;
        string mark = this.GetModel<UserModel>().GuestMark.Value;
        this.GetModel<UserModel>().NextAccount = login.statisticid;
        GameArchitecture.Interface.ClearGame();
        profileChangesBefore = 0; // The next player has chosen nothing yet.
        ServerTimeManager.Instance.RefreshActivityTimePoint(); // What the account has left here may count an earlier day's tasks.
        var user = this.GetModel<UserModel>();
        if (isOfDevice)
            user.GuestMark.Value = mark; // With another one, the next start would open another account.
        else if (user.GuestMark.Value == "")
            user.GuestMark.Value = Guid.NewGuid().ToString("N");
        // The settings name the identity that the player has just signed in with.
        if (login.bind?.Exists(bound => bound.unionid == identity.UserId) == true)
        {
            user.FacebookMyInfo = identity;
            user.SaveFacebookMyInfo();
        }
        user.AccountCloudData = login.clouddata;
        return true;
    }
}
