namespace Zanth.Common;

/// <param name="close">Called when the panel closes, for whatever reason.</param>
/// <param name="retry">Retries the download, and returns false if the game is still offline.</param>
/// <param name="exit">Called when the player gives up.</param>
public sealed class CommonDownloadTruckNoNetWorkPanelData(Action? close = null, Func<bool>? retry = null, Action? exit = null) : UIPanelData
{
    public Action? CloseAction = close,
        ExitAction = exit;
    public Func<bool>? RetryAction = retry;
}

/// <summary>Tells the player that a vehicle cannot be downloaded offline, and offers to retry.</summary>
public sealed class CommonDownloadTruckNoNetWorkPanel : UIPanel, IBackKeyHandler
{
    CommonDownloadTruckNoNetWorkPanelData data = new();

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        data = uiData as CommonDownloadTruckNoNetWorkPanelData ?? new();
    }

    public void OnClickRetry()
    {
        if (data.RetryAction?.Invoke() != false)
            CloseSelf();
        else
            CommonTipPanel.ShowTip("network_error_tip");
    }

    public void OnClickExit()
    {
        var exit = data.ExitAction;
        CloseSelf();
        exit?.Invoke();
    }

    public void OnBackKey() => OnClickExit();

    protected override void OnClose()
    {
        base.OnClose();
        var close = data.CloseAction;
        data = new();
        close?.Invoke();
    }
}
