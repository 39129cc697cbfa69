partial class ErrorCodeHandleManager
{
    /// <summary>The mail's own errors mean that the list is out of date, so confirming their tip reloads it.</summary>
    public void HandleEmailError(int code, string? reason)
    {
        // The two mail errors pass ReloadMails as the active callback; other codes go to the
        // general handler without a reload.
        if (code == WebResultCode.EmailNotFound)
            HandleEmailNotFound(HandleType.Active, reason, ReloadMails);
        else if (code == WebResultCode.EmailAttachmentClaimed)
            HandleEmailAttachmentClaimed(HandleType.Active, reason, ReloadMails);
        else
            HandleServerActiveError(code, reason);
    }

    void ReloadMails() => this.SendEvent(new EmailRefreshListEvent());

    /// <summary>
    /// Forwards to Handle without the error code, so the reason is the only detail of the error
    /// that reaches it.
    /// </summary>
    public void HandleEmailNotFound(HandleType handleType, string? reason, Action? activeCallback = null, Action? passiveCallback = null) =>
        Handle(handleType, reason, activeCallback, passiveCallback);

    /// <summary>
    /// Handles its error exactly as HandleEmailNotFound does; the separate name lets callers keep
    /// the two cases apart.
    /// </summary>
    public void HandleEmailAttachmentClaimed(
        HandleType handleType,
        string? reason,
        Action? activeCallback = null,
        Action? passiveCallback = null
    ) => Handle(handleType, reason, activeCallback, passiveCallback);

    [Unused]
    public void HandleEmailCommon(HandleType handleType, string? reason, Action? activeCallback = null, Action? passiveCallback = null) =>
        Handle(handleType, reason, activeCallback, passiveCallback);
}
