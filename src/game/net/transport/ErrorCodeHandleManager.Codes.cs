/// <summary>How an error reaches the player.</summary>
public enum HandleType
{
    /// <summary>Nothing is shown, and the caller's follow-up runs at once.</summary>
    Passive,
    Active,
}

// One entry for each result code, for callers that know which error they have.
partial class ErrorCodeHandleManager
{
    [Unused]
    public void HandleServerErrorInternal(HandleType handleType, string reason) =>
        Handle(handleType, WebResultCode.ServerErrorInternal, reason);

    [Unused]
    public void HandleServerErrorOut(HandleType handleType, string reason) => Handle(handleType, WebResultCode.ServerErrorOut, reason);

    [Unused]
    public void HandleInvalidParameter(HandleType handleType, string reason) => Handle(handleType, WebResultCode.InvalidParameter, reason);

    [Unused]
    public void HandleClientRequestFrequent(HandleType handleType, string reason) =>
        Handle(handleType, WebResultCode.ClientRequestFrequent, reason);

    [Unused]
    public void HandleServerContextLost(HandleType handleType, string reason) =>
        Handle(handleType, WebResultCode.ServerContextLost, reason);

    /// <summary>Shows the tip also to a passive caller: during maintenance nothing goes on.</summary>
    [Unused]
    public void HandleServerUnderMaintenance(HandleType handleType, string reason) =>
        Handle(HandleType.Active, WebResultCode.ServerUnderMaintenance, reason);

    [Unused]
    public void HandleVersionRestricted(HandleType handleType, string reason) =>
        Handle(handleType, WebResultCode.VersionRestricted, reason);

    [Unused]
    public void HandleAccountRestricted(HandleType handleType, string reason) =>
        Handle(handleType, WebResultCode.AccountRestricted, reason);

    void Handle(HandleType handleType, int code, string reason)
    {
        if (handleType == HandleType.Active)
            HandleServerActiveError(code, reason);
    }

    /// <summary>Handles a feature's own error. An active one runs its follow-up after the player has confirmed the tip.</summary>
    void Handle(HandleType handleType, string? reason, Action? activeCallback, Action? passiveCallback)
    {
        if (handleType == HandleType.Active)
            OpenCommonQuestionTipPanelWithCallback(reason ?? "", activeCallback ?? (static () => { }));
        else
            passiveCallback?.Invoke();
    }
}
