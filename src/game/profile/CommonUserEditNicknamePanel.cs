namespace Zanth;

/// <param name="TextNickname">The profile panel's text, with whose name the input begins.</param>
public sealed class CommonUserEditNickNamePanelData(Text? TextNickname = null) : UIPanelData
{
    public Text? TextNickname { get; } = TextNickname;
}

/// <summary>
/// The input for a nickname, which stays open until the server has stored a confirmed one. The profile panel is hidden meanwhile, and keeps
/// its choice.
/// </summary>
public sealed class CommonUserEditNicknamePanel : UIPanel, ICanGetModel, IBackKeyHandler, IHoldsUnsavedInput
{
    const int mCharacterLimit = Nicknames.MaxWidth;

    public InputField ctn_inputField = null!;
    public Text text_limit = null!,
        text_count = null!;

    CommonUserEditNickNamePanelData mPanelData = new();

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        mPanelData = uiData as CommonUserEditNickNamePanelData ?? mPanelData;
        text_limit.Value = Localization_Zanth.Format("nickname_note", mCharacterLimit);
        ctn_inputField.Accepts = Nicknames.Fit;
        // Until a name is chosen, the profile shows "Player", which is no name to begin with.
        bool hasName = this.GetModel<UserModel>().UserNickName.Value != "";
        ctn_inputField.Value = hasName ? mPanelData.TextNickname?.Value ?? "" : "";
        ctn_inputField.Select();
        ctn_inputField.SelectAll();
        OnInputChanged(ctn_inputField.Value);
    }

    public void OnInputChanged(string text)
    {
        string allowed = Nicknames.Truncate(ProfileFunc.Instance.CheckUserInputText(text), mCharacterLimit);
        text_count.Value = $"{Nicknames.Width(allowed)} / {mCharacterLimit}";
        if (allowed == text)
            return;
        ctn_inputField.Value = allowed;
        ctn_inputField.Position = allowed.Length;
    }

    public void OnBtnContinueClick()
    {
        ctn_inputField.Select(); // If the server refuses the name, the player can correct it at once.
        string name = ctn_inputField.Value.Trim();
        if (name == "" || name == this.GetModel<UserModel>().UserNickName.Value)
            OnClickClose();
        else
            ProfileFunc.Instance.StoreProfile(name, ProfileFunc.Instance.GetCurUserGameAvatarId(), OnStored);
    }

    void OnStored()
    {
        if (this.IsAlive())
            OnClickClose();
    }

    public void OnClickClose() => CloseSelf();

    protected override void OnClose()
    {
        base.OnClose();
        UIKit.ShowPanel(UICfg.CommonUserProfilePanel);
    }

    public void OnBackKey() => OnClickClose();
}
