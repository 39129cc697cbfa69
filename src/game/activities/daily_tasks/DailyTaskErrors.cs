using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;

namespace Zanth;

public static class DailyTaskErrors
{
    public static void HandleDailyTaskError(this ErrorCodeHandleManager errors, int code, string? reason)
    {
        if (code == WebResultCode.ClaimedDailyTaskAward)
        {
            errors.OpenCommonQuestionTipPanelWithCallback(reason ?? "", () => errors.SendEvent(new RefreshNewDailyTaskPanelEvent()));
            return;
        }
        errors.HandleServerActiveError(code, reason);
        if (code == WebResultCode.NoExistDailyTaskIndex)
            UIKit.ClosePanel(UICfg.CommonNewDailyTaskPanel);
    }
}
