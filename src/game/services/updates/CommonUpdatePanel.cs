/*
 * Fills the version texts from the caller's data and offers the store or closing.
 * TruckAppUpdateManager ends its check in closeCallback, so both the close button and the back key
 * go through OnClickClose.
 */
namespace Zanth.Common;

/// <summary>Offers a newer version of the game.</summary>
public sealed class CommonUpdatePanel : UIPanel, IBackKeyHandler
{
    public Text text_curVersion = null!,
        text_latestVersion = null!,
        text_des = null!;

    /// <summary>
    /// Stays empty when other data or none arrives, so closing still works, without a callback.
    /// </summary>
    CommonUpdatePanelData offer = new();

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is not CommonUpdatePanelData data)
            return;
        offer = data;
        text_curVersion.Value = FormatVersion("currentVersion", offer.curVersion);
        text_latestVersion.Value = FormatVersion("latestVersion", offer.latestVersion);
        text_des.Value = FormatVersion("update_des", offer.latestVersion);
    }

    static string FormatVersion(string key, string version) => Localization_Zanth.Format(key, version);

    /// <summary>
    /// Leaves the panel open, so the loading screen still waits until the player closes it.
    /// </summary>
    public void OnClickUpdate() => Platform.Instance.OpenAppStore(AppConfig_Zanth.AppId);

    public void OnClickClose()
    {
        offer.closeCallback?.Invoke();
        CloseSelf();
    }

    public void OnBackKey() => OnClickClose();
}
