namespace Game.UI.common;

public sealed record CommonEmailDetailPanelData(int mailid, WidgetEmailItemData widgetEmailItemData) : IUIData;

/// <summary>Shows one letter. The mail list waits on the back stack meanwhile.</summary>
public sealed partial class CommonEmailDetailPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The room that the text gains in a letter without an attachment.</summary>
    const float AttachmentHeight = 280;

    public Text text_emailTitle = null!,
        text_createTime = null!,
        text_content = null!;
    public RectTransform ctn_emails = null!;
    public SceneObject ctn_attachment = null!,
        ctn_loading = null!,
        btn_claim = null!,
        btn_del = null!;
    public Transform ctn_reward = null!;
    public WidgetEmailRewardItem rewardTemplate = null!;

    readonly List<WidgetEmailRewardItem> _rewardItems = [];
    WidgetEmailItemData _data = new();
    List<AwardPropInfo> rewards = [];

    /// <summary>Whether closing brings the list back. It must not when a change of scene closes the letter.</summary>
    bool returnsToList;

    protected override void OnInit(IUIData? uiData)
    {
        _data = (uiData as CommonEmailDetailPanelData)?.widgetEmailItemData ?? _data;
        rewards = EmailAttachment.ToRewards(_data.attachment);
        GameFunc.instance.VivoTextAdapt(text_emailTitle);
        GameFunc.instance.VivoTextAdapt(text_content);
        text_emailTitle.Value = _data.title ?? "";
        text_createTime.Value = _data.FormatDate();
        text_content.Value = _data.content + "\n";
        foreach (var _ in rewards)
        {
            var icon = rewardTemplate.Object.Instantiate(ctn_reward);
            icon.SetActive(true);
            _rewardItems.Add(icon.Get<WidgetEmailRewardItem>()!);
        }
        ctn_attachment.SetActive(rewards.Count > 0);
        if (rewards.Count == 0)
            ctn_emails.Height += AttachmentHeight;
        ShowStatus(_data.status);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        // The list goes to the back stack at once, with its backdrop. Without this one in its place, the hall behind them would flash up.
        Engine.Tweens.Kill(Object.GetOrAdd<CanvasGroup>(), complete: true);
        Hear<EmailClaimAttachmentEvent>(OnEmailClaimAttachment);
        // The letter has turned out to be gone or claimed elsewhere, and the list is where the truth shows.
        Hear<EmailRefreshListEvent>(_ => OnBtnCloseClick());
        Render.GarageRenderTextureCapturer.ShowBehind(this);
    }

    protected override void OnClose()
    {
        base.OnClose();
        UIKit.PopUIPanelStack(openPanel: returnsToList);
    }

    void ShowStatus(int status)
    {
        bool isClaimed = EmailStatus.IsClaimed(status);
        for (int i = 0; i < rewards.Count; i++)
            _rewardItems[i].InitShow(rewards[i], isClaimed);
        bool holdsGift = rewards.Count > 0 && !isClaimed;
        btn_claim.SetActive(holdsGift);
        btn_del.SetActive(!holdsGift); // It would destroy the gift too.
        CheckShowLinkResponseBtn(status);
    }

    // ---- claiming ----

    /// <summary>The goods do the same as their button.</summary>
    public void OnGoodsClick()
    {
        if (btn_claim.ActiveSelf)
            OnBtnClaimClick();
    }

    public void OnBtnClaimClick()
    {
        if (!rewards.TrueForAll(static reward => ClaimedRewards.IsKnownProp(reward.GamePropId)))
        {
            string words = Localization_Zanth.GetString_Zanth("mail_prop_tip");
            UIKit.OpenPanel(
                UICfg.CommonQuestionTipPanel,
                uiData: new CommonQuestionTipPanelData(static () => { }, des: words, textYesKey: "common_ok")
            );
            return;
        }
        if (!WebManager.Instance.IsNetworkReachability())
        {
            CommonTipPanel.ShowTip("no_network_common_tip");
            return;
        }
        var mail = EmailWebManager.Instance;
        mail.WWWClaimMailAttachment(Awaited(), mail.GetClaimMailAttachmentRequestData(_data.mailid));
    }

    /// <summary>Lets the player wait for the answer to a request, and tells why one is refused.</summary>
    OnCallBack Awaited(Action? onSuccess = null)
    {
        var block = UIRoot.Instance.BlockClicks(this);
        ctn_loading.SetActive(true);
        return body =>
        {
            block.Release();
            var reply = WebResult.Read<WebResult>(body);
            if (reply.code == WebResultCode.Success)
                onSuccess?.Invoke();
            if (State == PanelState.Closed || Destroyed)
                return;
            ctn_loading.SetActive(false);
            if (reply.code != WebResultCode.Success)
                ErrorCodeHandleManager.Instance.HandleEmailError(reply.code, reply.reason);
        };
    }

    void OnEmailClaimAttachment(EmailClaimAttachmentEvent e)
    {
        if (e.mailId == _data.mailid)
            ShowStatus(e.status);
    }

    // ---- leaving ----

    public void OnBtnDeleteClick()
    {
        var mail = EmailWebManager.Instance;
        mail.WWWDeleteEmail(Awaited(OnDeleted), mail.GetDeleteEmailRequestData(_data.mailid));
    }

    void OnDeleted()
    {
        Log.Info($"Letter {_data.mailid} was deleted.");
        this.SendEvent(new EmailHaveDeleteEvent(_data.mailid));
        OnBtnCloseClick();
    }

    public void OnBtnCloseClick()
    {
        returnsToList = true;
        CloseSelf();
    }

    public void OnBackKey() => OnBtnCloseClick();
}
