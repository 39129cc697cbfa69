partial class ErrorCodeHandleManager
{
    /// <summary>The invitations' own errors mean that the list may be out of date, so confirming their tip refreshes it.</summary>
    public void HandleShareError(int code, string? reason)
    {
        // Only these two codes pass the refresh along; any other code goes to the general handler
        // without it.
        if (code == WebResultCode.NotCompletedShareTask)
            HandleNotCompletedShareTask(HandleType.Active, reason, RefreshShareList);
        else if (code == WebResultCode.ShareRewardClaimed)
            HandleShareRewardClaimed(HandleType.Active, reason, RefreshShareList);
        else
            HandleServerActiveError(code, reason);
    }

    /// <summary>
    /// Looks for the panel when the callback runs, not when the error arrives, because the player
    /// may have closed it by then. Without an open panel it does nothing.
    /// </summary>
    static void RefreshShareList() => (UIKit.GetPanel(UICfg.ShareListPanel) as ShareListPanel)?.RefreshShareTask();

    /// <summary>
    /// HandleShareError sets only the active callback, so the passive one stays null there.
    /// </summary>
    public void HandleNotCompletedShareTask(
        HandleType handleType,
        string? reason,
        Action? activeCallback = null,
        Action? passiveCallback = null
    ) => Handle(handleType, reason, activeCallback, passiveCallback);

    public void HandleShareRewardClaimed(
        HandleType handleType,
        string? reason,
        Action? activeCallback = null,
        Action? passiveCallback = null
    ) => Handle(handleType, reason, activeCallback, passiveCallback);
}
