namespace Zanth;

/// <summary>The player's own avatar. In the hall it opens the profile panel, and there it previews the choice.</summary>
public sealed class WidgetProfile : Component, ICanRegisterEvent
{
    public Image img_headPic = null!;

    IUnRegister[] listeners = [];

    protected override void OnCreate()
    {
        listeners =
        [
            this.RegisterEvent<ChangeUserProfileEvent>(_ => ShowOwnAvatar()),
            this.RegisterEvent<UserLoginSuccessEvent>(_ => ShowOwnAvatar()),
        ];
        ShowOwnAvatar();
    }

    protected override void OnDestroy()
    {
        foreach (var listener in listeners)
            listener.UnRegister();
    }

    public void ChangeHeadPic(int imgId) => ProfileFunc.Instance.SetProfileImage(imgId, img_headPic);

    public void OnBtnProfileClick() => UIKit.OpenPanel(UICfg.CommonUserProfilePanel);

    void ShowOwnAvatar() => ChangeHeadPic(ProfileFunc.Instance.GetCurUserGameAvatarId());
}
