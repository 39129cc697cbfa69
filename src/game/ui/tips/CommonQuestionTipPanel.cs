/// <summary>Asks the player a question, which always has an end.</summary>
public sealed class CommonQuestionTipPanel : UIPanel, IBackKeyHandler
{
    public Text text_title = null!,
        text_des = null!;
    public ScaleAniBtn_Zanth_Zanth btn_yes = null!,
        btn_no = null!;
    public LocalizationText_Zanth text_yes = null!,
        text_no = null!;
    public SceneObject btn_close = null!,
        answers = null!;

    /// <summary>The normal and pressed button sprites, named after <see cref="BtnStyle"/>.</summary>
    public List<Sprite> btnSprites = [];

    CommonQuestionTipPanelData question = new();

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is CommonQuestionTipPanelData data)
            question = data;
        text_title.Value = question.title == "" ? Localization_Zanth.GetString_Zanth("common_tip") : question.title;
        text_des.Value = question.des;
        ApplyStyle(btn_yes, text_yes, question.btnYes_style);
        ApplyStyle(btn_no, text_no, question.btnNo_style);
        // Enter takes the brass button, and never the answer that destroys something.
        bool isYesSafe = question.btnYes_style != BtnStyle.red && question.btnNo_style != BtnStyle.yellow;
        btn_yes.Object.Get<Shortcut>()!.Enabled = isYesSafe;
        btn_no.Object.Get<Shortcut>()!.Enabled = !isYesSafe;
        btn_yes.Object.SetActive(question.yesAction != null);
        btn_no.Object.SetActive(question.noAction != null);
        answers.SetActive(question.yesAction != null || question.noAction != null);
        btn_close.SetActive(question.isShowCloseBtn);
        text_yes.ChangeKey_Zanth(question.textYesKey != "" ? question.textYesKey : "common_yes");
        text_no.ChangeKey_Zanth(question.textNoKey != "" ? question.textNoKey : "common_no");
        if (question.ComesByItself)
            UIRoot.Instance.IgnoreLatePress();
    }

    void ApplyStyle(ScaleAniBtn_Zanth_Zanth button, Text label, BtnStyle style)
    {
        button.Face!.Sprite = Find($"common_btn_{style}");
        button.PressedSprite = Find($"common_btn_{style}_pressed");
        label.Color = Styles.Current.Colours["on_" + $"{style}".Replace("small_", "")];
    }

    Sprite? Find(string name) => btnSprites.Find(sprite => Path.GetFileName(sprite.Name).Equals(name, StringComparison.OrdinalIgnoreCase));

    public void OnClickYes() => End(yes: true);

    public void OnClickNo() => End(yes: false);

    /// <summary>Closing the panel counts as answering no.</summary>
    public void OnClickClose() => OnClickNo();

    /// <summary>Escape declines a question, and confirms a tip that offers no way to decline.</summary>
    public void OnBackKey() => End(yes: !question.isShowCloseBtn && question.noAction == null);

    /// <summary>Closes the panel before it calls the answer, which may open the next question.</summary>
    void End(bool yes)
    {
        CloseSelf();
        question.Answer(yes);
    }
}
