namespace Game.UI.common;

// This part runs the button with which a letter leads somewhere.

partial class CommonEmailDetailPanel
{
    public SceneObject btn_linkResponse = null!;
    public Text text_linkResponse = null!;

    Action? linkAction;

    /// <summary>The link takes the claim button's place, so it shows only when no attachment waits.</summary>
    public void CheckShowLinkResponseBtn(int status)
    {
        bool mayShow = _data.mailtype == WidgetEmailItemData.TypeWithLink && !EmailStatus.HasAttachmentWaiting(status);
        var link = mayShow ? FindLink(_data.linkextra?["linktype"]?.ToString()) : null;
        btn_linkResponse.SetActive(link != null);
        text_linkResponse.Value = link?.Caption ?? "";
        linkAction = link?.Action;
    }

    /// <summary>The hall's button, or null at the card table and while the player cannot race.</summary>
    static WidgetRace? RaceButton => TruckMainPanel.Current?.widget_race is { button.Object.ActiveSelf: true } race ? race : null;

    (string Caption, Action Action)? FindLink(string? linkType) =>
        linkType switch
        {
            "openappstore" => (Localization_Zanth.GetString_Zanth("common_goto"), OpenStore),
            "feedback" => (Localization_Zanth.GetString_Zanth("common_reply"), Reply),
            "openbrowser" => (Localization_Zanth.GetString_Zanth("common_goto"), OpenWebPage),
            "facebind" => (AccountTexts.Format("sign_facebook", AccountType.Facebook), SignIn),
            "syncdata" => (Localization_Zanth.GetString_Zanth("sync_data"), LoadProgress),
            "racing" when RaceButton != null => (Localization_Zanth.GetString_Zanth("common_goto"), GoToRace),
            _ => null,
        };

    public void OnBtnLinkResponseClick() => linkAction?.Invoke();

    static void OpenStore() => Platform.Instance.OpenAppStore(AppConfig_Zanth.AppId);

    void SignIn() => this.SendEvent(new WebSdkSignInEvent(AccountType.Facebook, IsIgnoreBind: true));

    void Reply()
    {
        string? extjson = EmailWebManager.Instance.GetValueInLinkExtra(_data.linkextra);
        OnBtnCloseClick();
        var panel = UIKit.GetPanel(UICfg.CommonFeedbackAndEmailPanel) as CommonFeedbackAndEmailPanel;
        panel?.ShowFeedback(new() { extjson = extjson, openType = FeedbackOpenType.MailReply });
    }

    /// <summary>The address comes from the server, so it must not reach a local file or another program.</summary>
    void OpenWebPage()
    {
        string address = EmailWebManager.Instance.GetValueInLinkExtra(_data.linkextra) ?? "";
        if (!Transfer.IsHttpUrl(address) || !Engine.Device.OpenUrl(address))
            CommonTipPanel.ShowTip("submit_failed");
    }

    /// <summary>The letter leads to the hall, and the restart would otherwise lead back to the letters.</summary>
    void LoadProgress()
    {
        CloseSelf();
        UIKit.ClearUIPanelStack();
        this.SendEvent(new RestartLoadEvent());
    }

    void GoToRace()
    {
        CloseSelf();
        UIKit.ClearUIPanelStack();
        UIKit.ClosePanel(UICfg.MainSettingPanel); // The mailbox also opens from the settings, which would cover the race's panels.
        RaceButton?.OnClick();
    }
}
