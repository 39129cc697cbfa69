partial class WebCommonController
{
    [RegistersHandlers]
    void RegisterFeedbackHandlers() => Handle<WebGetFeedbackIdEvent>(OnGetFeedbackId_Zanth);

    /// <summary>Requests a feedback id. After a success the wait panel stays open, because the form sends its text next.</summary>
    void OnGetFeedbackId_Zanth(WebGetFeedbackIdEvent e)
    {
        // Clears the id of an earlier request first, so that a failure leaves 0 behind and not an
        // outdated id.
        this.GetModel<UserModel>().FeedbackId = 0;
        WebManager.Instance.ShowNetLoading(ENUM_LOADING_TYPE.loading_normal);
        Post(new("/v2/feedback/prereport_v2", OnGetFeedbackIdComplete_Zanth));
    }

    void OnGetFeedbackIdComplete_Zanth(string jsonResult)
    {
        var reply = WebResult<FeedbackIdResult>.Read(jsonResult);
        // A success code alone is not enough. With code Success but no data, or id 0, this is
        // false, and the player then sees only the tip below, without a server error.
        bool success = reply is { code: WebResultCode.Success, data.id: > 0 };
        if (success)
            this.GetModel<UserModel>().FeedbackId = reply.data!.id;
        else
        {
            WebManager.Instance.RemoveNetLoading();
            if (reply.code != WebResultCode.Success)
                ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
            UIKit.OpenPanel(UICfg.CommonNewTipPanel, uiData: new CommonTipData { TextID = "submit_failed" });
        }
        // Goes out after a failure too, and last, so that receivers of a success already find the
        // id in the user model.
        this.SendEvent(new GetFeedbackIdEndEvent(success));
    }
}
