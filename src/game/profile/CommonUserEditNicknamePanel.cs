namespace Zanth;

/// <param name="TextNickname">The profile panel's text, into which a confirmed name is written.</param>
public sealed class CommonUserEditNickNamePanelData(Text? TextNickname = null) : UIPanelData
{
    public Text? TextNickname { get; } = TextNickname;
}

/// <summary>The input for a nickname. The profile panel is hidden meanwhile, and keeps its choices.</summary>
public sealed class CommonUserEditNicknamePanel : UIPanel, IBackKeyHandler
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
        ctn_inputField.Value = mPanelData.TextNickname?.Value ?? "";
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
        string name = ctn_inputField.Value.Trim();
        if (name != "" && mPanelData.TextNickname is { } target && target.IsAlive())
            target.Value = name;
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
