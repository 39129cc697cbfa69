partial class ErrorCodeHandleManager
{
    /// <summary>Shows a failure of the gift chain. Confirming one of its own two codes closes the panel, whose nodes are out of date.</summary>
    public void HandleCargoError(int code, string? reason)
    {
        if (code == WebResultCode.NoIngCargo)
            HandleNoIngCargo(HandleType.Active, reason, () => this.SendEvent(new CargoShutDownCargoEventArgs()));
        else if (code == WebResultCode.NoMatchCargoIndex)
            HandleNoMatchCargoIndex(HandleType.Active, reason, () => this.SendEvent(new CargoNoMatchCargoIndexEventArgs()));
        else
            HandleServerActiveError(code, reason);
    }

    public void HandleNoIngCargo(HandleType handleType, string? reason, Action? activeCallback = null, Action? passiveCallback = null) =>
        Handle(handleType, reason, activeCallback, passiveCallback);

    public void HandleNoMatchCargoIndex(
        HandleType handleType,
        string? reason,
        Action? activeCallback = null,
        Action? passiveCallback = null
    ) => Handle(handleType, reason, activeCallback, passiveCallback);
}
