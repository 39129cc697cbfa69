partial class ErrorCodeHandleManager
{
    /// <param name="callback">Runs after the player has confirmed one of the race's own errors, and at once for any other.</param>
    public void HandleRaceError(int code, string? reason, Action? callback = null)
    {
        // Each of the four race codes passes the callback on as the active one, to be run by
        // Handle. RaceNoOpenMatch has no method of its own and goes to Handle directly.
        if (code == WebResultCode.RaceNotRegistered)
            HandleRaceNotRegistered(HandleType.Active, reason, callback);
        else if (code == WebResultCode.RaceExpire)
            HandleRaceExpire(HandleType.Active, reason, callback);
        else if (code == WebResultCode.RaceSeasonRewardClaimed)
            HandleRaceSeasonRewardClaimed(HandleType.Active, reason, callback);
        else if (code == WebResultCode.RaceNoOpenMatch)
            Handle(HandleType.Active, reason, callback, passiveCallback: null);
        else
        {
            // This handler is not given the callback, so it is invoked here, straight after the
            // call.
            HandleServerActiveError(code, reason);
            callback?.Invoke();
        }
    }

    /// <summary>
    /// Leaves the choice between the two callbacks to Handle, which receives the handle type with
    /// them. HandleRaceError supplies only the active one, so the passive one is null there.
    /// </summary>
    public void HandleRaceNotRegistered(
        HandleType handleType,
        string? reason,
        Action? activeCallback = null,
        Action? passiveCallback = null
    ) => Handle(handleType, reason, activeCallback, passiveCallback);

    public void HandleRaceExpire(HandleType handleType, string? reason, Action? activeCallback = null, Action? passiveCallback = null) =>
        Handle(handleType, reason, activeCallback, passiveCallback);

    public void HandleRaceSeasonRewardClaimed(
        HandleType handleType,
        string? reason,
        Action? activeCallback = null,
        Action? passiveCallback = null
    ) => Handle(handleType, reason, activeCallback, passiveCallback);
}
