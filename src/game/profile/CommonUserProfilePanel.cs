namespace Zanth;

/// <summary>Lets the player choose an avatar and a nickname. Both reach the user model only when the server has stored them.</summary>
public sealed partial class CommonUserProfilePanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    public WidgetProfile widgetProfile = null!;
    public Text text_nickname = null!;
    public HeadPicItem HeadPicItem = null!;
    public Transform Content = null!;
    public SceneObject btn_facebook = null!;

    readonly Dictionary<int, HeadPicItem> mHeadPicDic = [];
    int mCurSelectImgId;

    static ProfileFunc Profile => ProfileFunc.Instance;
    UserModel User => this.GetModel<UserModel>();

    protected override void OnInit(IUIData? uiData)
    {
        text_nickname.Value = Profile.GetCurUserNickName();
        ShowHeadPicList();
        new AvatarPageOpenTAEvent().Track();
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        Render.GarageRenderTextureCapturer.ShowBehind(this);
        Hear<AccountSignInEndEvent>(OnSignInEnd);
        Hear<StepPlatformAccountInfoCompleteEvent>(OnAccountInfoComplete);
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
        mCurSelectImgId = mHeadPicDic.ContainsKey(current) || unlocked.Contains(current) ? current : 0;
        foreach (int id in unlocked.Prepend(mCurSelectImgId))
            CreateItem(id);
        mHeadPicDic[mCurSelectImgId].SelectSelf();
        widgetProfile.ChangeHeadPic(mCurSelectImgId);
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
        string nickname = text_nickname.Value;
        int avatarId = mCurSelectImgId;
        bool isRenamed = nickname != "" && nickname != Profile.GetCurUserNickName();
        if (!isRenamed && avatarId == Profile.GetCurUserGameAvatarId())
        {
            CloseSelf();
            return;
        }
        var command = new WebCommand("/v2/account/setnick", text => OnSaved(text, nickname, avatarId))
            .With("nick", nickname)
            .With("avatartype", Profile.GetCurAvatarType())
            .With("avatarid", avatarId);
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_normal);
    }

    void OnSaved(string text, string nickname, int avatarId)
    {
        var reply = WebResult.Read<WebResult>(text);
        if (reply.code != WebResultCode.Success)
        {
            Log.Info("klondike: 保存用户信息nick avatarid失败");
            ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
            return;
        }
        if (avatarId != Profile.GetCurUserGameAvatarId())
            new ModifyAvatarTAEvent { modifyavatarid = avatarId }.Track();
        if (nickname != Profile.GetCurUserNickName())
            new ChangeNicknameTAEvent().Track();
        UserDataController.instance.SetUserProfileData(nickname, avatarId);
        if (this.IsAlive())
            CloseSelf();
    }

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
