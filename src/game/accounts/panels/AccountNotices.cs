namespace Zanth;

public sealed class AccountSignInSuccessPanelData(AccountType type) : AccountPanelData(type);

public sealed class AccountSignInFailedPanelData(AccountType type) : AccountPanelData(type);

/// <param name="isNew">Whether nobody has played on the other account yet.</param>
/// <param name="level">The level at which the other account's player is, or 0 when that is unknown.</param>
/// <param name="refits">The refit steps that he has done, or 0 when that is unknown.</param>
public sealed class AccountSwitchPanelData(AccountType type, bool isNew, int level = 0, int refits = 0) : AccountPanelData(type)
{
    public bool IsNew => isNew;
    public int Level => level;
    public int Refits => refits;
}

public sealed class AccountSignInExpiredPanelData(AccountType type) : AccountPanelData(type);

/// <summary>Confirms a sign-in. Leaving it saves the progress to the account.</summary>
public sealed class AccountSignInSuccessPanel() : AccountNoticePanel("signed_facebook")
{
    public override void OnClickConfirm() => OnClickClose();

    public override void OnClickClose()
    {
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.AccountSignInSuccessConfirm);
        CloseSelf();
    }
}

public sealed class AccountSignInFailedPanel() : AccountNoticePanel("sign_facebook_failed");

/// <summary>Asks whether to switch to the account that the identity opens.</summary>
public class AccountSwitchPanel() : AccountNoticePanel("switch_account_tip")
{
    /// <summary>Only a workshop without a name of its own cannot be found again.</summary>
    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        bool isNew = uiData is AccountSwitchPanelData { IsNew: true };
        if (this.GetModel<UserModel>().AccountBindInfo.Exists(static bound => bound.bindstate == 1))
            text_des.Value = AccountTexts.Format(isNew ? "switch_account_new" : "switch_account_kept", AccountType);
        else if (isNew)
            text_des.Value = AccountTexts.Format("switch_account_empty", AccountType);
        else if (uiData is AccountSwitchPanelData { Level: > 0 } other)
            text_des.Value = Compare(other);
    }

    /// <summary>Tells which workshop is further. At the same level, the refits tell.</summary>
    string Compare(AccountSwitchPanelData other)
    {
        int level = this.GetModel<GameModel>().GetLevelProgress() + 1,
            refits = TruckDataQuery.InstanceZanth.GetAllTruckCompleteStepCount();
        return other.Level == level && other.Refits > 0 && other.Refits != refits
            ? AccountTexts.Format("switch_account_refits", AccountType, other.Refits, refits)
            : AccountTexts.Format("switch_account_levels", AccountType, other.Level, level);
    }

    public override void OnClickConfirm()
    {
        CloseSelf();
        this.SendEvent(new WebAccountLoginEvent(AccountType, ChangeAccount: true));
    }
}

/// <summary>Offers a new sign-in of the kind in its data.</summary>
public sealed class AccountSignInExpiredPanel() : AccountNoticePanel("Facebook_logon_des")
{
    public override void OnClickConfirm()
    {
        CloseSelf();
        this.SendEvent(new WebSdkSignInEvent(AccountType));
    }
}

/// <summary>Offers a new sign-in of the kind that the player used last.</summary>
public sealed class AccountSignExpiredPanel() : AccountNoticePanel("Facebook_logon_des")
{
    public override void OnClickConfirm()
    {
        CloseSelf();
        this.SendEvent(new WebSdkSignInEvent((AccountType)this.GetModel<UserModel>().UserType.Value));
    }
}

// These three open without data, which makes them name the default kind of sign-in.

public sealed class FacebookAccountSwitchPanel : AccountSwitchPanel;

public sealed class FacebookBindFailedPanel() : AccountNoticePanel("sign_facebook_failed");

public sealed class FacebookBindSuccessPanel() : AccountNoticePanel("signed_facebook")
{
    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        text_des.Value += "!";
    }
}
