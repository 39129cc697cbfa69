using Zanth.Common;
using Zanth.Game.Net;

partial class ErrorCodeHandleManager
{
    /// <summary>The mail's own errors mean that the list is out of date, so confirming their tip reloads it.</summary>
    public void HandleEmailError(int code, string? reason)
    {
        if (code is WebResultCode.EmailNotFound or WebResultCode.EmailAttachmentClaimed)
            OpenCommonQuestionTipPanelWithCallback(reason ?? "", () => this.SendEvent(new EmailRefreshListEvent()));
        else
            HandleServerActiveError(code, reason);
    }
}
