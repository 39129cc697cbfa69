namespace Game.UI.common;

/// <summary>The mail tab. It loads the list from the server whenever its panel opens; nothing of the mailbox is stored here.</summary>
public sealed class EmailComponent : Component, ICanGetModel, ICanSendEvent
{
    public CommonFeedbackAndEmailPanel parentPanel = null!;
    public RectTransform Content = null!;
    public WidgetEmailItem rowTemplate = null!;
    public Text text_emailCount = null!;
    public SceneObject ctn_emailCount = null!,
        ctn_haveContent = null!,
        ctn_noContent = null!,
        ctn_noNet = null!,
        ctn_loading = null!;

    readonly Dictionary<int, WidgetEmailItem> widgetEmailItems = [];
    int unreadEmailCount;
    Routine? filling;

    /// <summary>Counts the loads, so that the response to an earlier one is ignored.</summary>
    int loadNumber;

    public bool IsOpen => this.IsAlive() && parentPanel.State != PanelState.Closed;

    protected override void OnCreate()
    {
        this.Hear<EmailRefreshListEvent>(_ => InitShow());
        this.Hear<EmailShowLoadingEvent>(e => ctn_loading.SetActive(e.isShowLoading));
        this.Hear<EmailHaveReadEvent>(OnEmailHaveRead);
        this.Hear<EmailClaimAttachmentEvent>(e => widgetEmailItems.GetValueOrDefault(e.mailId)?.Refresh(e.status, e.expireTime));
        this.Hear<EmailExpireEvent>(e => RemoveRow(e.mailId));
        this.Hear<EmailHaveDeleteEvent>(e => RemoveRow(e.mailId));
    }

    /// <summary>Loads the list when the tab is first shown.</summary>
    public void OnEmailComponentSelect(int openType)
    {
        bool hasUnread = this.GetModel<HallStorageModel>().IsExistUnReadEmail();
        new EmailPanelOpenTAEvent { isHaveUnread = hasUnread ? EmailPanelOpenTAEvent.SomeUnread : EmailPanelOpenTAEvent.AllRead }.Track();
        if (loadNumber == 0)
            InitShow();
    }

    public void OnBtnRefreshClick() => InitShow();

    [Unused]
    public void PanelClose() => parentPanel.CloseSelf();

    public void InitShow()
    {
        int load = ++loadNumber;
        filling?.Stop();
        foreach (var row in widgetEmailItems.Values)
            row.Object.Destroy();
        widgetEmailItems.Clear();
        SetUnreadCount(0);
        bool isOnline = WebManager.Instance.IsNetworkReachability();
        ctn_noNet.SetActive(!isOnline);
        ctn_loading.SetActive(isOnline);
        ctn_haveContent.SetActive(false);
        ctn_noContent.SetActive(false);
        ctn_emailCount.SetActive(false);
        if (!isOnline)
            return;
        this.SendEvent(new WebGetEmailUnReadCount()); // Letters may have been read on another computer.
        var mail = EmailWebManager.Instance;
        mail.WWWGetEmailList(body => OnGetEmailListEnd(load, body), mail.GetMailListRequestData(startmailid: 0, page: 0, no: 0));
    }

    void OnGetEmailListEnd(int load, string body)
    {
        if (!IsOpen || load != loadNumber)
            return;
        ctn_loading.SetActive(false);
        var reply = WebResult.Read<WebMailListResult>(body);
        if (reply.code == WebResultCode.Success)
        {
            ShowList(reply.data ?? []);
            return;
        }
        Log.Info($"GetEmailListEnd 错误码：{reply.code}");
        ErrorCodeHandleManager.Instance.HandleEmailError(reply.code, reply.reason);
        // A server that cannot be reached must not look like an empty mailbox.
        (reply.code == WebResultCode.NetError ? ctn_noNet : ctn_noContent).SetActive(true);
        new EmailRetrievalFailedTAEvent().Track();
    }

    public void ShowList(List<EmailSummary> letters)
    {
        ctn_loading.SetActive(false);
        ctn_noNet.SetActive(false);
        ctn_haveContent.SetActive(true);
        ctn_noContent.SetActive(letters.Count == 0);
        ctn_emailCount.SetActive(letters.Count > 0);
        filling = parentPanel.StartRoutine(AddRows(letters)); // This tab is inactive while the feedback form shows.
    }

    /// <summary>The list will stand where it does now when the player comes back from a letter, and the keyboard go on from there.</summary>
    public void KeepPlace(int? chosenLetter) =>
        (parentPanel.Data.lettersScrolled, parentPanel.Data.chosenLetter) = (Content.At.Y, chosenLetter);

    /// <summary>Adds one row a frame, so that a long list never stalls the panel. One to which the player comes back is there at once.</summary>
    IEnumerator AddRows(List<EmailSummary> letters)
    {
        float scrolled = parentPanel.Data.lettersScrolled;
        parentPanel.Data.lettersScrolled = 0;
        foreach (var letter in letters)
        {
            var row = rowTemplate.Object.Instantiate(Content).Get<WidgetEmailItem>()!;
            row.Object.SetActive(true);
            row.Init(letter, this);
            widgetEmailItems.GetValueOrDefault(letter.mailid)?.Object.Destroy();
            widgetEmailItems[letter.mailid] = row;
            if (EmailStatus.IsUnread(letter.status))
                SetUnreadCount(unreadEmailCount + 1);
            if (scrolled == 0)
                yield return null;
        }
        if (scrolled > 0)
        {
            Engine.Layout.Rebuild(Content.Object);
            Content.At = Content.At with { Y = scrolled };
        }
        if (parentPanel.Data.chosenLetter is { } id && widgetEmailItems.GetValueOrDefault(id) is { } chosen)
        {
            Engine.Layout.Rebuild(Content.Object);
            Engine.Input.Choice.GoTo(chosen.Object);
        }
        parentPanel.Data.chosenLetter = null;
    }

    void OnEmailHaveRead(EmailHaveReadEvent e)
    {
        widgetEmailItems.GetValueOrDefault(e.mailId)?.Refresh(e.status, e.expireTime);
        SetUnreadCount(Math.Max(0, unreadEmailCount - 1));
    }

    void RemoveRow(int mailId)
    {
        if (!widgetEmailItems.Remove(mailId, out var row))
            return;
        if (row.IsUnread)
        {
            SetUnreadCount(Math.Max(0, unreadEmailCount - 1));
            this.SendEvent(new WebGetEmailUnReadCount()); // The badge in the hall counts it too.
        }
        row.Object.Destroy();
        ctn_noContent.SetActive(widgetEmailItems.Count == 0);
        ctn_emailCount.SetActive(widgetEmailItems.Count > 0);
    }

    void SetUnreadCount(int count)
    {
        unreadEmailCount = count;
        text_emailCount.Value = $"{Localization_Zanth.GetString_Zanth("mail_read_count")} <color=#FEE45E>{count}</color>";
    }
}
