using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

partial class ErrorCodeHandleManager
{
    /// <summary>The invitations' own errors mean that the list may be out of date, so confirming their tip refreshes it.</summary>
    public void HandleShareError(int code, string? reason)
    {
        if (code is WebResultCode.NotCompletedShareTask or WebResultCode.ShareRewardClaimed)
            OpenCommonQuestionTipPanelWithCallback(reason ?? "", RefreshShareList);
        else
            HandleServerActiveError(code, reason);
    }

    static void RefreshShareList() => (UIKit.GetPanel(UICfg.ShareListPanel) as ShareListPanel)?.RefreshShareTask();
}
