namespace Zanth;

/// <summary>Offers both kinds of sign-in, in builds that support more than one.</summary>
public sealed class AccountSignInSelectPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    public Text text_where = null!;
    public ScaleAniBtn_Zanth_Zanth btn_facebook = null!,
        btn_apple = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        Hear<AccountSignInEndEvent>(_ => RefreshShow());
        RefreshShow();
    }

    void RefreshShow()
    {
        text_where.Value = AccountTexts.WhereItLives();
        ShowChoice(btn_facebook, AccountType.Facebook);
        ShowChoice(btn_apple, AccountType.Apple);
    }

    void ShowChoice(ScaleAniBtn_Zanth_Zanth button, AccountType type)
    {
        bool isBound = this.GetModel<UserModel>().IsAccountBind((int)type);
        button.Interactable = !isBound;
        button.Object.GetInChildren<Text>()!.Value = AccountTexts.Format(isBound ? "signed_facebook" : "sign_facebook", type);
    }

    public void OnClickSignIn(AccountType type)
    {
        CloseSelf();
        this.SendEvent(new WebSdkSignInEvent(type));
    }

    public void OnBackKey() => CloseSelf();
}
