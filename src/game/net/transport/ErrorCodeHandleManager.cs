/// <summary>Shows the server's error codes as tips, with the matching action. The tips are queued and shown one at a time.</summary>
public sealed partial class ErrorCodeHandleManager : MonoSingleton<ErrorCodeHandleManager>, ICanGetModel, ICanSendEvent
{
    readonly Queue<CommonQuestionTipPanelData> tips = [];

    public void HandleServerActiveError(int code, string? reason)
    {
        string words = reason ?? "";
        switch (code)
        {
            case WebResultCode.ServerLoginExpired:
                HandleServerLoginExpired(HandleType.Active, words);
                break;
            case WebResultCode.ServerErrorInternal
            or WebResultCode.ServerErrorOut
            or WebResultCode.InvalidParameter
            or WebResultCode.ServerContextLost
            or WebResultCode.AccountRestricted:
                OpenFeedbackQuestionTipPanel(words);
                break;
            case WebResultCode.AccountNotExist:
                HandleAccountNotExist(words);
                break;
            case WebResultCode.VersionRestricted:
                OpenUpdateQuestionTipPanel(words);
                break;
            // A caller that shows a success found no usable data in it.
            case WebResultCode.NetError or WebResultCode.Success:
                HandleNetError(HandleType.Active, words);
                break;
            default:
                OpenCommonQuestionTipPanel(words);
                break;
        }
    }

    /// <summary>Tells the player that the network is missing, or that the server in his game cannot write.</summary>
    public void HandleNetError(HandleType handleType = HandleType.Active, string reason = "", Action? passiveCallback = null)
    {
        Log.Info($"Network error: {reason}");
        string key = WebProxy.InstanceZanth.SilenceKey;
        if (handleType == HandleType.Passive)
            passiveCallback?.Invoke();
        else if (WebProxy.InstanceZanth.HasFullDisk)
            OpenCommonQuestionTipPanel(Localization_Zanth.GetString_Zanth(key));
        else
            UIKit.OpenPanel(UICfg.CommonNoNetWorkPanel, uiData: new NoNetworkData_Zanth { TipKey_Zanth = key });
    }

    /// <summary>
    /// Marks the session as expired. An active call also asks the player to log in again. Whoever is logged in has gone on as a guest
    /// meanwhile, and is offered to sign in. Whose login was refused has no session that could have ended, and reads the reason of that.
    /// </summary>
    public void HandleServerLoginExpired(HandleType handleType, string reason)
    {
        var user = this.GetModel<UserModel>();
        if (user.isLogin)
            return;
        if (user.LoginRefusal is { } refusal)
        {
            if (handleType == HandleType.Active)
                HandleServerActiveError(refusal.code, refusal.reason);
            return;
        }
        Log.Info("WebCommonController.OnLoginComplete_Zanth: login expired");
        user.SetLoginExpired(true);
        if (handleType == HandleType.Active)
            OpenLoginQuestionTipPanel(reason);
    }

    /// <summary>Tells the player that the account no longer exists. Confirming backs up and deletes the local save, and quits.</summary>
    public void HandleAccountNotExist(string reason)
    {
        // Whoever has asked for the deletion needs no notice of it, and wants no backup.
        if (Engine.Preferences.IsFrozen || this.GetModel<UserModel>().IsBeingDeleted)
            return;
        // The server's words are only logged: they could hide from the player what the button does.
        Log.Warning($"The server says that the account does not exist: {reason}");
        OpenCommonQuestionTipPanelWithCallback(
            Localization_Zanth.GetString_Zanth("save_account_gone"),
            () => this.SendEvent(new AccountGoneEvent())
        );
    }

    // ---- tips ----

    public void OpenCommonQuestionTipPanel(string reason) => OpenCommonQuestionTipPanelWithCallback(reason, static () => { });

    /// <summary>Tells that the server inside the game has not started.</summary>
    public void OpenServerMissingTipPanel() => OpenCommonQuestionTipPanel(Localization_Zanth.GetString_Zanth("server_missing"));

    public void OpenCommonQuestionTipPanelWithCallback(string reason, Action callback) =>
        Open(reason, "common_ok", callback, canClose: false);

    public void OpenLoginQuestionTipPanel(string reason) => Open(reason, "Facebook_logon_btn", LogInAgain, canClose: true);

    /// <param name="words">They say why the player is no longer signed in.</param>
    public void OfferSignIn(string words, AccountType type) =>
        Open(words, "Facebook_logon_btn", () => this.SendEvent(new WebSdkSignInEvent(type)), canClose: true);

    public void OpenFeedbackQuestionTipPanel(string reason) => Open(reason, "Feedback", OpenFeedbackForm, canClose: true);

    static void OpenFeedbackForm() =>
        UIKit.OpenPanel(
            UICfg.CommonFeedbackAndEmailPanel,
            uiData: new CommonFeedbackAndEmailPanelData { openType = FeedbackOpenType.ServerError }
        );

    public void OpenUpdateQuestionTipPanel(string reason) =>
        Open(reason, "update_btn", static () => Platform.Instance.OpenAppStore(AppConfig_Zanth.AppId), canClose: true);

    /// <summary>Logs in again, unless another login has succeeded meanwhile.</summary>
    void LogInAgain()
    {
        var user = this.GetModel<UserModel>();
        if (!user.isLoginExpired)
            return;
        if (user.IsLastLoginWithSdk())
            this.SendEvent(new WebSdkSignInEvent((AccountType)user.UserType.Value, IsIgnoreBind: false));
        else
            this.SendEvent(new WebQuickLoginEvent());
    }

    /// <summary>Queues a tip. Requests that fail together bring the same reason, so duplicates are dropped.</summary>
    void Open(string reason, string button, Action action, bool canClose)
    {
        if (tips.Any(known => !known.IsAnswered && known.des == reason && known.yesAction == action))
            return;
        tips.Enqueue(new(action, des: reason, textYesKey: button, isShowCloseBtn: canClose) { ComesByItself = true });
        if (tips.Count == 1)
            StartRoutine(ShowTips());
    }

    IEnumerator ShowTips()
    {
        for (; tips.Count > 0; tips.Dequeue())
            yield return ShowUntilAnswered(tips.Peek());
    }

    /// <summary>A tip that a change of scene closed or another question replaced comes again, because its caller waits for the answer.</summary>
    static IEnumerator ShowUntilAnswered(CommonQuestionTipPanelData tip)
    {
        while (!tip.IsAnswered)
        {
            yield return Wait.For(IsFree);
            Guard.Run(UICfg.CommonQuestionTipPanel, () => UIKit.OpenPanel(UICfg.CommonQuestionTipPanel, uiData: tip));
            if (IsFree())
                yield break; // The panel failed to open, and would fail again in every frame.
            yield return Wait.For(IsFree);
        }
    }

    /// <summary>
    /// Whether the question panel is closed. Features use the same panel for their own questions. A finished vehicle drives out only once, so
    /// nothing may cover that. And the pay sheet would cover the question.
    /// </summary>
    static bool IsFree() =>
        !UIKit.IsOpen(UICfg.CommonQuestionTipPanel)
        && !UIKit.IsOpen(UICfg.PaySheetPanel)
        && Engine.Scenes.Active.Name != SceneRes.TruckDisplay;
}
