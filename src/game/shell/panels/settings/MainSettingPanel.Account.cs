/*
 * Shows whether the account is bound to a sign-in, and turns taps on the account rows into events
 * or panels. RefreshAccount derives the rows from the supported account types and the user model;
 * it runs with each RefreshShow and when a sign-in ends. The click methods change no account data
 * themselves.
 */
namespace Zanth;

// The rows that sign in, switch accounts and delete the account.
partial class MainSettingPanel
{
    public SceneObject ctnSaveProgress = null!,
        ctnSwitchAccount = null!,
        mark_signedIn = null!,
        mark_signedOut = null!;
    public Text ctnSaveProgressTxt = null!,
        text_tipDes = null!;

    static IReadOnlyList<AccountType> AccountTypes => AppConfig_Zanth.SupportAccountList;

    /// <summary>The first kind of sign-in that the account is bound to, if any.</summary>
    AccountType? BoundType =>
        AccountTypes.Cast<AccountType?>().FirstOrDefault(type => this.GetModel<UserModel>().IsAccountBind((int)type!));

    void RefreshAccount()
    {
        ctnSaveProgress.SetActive(AccountTypes.Count > 0);
        // BoundType casts to a nullable type before its search, so no match gives null and not the
        // enum's zero value.
        ctnSwitchAccount.SetActive(BoundType != null);
        // The row's texts name a single type, so they are set here only when exactly one is
        // supported.
        if (AccountTypes is [var only])
            UpdateSaveProgressState(only);
    }

    void UpdateSaveProgressState(AccountType type)
    {
        bool isBound = BoundType != null;
        ctnSaveProgressTxt.Value = AccountTexts.Format(isBound ? "signed_facebook" : "sign_facebook", type);
        text_tipDes.Tags = false; // It may hold what a player has typed.
        // A bound account without a name gets the same text as an unbound one: the reason to sign
        // in.
        string name = this.GetModel<UserModel>().BoundAccountName;
        text_tipDes.Value =
            isBound && name != ""
                ? Localization_Zanth.Format("label_and_value", Localization_Zanth.GetString_Zanth("identity_name"), name)
                : AccountTexts.WhySignIn(type);
        mark_signedIn.SetActive(isBound);
        mark_signedOut.SetActive(!isBound);
    }

    public void OnClickProgress()
    {
        // One type signs in at once and several lead to the choice; with none, the tap does
        // nothing.
        if (AccountTypes is [var only])
            GameArchitecture.Interface.SendEvent(new WebSdkSignInEvent(only));
        else if (AccountTypes.Count > 1 && !UIKit.IsOpen(UICfg.AccountSignInSelectPanel))
            UIKit.OpenPanel(UICfg.AccountSignInSelectPanel);
    }

    public void OnClickSwitchAccount()
    {
        if (BoundType is { } type)
            GameArchitecture.Interface.SendEvent(new WebSdkSignInEvent(type, IsIgnoreBind: true));
    }

    public void OnClickDeleteAccount()
    {
        if (!WebManager.Instance.IsNetworkReachability())
            ErrorCodeHandleManager.Instance.HandleNetError(); // The panel lets the player wait before he can confirm.
        else if (!UIKit.IsOpen(UICfg.AccountDeletePanel))
            UIKit.OpenPanel(UICfg.AccountDeletePanel);
    }
}
