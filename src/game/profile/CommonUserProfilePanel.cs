/*
 * Keeps one item per avatar id and two ids beside them: the avatar selected now and the stored one
 * that the selection began with. A click on an item changes only the selection and the preview;
 * saving hands the id to ProfileFunc, and the panel closes once that has succeeded. Login, sign-in
 * and profile events redraw the panel while it is open.
 */
namespace Zanth;

/// <summary>Lets the player choose an avatar, and shows the nickname, which a panel of its own changes.</summary>
public sealed partial class CommonUserProfilePanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler, IHoldsUnsavedInput
{
    public WidgetProfile widgetProfile = null!;
    public Text text_nickname = null!;
    public HeadPicItem HeadPicItem = null!;
    public Transform Content = null!;
    public SceneObject btn_facebook = null!;

    readonly Dictionary<int, HeadPicItem> mHeadPicDic = [];
    int mCurSelectImgId;

    /// <summary>The stored picture that the choice began with.</summary>
    int mStoredImgId;

    static ProfileFunc Profile => ProfileFunc.Instance;
    UserModel User => this.GetModel<UserModel>();

    protected override void OnInit(IUIData? uiData)
    {
        ShowHeadPicList();
        ShowProfile();
        new AvatarPageOpenTAEvent().Track();
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        Render.GarageRenderTextureCapturer.ShowBehind(this);
        Hear<AccountSignInEndEvent>(OnSignInEnd);
        Hear<StepPlatformAccountInfoCompleteEvent>(OnAccountInfoComplete);
        Hear<ChangeUserProfileEvent>(_ => ShowProfile());
        Hear<UserLoginSuccessEvent>(_ => FollowLogin());
    }

    /// <summary>Another computer may have stored another picture. "Save" must not replace it unless the player has chosen one here.</summary>
    void FollowLogin()
    {
        // Must be compared before the next line overwrites the stored id. If the panel began with
        // 3, the player picked 5 and the login brings 8, then 5 stays selected.
        bool hasChosen = mCurSelectImgId != mStoredImgId;
        mStoredImgId = Profile.GetCurUserGameAvatarId();
        if (!hasChosen)
        {
            // The newly stored avatar may not be listed yet, and SelectHeadPic needs its item.
            CreateItem(mStoredImgId);
            SelectHeadPic(mStoredImgId);
        }
        ShowProfile();
    }

    /// <summary>Shows the stored name, and the chosen picture, which "Save" stores.</summary>
    void ShowProfile()
    {
        text_nickname.Value = Profile.GetCurUserNickName();
        widgetProfile.ChangeHeadPic(mCurSelectImgId);
    }

    void ShowHeadPicList()
    {
        var unlocked = User.UnlockProfileImgIds;
        bool hasAccountPicture =
            User.IsAccountBind((int)AccountType.Facebook) && Profile.GetProfileImgUrl(ProfileFunc.AccountAvatarId) != "";
        btn_facebook.SetActive(!hasAccountPicture);
        if (hasAccountPicture)
            CreateItem(ProfileFunc.AccountAvatarId);

        int current = Profile.GetCurUserGameAvatarId();
        // An avatar that is neither listed nor unlocked falls back to 0. Both ids take the
        // fallback, so it does not count as a choice by the player.
        mCurSelectImgId = mStoredImgId = mHeadPicDic.ContainsKey(current) || unlocked.Contains(current) ? current : 0;
        // The selected avatar comes first and is not repeated, since CreateItem returns an
        // existing item: with 3 selected and 1, 3, 5 unlocked, the order is 3, 1, 5.
        foreach (int id in unlocked.Prepend(mCurSelectImgId))
            CreateItem(id);
        mHeadPicDic[mCurSelectImgId].SelectSelf();
    }

    /// <summary>Returns an avatar's item, which is appended to the list unless it is there already.</summary>
    HeadPicItem CreateItem(int imgId)
    {
        if (mHeadPicDic.TryGetValue(imgId, out var item))
            return item;
        item = HeadPicItem.Object.Instantiate(Content).Get<HeadPicItem>()!;
        item.Object.Name = $"avatar_{imgId}";
        item.Object.SetActive(true);
        item.InitItem(imgId, this);
        item.UnSelectSelf();
        return mHeadPicDic[imgId] = item;
    }

    public void SelectHeadPic(int imgId)
    {
        // Both ids must have an item, or the lookup throws. Unmarking comes first, so that
        // selecting the same avatar again leaves it marked.
        mHeadPicDic[mCurSelectImgId].UnSelectSelf();
        mHeadPicDic[imgId].SelectSelf();
        mCurSelectImgId = imgId;
        widgetProfile.ChangeHeadPic(imgId);
    }

    public void OnBtnEditClick()
    {
        UIKit.OpenPanel(UICfg.CommonUserEditNicknamePanel, uiData: new CommonUserEditNickNamePanelData(text_nickname));
        Hide();
    }

    public void OnBtnSaveClick()
    {
        // Compares with the user's current avatar, so an unchanged choice closes the panel without
        // a request.
        if (mCurSelectImgId == Profile.GetCurUserGameAvatarId())
            CloseSelf();
        else
            Profile.StoreProfile(User.UserNickName.Value, mCurSelectImgId, CloseIfOpen);
    }

    void CloseIfOpen()
    {
        // The server's answer can arrive after the player has closed the panel.
        if (this.IsAlive())
            CloseSelf();
    }

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
