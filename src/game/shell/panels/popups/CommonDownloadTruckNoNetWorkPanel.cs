/*
 * Offers a retry or a way out when there is no connection, and leaves what these do to the actions
 * that the opener passes in. OnClose runs the close action, whichever button led there.
 */
using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

/// <param name="close">However the panel closes.</param>
/// <param name="retry">False when there still is no connection.</param>
/// <param name="exit">The player gives up.</param>
public sealed class CommonDownloadTruckNoNetWorkPanelData(Action? close = null, Func<bool>? retry = null, Action? exit = null) : UIPanelData
{
    public Action? CloseAction = close,
        ExitAction = exit;
    public Func<bool>? RetryAction = retry;
}

/// <summary>A vehicle cannot come without a connection.</summary>
public sealed class CommonDownloadTruckNoNetWorkPanel : UIPanel, IBackKeyHandler
{
    CommonDownloadTruckNoNetWorkPanelData data = new();

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        // Without fitting data the actions are null, and both buttons just close the panel.
        data = uiData as CommonDownloadTruckNoNetWorkPanelData ?? new();
    }

    public void OnClickRetry()
    {
        // Only false keeps the panel open; a missing action gives null, which closes it.
        if (data.RetryAction?.Invoke() != false)
            CloseSelf();
        else
            CommonTipPanel.ShowTip("network_error_tip");
    }

    public void OnClickExit()
    {
        // Taken before closing, because OnClose replaces the data.
        var exit = data.ExitAction;
        CloseSelf();
        exit?.Invoke();
    }

    public void OnBackKey() => OnClickExit();

    protected override void OnClose()
    {
        base.OnClose();
        (var close, data) = (data.CloseAction, new());
        // The data is already emptied here, so the action cannot run twice for one opening.
        close?.Invoke();
    }
}
