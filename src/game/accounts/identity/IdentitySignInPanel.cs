namespace Zanth;

public sealed class IdentitySignInPanelData(AccountType type) : AccountPanelData(type)
{
    /// <summary>Stays null when the player leaves without signing in.</summary>
    public IdentityToken? Token { get; set; }
}

/// <summary>Asks for a name and a passphrase, and stays open until the identity service accepts them or the player gives up.</summary>
public sealed class IdentitySignInPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    public Text text_title = null!,
        text_where = null!,
        text_note = null!;
    public InputField input_name = null!,
        input_passphrase = null!,
        input_repeat = null!;
    public ScaleAniBtn_Zanth_Zanth btn_submit = null!;
    public LocalizationText_Zanth text_submit = null!;

    IdentitySignInPanelData request = new(AccountType.Facebook);
    bool isNew,
        isWaiting;

    public static bool IsOpen => UIKit.IsOpen(UICfg.IdentitySignInPanel);

    /// <summary>Opens the panel and calls back once, however it closes: with the token, or with null.</summary>
    public static IEnumerator Ask(AccountType type, Action<IdentityToken?> done)
    {
        var request = new IdentitySignInPanelData(type);
        UIKit.OpenPanel(UICfg.IdentitySignInPanel, uiData: request);
        yield return Wait.For(static () => !IsOpen);
        done(request.Token);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        request = uiData as IdentitySignInPanelData ?? request;
        text_title.Value = GameDataQueryController.instance.GetCurUserAccountTypeStr(request.AccountType);
        btn_submit.Interactable = input_passphrase.Interactable = input_repeat.Interactable = IdentityClient.IsConnectionPrivate;
        OnNewTab(isOn: false);
    }

    public void OnNewTab(bool isOn)
    {
        isNew = isOn;
        // Somebody else than the player until now would take the workshop without knowing.
        text_where.Value =
            isNew && !this.GetModel<UserModel>().IsLastLoginWithSdk()
                ? Localization_Zanth.GetString_Zanth("account_text_new")
                : AccountTexts.WhereItLives();
        input_repeat.Object.SetActive(isNew);
        text_submit.ChangeKey_Zanth(isNew ? "identity_create" : "Facebook_logon_btn");
        input_name.Select();
        ShowHint();
    }

    /// <summary>Typing clears the last error.</summary>
    public void ShowHint()
    {
        if (!IdentityClient.IsConnectionPrivate)
            ShowError("identity_insecure");
        else
            ShowNote(isNew ? "identity_note_new" : "identity_note", "text2", IdentityRules.MinPassphraseLength);
    }

    public void OnNameSubmitted() => input_passphrase.Select();

    public void OnPassphraseSubmitted()
    {
        if (isNew)
            input_repeat.Select();
        else
            OnClickSubmit();
    }

    public void OnClickSubmit()
    {
        if (isWaiting || !IdentityClient.IsConnectionPrivate)
            return;
        string name = input_name.Value.Trim();
        string passphrase = input_passphrase.Value;
        if (!IdentityRules.IsValidName(name))
            ShowError("identity_name_short", IdentityRules.MinNameLength);
        else if (isNew && !IdentityRules.IsValidPassphrase(passphrase))
            ShowError("identity_note_new", IdentityRules.MinPassphraseLength);
        else if (isNew && passphrase != input_repeat.Value)
            ShowError("identity_mismatch");
        else
        {
            isWaiting = true;
            IdentityClient.SignIn(request.AccountType, name, passphrase, isNew, OnReply);
        }
    }

    void OnReply(IdentityToken? token, WebResult reply)
    {
        isWaiting = false;
        if (!this.IsAlive() || State == PanelState.Closed)
            return;
        request.Token = token;
        if (token != null)
        {
            CloseSelf();
            return;
        }
        ShowText(ErrorOf(reply), "danger");
        if (reply.code == IdentityRules.NameTakenCode)
            input_name.Select();
        else if (Engine.Input.Selected == null)
            input_passphrase.Select(); // A click on the button has taken the focus from the field.
    }

    /// <summary>Returns the game's own words for what the player can mend here, and otherwise those of the server.</summary>
    static string ErrorOf(WebResult reply) =>
        reply.code switch
        {
            IdentityRules.WrongPassphraseCode => Localization_Zanth.GetString_Zanth("identity_wrong"),
            IdentityRules.NameTakenCode => Localization_Zanth.GetString_Zanth("identity_taken"),
            IdentityRules.TooManyAttemptsCode => Localization_Zanth.GetString_Zanth("identity_locked"),
            WebResultCode.NetError => Localization_Zanth.GetString_Zanth(WebProxy.InstanceZanth.SilenceKey),
            _ => reply.reason ?? "",
        };

    void ShowError(string key, params object[] values) => ShowNote(key, "danger", values);

    void ShowNote(string key, string colour, params object[] values) => ShowText(Localization_Zanth.Format(key, values), colour);

    void ShowText(string text, string colour)
    {
        text_note.Value = text;
        text_note.Color = Styles.Current.Colours[colour];
    }

    public void OnBackKey() => CloseSelf();
}
