namespace Zanth;

/// <summary>Says that the account no longer exists. Its only way out deletes the preferences and quits.</summary>
public sealed class AccountDeleteTipPanel : UIPanel
{
    public void OnClickOk()
    {
        GameStorageTool.BackUpAndDeleteAll();
        Engine.Preferences.IsFrozen = true;
        Platform.Instance.Quit();
    }
}
