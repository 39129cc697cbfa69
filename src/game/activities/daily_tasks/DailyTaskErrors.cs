/*
 * Sorts the error codes of the daily tasks. An already claimed task leads to a refresh event once
 * the tip calls back, an unknown task closes the task panel, and other codes get the general
 * handling.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;

namespace Zanth;

public static class DailyTaskErrors
{
    public static void HandleDailyTaskError(this ErrorCodeHandleManager errors, int code, string? reason)
    {
        if (code == WebResultCode.ClaimedDailyTaskAward)
            errors.OpenCommonQuestionTipPanelWithCallback(reason ?? "", () => errors.SendEvent(new RefreshNewDailyTaskPanelEvent()));
        else if (code == WebResultCode.NoExistDailyTaskIndex)
        {
            errors.OpenFeedbackQuestionTipPanel(reason ?? "");
            UIKit.ClosePanel(UICfg.CommonNewDailyTaskPanel);
        }
        else
            errors.HandleServerActiveError(code, reason);
    }
}
