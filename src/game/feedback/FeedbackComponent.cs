using SkiaSharp;

namespace Zanth;

/// <summary>The feedback form. Sending takes two requests: the server hands out an id, then takes the report.</summary>
public sealed partial class FeedbackComponent : Component, ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
    const int mCharacterLimit_tip = 1000;

    public CommonFeedbackAndEmailPanel parentPanel = null!;
    public InputField inputField_tip = null!;
    public Text text_length = null!;
    public LocalizationText_Zanth text_note = null!,
        text_send = null!;

    /// <summary>The record in force; null until the tab is first shown.</summary>
    CommonFeedbackAndEmailPanelData? panelData;
    IUnRegister? idListener;
    bool isWaitingForId;

    UserModel User => this.GetModel<UserModel>();
    bool IsOpen => parentPanel.IsAlive() && parentPanel.State != PanelState.Closed;

    /// <summary>Lets the player write at once. The form is set up when its tab is first shown.</summary>
    public void OnFeedbackComponentSelect(CommonFeedbackAndEmailPanelData record)
    {
        inputField_tip.Select();
        if (panelData != null)
            return;
        panelData = record;
        idListener = this.RegisterEvent<GetFeedbackIdEndEvent>(OnGetFeedBackIdEnd);
        inputField_tip.Limit = mCharacterLimit_tip;
        inputField_tip.Value = User.FeedbackContent_tip;
        OnTextChanged();
        text_note.ChangeKey_Zanth(ServerDef_Zanth.IsServerShared ? "feedback_note" : "feedback_note_own");
        text_send.ChangeKey_Zanth(ServerDef_Zanth.IsServerShared ? "feedback_send" : "photo_send");
    }

    public void OnPanelClose()
    {
        if (panelData is not { } record)
            return;
        idListener?.UnRegister();
        // The id request leaves the wait panel open for a report that will not come now.
        if (isWaitingForId)
            WebManager.Instance.RemoveNetLoading();
        var callbacks = record.immediateCloseCallBack + record.closeCallBack;
        record.immediateCloseCallBack = null;
        record.closeCallBack = null;
        callbacks?.Invoke();
    }

    public void OnTextChanged()
    {
        text_length.Value = $"{inputField_tip.Value.Length} / {mCharacterLimit_tip}";
        User.FeedbackContent_tip = inputField_tip.Value; // The game may be closed while the form is open.
    }

    public void PanelClose() => parentPanel.CloseSelf();

    public void OnClickOK()
    {
        if (string.IsNullOrWhiteSpace(inputField_tip.Value) && mScreenshotList.Count == 0)
            PanelClose();
        else if (!ServerDef_Zanth.HasServer)
            FinishLetter(inputField_tip.Value);
        else if (!WebManager.Instance.IsNetworkReachability())
            UIKit.OpenPanel(UICfg.CommonNoNetWorkPanel);
        else
        {
            isWaitingForId = true;
            this.SendEvent(new WebGetFeedbackIdEvent());
        }
    }

    void OnGetFeedBackIdEnd(GetFeedbackIdEndEvent e)
    {
        if (!isWaitingForId)
            return;
        isWaitingForId = false;
        if (!e.Success)
            return;
        string letter = inputField_tip.Value;
        var report = FeedbackReport.Create(letter, mScreenshotList, panelData?.extjson, body => OnReportEnd(body, letter));
        WebManager.Instance.Post(report, ENUM_LOADING_TYPE.loading_normal);
        new SubmitFeedbackTAEvent().Track();
    }

    void OnReportEnd(string body, string letter)
    {
        WebManager.Instance.RemoveNetLoading();
        var reply = WebResult.Read<WebResult>(body);
        if (reply.code != WebResultCode.Success)
        {
            ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
            if (reply.code == WebResultCode.NetError)
                ShowResult("submit_failed");
            return;
        }
        FinishLetter(letter);
    }

    void FinishLetter(string letter)
    {
        if (!ServerDef_Zanth.IsServerShared)
            Copy(letter);
        User.FeedbackContent_tip = "";
        User.FeedbackContent_email = "";
        User.FeedbackId = -1;
        if (IsOpen)
        {
            inputField_tip.Value = "";
            PanelClose();
        }
        if (!ServerDef_Zanth.IsServerShared)
        {
            CommonTipPanel.ShowTip("share_copied");
            return;
        }
        ShowResult("CompleteFeedBackTip");
        NotificationPermissionPanel.OpenIfNeeded(NotificationPermissionPanelOpenType.Feedback);
    }

    /// <summary>
    /// Nobody else reads what the game's own server gets, so the player can paste the letter where somebody will. A picture is copied only from
    /// a letter without words, because most programs would paste it in their place.
    /// </summary>
    void Copy(string letter)
    {
        if (string.IsNullOrWhiteSpace(letter) && mScreenshotList is [var first, ..])
            Engine.Device.CopyImage(first.Encode(SKEncodedImageFormat.Png, 100), letter);
        else
            Engine.Device.Clipboard = letter;
    }

    static void ShowResult(string key) => UIKit.OpenPanel(UICfg.CommonNewTipPanel, uiData: new CommonTipData { TextID = key });
}
