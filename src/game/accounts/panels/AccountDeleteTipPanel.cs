namespace Zanth;

/// <summary>Says that the account no longer exists. Its only way out deletes the account's preferences and quits.</summary>
public sealed class AccountDeleteTipPanel : UIPanel
{
    public void OnClickOk() => LocalPlayerData.ForgetAndQuit();
}
