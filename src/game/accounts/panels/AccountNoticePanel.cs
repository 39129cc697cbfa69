namespace Zanth;

public abstract class AccountPanelData(AccountType type) : UIPanelData
{
    public AccountType AccountType { get; } = type;
}

/// <summary>The base of the notices and questions that name a kind of sign-in and show its mark.</summary>
/// <param name="textKey">Its text is formatted with the sign-in's name.</param>
public abstract class AccountNoticePanel(string textKey) : UIPanel, ICanSendEvent, ICanGetModel, IBackKeyHandler
{
    public Text text_des = null!;
    public SceneObject mark_pass = null!,
        mark_key = null!;

    protected AccountType AccountType { get; private set; } = AccountType.Facebook;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is AccountPanelData data)
            AccountType = data.AccountType;
        text_des.Value = AccountTexts.Format(textKey, AccountType);
        mark_pass.SetActive(AccountType != AccountType.Apple);
        mark_key.SetActive(AccountType == AccountType.Apple);
    }

    public virtual void OnClickConfirm() => CloseSelf();

    public virtual void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
