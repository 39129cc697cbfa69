partial class ErrorCodeHandleManager
{
    /// <summary>
    /// Picks the reaction by code; a code that is not about daily tasks falls through to the
    /// general handler.
    /// </summary>
    public void HandleDailyTaskError(int code, string? reason)
    {
        // Only the active callback is given, so the passive one stays null. The refresh event lets
        // the task list catch up with the claim.
        if (code == WebResultCode.ClaimedDailyTaskAward)
            HandleClaimedDailyTaskAward(HandleType.Active, reason, () => this.SendEvent(new RefreshNewDailyTaskPanelEvent()));
        else if (code == WebResultCode.NoExistDailyTaskIndex)
        {
            // A missing reason becomes an empty text.
            OpenFeedbackQuestionTipPanel(reason ?? "");
            UIKit.ClosePanel(UICfg.CommonNewDailyTaskPanel);
        }
        else
            HandleServerActiveError(code, reason);
    }

    public void HandleClaimedDailyTaskAward(
        HandleType handleType,
        string? reason,
        Action? activeCallback = null,
        Action? passiveCallback = null
    ) => Handle(handleType, reason, activeCallback, passiveCallback);
}
