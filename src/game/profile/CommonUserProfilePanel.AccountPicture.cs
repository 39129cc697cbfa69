/*
 * Starts a sign-in if the account is not bound or the SDK is not logged in, and otherwise fetches
 * the player's info and sends its name and picture address on. Both ways lead to
 * ShowAccountPicture through events that OnOpen subscribes to.
 */
namespace Zanth;

// Fetches the picture of the player's sign-in and offers it as an avatar.
partial class CommonUserProfilePanel
{
    public void OnBtnFacebookClick()
    {
        if (!User.IsAccountBind((int)AccountType.Facebook) || !FacebookSDK.Instance.IsLoggedIn())
        {
            this.SendEvent(new WebSdkSignInEvent(AccountType.Facebook));
            return;
        }
        WebManager.Instance.ShowNetLoading(ENUM_LOADING_TYPE.loading_normal);
        FacebookSDK.Instance.GetMyInfo(
            (info, error) =>
            {
                WebCommonController.StoreMyInfo(info, error);
                // Without info no further step follows, so the loading display must be removed
                // here.
                if (info == null)
                    WebManager.Instance.RemoveNetLoading();
                else
                    this.SendEvent(new WebStepPlatformAccountInfoEvent(AccountType.Facebook, info.Nick, info.AvatarUrl));
            }
        );
    }

    void OnSignInEnd(AccountSignInEndEvent e)
    {
        if (e is { AccountType: AccountType.Facebook, Result: AccountSignResult.Success })
            ShowAccountPicture();
    }

    void OnAccountInfoComplete(StepPlatformAccountInfoCompleteEvent e)
    {
        if (e.AccountType == AccountType.Facebook)
            ShowAccountPicture();
        this.SendEvent(new ChangeUserProfileEvent(User.UserNickName.Value, User.UserAvatarid.Value));
    }

    void ShowAccountPicture()
    {
        btn_facebook.SetActive(false);
        // The item must exist before SelectHeadPic looks it up. Index 0 moves it to the front even
        // if it was already listed.
        CreateItem(ProfileFunc.AccountAvatarId).Transform.SetIndex(0);
        SelectHeadPic(ProfileFunc.AccountAvatarId);
        ShowProfile();
    }
}
