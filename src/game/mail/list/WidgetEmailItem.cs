/*
 * Shows a letter's summary in the mail list and fetches the whole letter on a click.
 * EmailComponent clones the row and calls Init, which starts a tick each second; later Refresh
 * brings in a new status and expiry. The answer to a click opens the letter panel, reports the
 * reading and closes the list's panel. On expiry the row only sends an event, and the list removes
 * it.
 */
using System.Globalization;

namespace Game.UI.common;

/// <summary>One row of the mail list, with its marks and a countdown to the letter's expiry.</summary>
public sealed class WidgetEmailItem : Component, ICanSendEvent
{
    const int MaxTitleLength = 50,
        TickMilliseconds = 1000;

    public SceneObject ctn_unread = null!,
        ctn_unreadAttach = null!,
        ctn_read = null!,
        ctn_readAttach = null!,
        btn_read = null!;
    public Text text_title = null!,
        text_createTime = null!,
        text_expireTime = null!;
    public LocalizationText_Zanth text_read = null!;

    /// <summary>These set a claimed attachment, and a letter that asks for nothing more, apart from the others.</summary>
    public SceneObject mark_claimed = null!,
        mark_done = null!;
    public Sprite claimSprite = null!,
        claimPressedSprite = null!;

    /// <summary>
    /// The very object that Init was given, so a new status is written into the caller's record
    /// too.
    /// </summary>
    EmailSummary summary = null!;
    EmailComponent list = null!;

    /// <summary>The moment of the expiry, on the clock of the timers, which runs on while the machine sleeps.</summary>
    long expiryMilliseconds;

    static long NowMilliseconds => TimerManager.InstanceZanth.GetTimeMiniStamp();

    public void Init(EmailSummary letter, EmailComponent owner)
    {
        summary = letter;
        list = owner;
        // Counting text elements keeps the cut from splitting a surrogate pair or an accented
        // letter. A title of 51 elements becomes 50 and three dots.
        var title = new StringInfo(letter.title ?? "");
        text_title.Value =
            title.LengthInTextElements > MaxTitleLength ? title.SubstringByTextElements(0, MaxTitleLength) + "..." : title.String;
        GameFunc.instance.VivoTextAdapt(text_title);
        text_createTime.Value = letter.FormatDate();
        Refresh(letter.status, letter.expireat);
        TimerManager.InstanceZanth.Add(_ => Tick(), Object, TickMilliseconds, int.MaxValue);
    }

    public bool IsUnread => EmailStatus.IsUnread(summary.status);

    public void Refresh(int status, long secondsLeft)
    {
        UpdateEmailItemState(status);
        // The seconds count from now, so they are pinned to a moment: 90 seconds at clock 5000 end
        // at 95000.
        expiryMilliseconds = NowMilliseconds + secondsLeft * 1000;
        ShowTimeLeft(secondsLeft);
    }

    public void UpdateEmailItemState(int status)
    {
        summary.status = status;
        int state = status % 100;
        // Hundreds are ignored, so 110 counts as 10. An unlisted code such as 20 leaves the marks
        // alone, yet it is already stored and IsUnread follows it.
        if (state is not (0 or 1 or 10 or 11 or 21))
            return;
        bool isDone = state is 1 or 21;
        ctn_unread.SetActive(state == 0);
        ctn_unreadAttach.SetActive(state == 10);
        ctn_read.SetActive(state == 1);
        ctn_readAttach.SetActive(state is 11 or 21);
        mark_claimed.SetActive(state == 21);
        mark_done.SetActive(isDone);
        btn_read.SetActive(!isDone);
        text_title.Bold = EmailStatus.IsUnread(status);
        // Only 10 and 11 get past this, and their button then offers the claim.
        if (!EmailStatus.HasAttachmentWaiting(status))
            return;
        text_read.ChangeKey_Zanth("common_claim");
        var button = btn_read.Get<Control>()!;
        button.Face!.Sprite = claimSprite;
        button.PressedSprite = claimPressedSprite;
    }

    void Tick()
    {
        // Rounding absorbs a late tick: 58.98 seconds show as 59, not 58. From half a second down
        // the letter counts as expired.
        long secondsLeft = (long)Math.Round((expiryMilliseconds - NowMilliseconds) / 1000.0);
        ShowTimeLeft(Math.Max(0, secondsLeft));
        if (secondsLeft <= 0)
            this.SendEvent(new EmailExpireEvent(summary.mailid));
    }

    void ShowTimeLeft(long seconds) => text_expireTime.Value = Localization_Zanth.Format("mail_expires", LocalTimes.Remaining(seconds));

    public void OnBtnReadClick() => OnBtnEmailClick();

    public void OnBtnEmailClick()
    {
        this.SendEvent(new EmailShowLoadingEvent(isShowLoading: true));
        var mail = EmailWebManager.Instance;
        mail.WWWGetEmailItemDetail(OnGetDetailEnd, mail.GetMailItemDetailRequestData(summary.mailid));
    }

    void OnGetDetailEnd(string body)
    {
        if (!list.IsOpen)
        {
            // The server has marked the letter as read all the same.
            this.SendEvent(new WebGetEmailUnReadCount());
            return;
        }
        // This comes before the check of the row, because a reload may have destroyed the row
        // while the list still shows its loading sign.
        this.SendEvent(new EmailShowLoadingEvent(isShowLoading: false));
        if (!this.IsAlive())
            return;
        var reply = WebResult<WidgetEmailItemData>.Read(body);
        if (reply.code != WebResultCode.Success)
            ErrorCodeHandleManager.Instance.HandleEmailError(reply.code, reply.reason);
        else if (reply.data is { } letter)
            Open(letter);
    }

    void Open(WidgetEmailItemData letter)
    {
        bool isWanted = list.Object.ActiveInHierarchy; // It would take the place of the feedback form that is being filled in.
        if (isWanted)
            UIKit.OpenPanel(UICfg.CommonEmailDetailPanel, uiData: new CommonEmailDetailPanelData(letter.mailid, letter));
        // The list answers this event by refreshing the row, so its status is no longer unread and
        // a second opening does not lower the count again.
        if (IsUnread && !EmailStatus.IsUnread(letter.status))
            this.SendEvent(new EmailHaveReadEvent(letter.mailid, letter.status, letter.expireat));
        if (!isWanted)
            return;
        // The place must be noted before the panel closes. Without the keyboard's choice on this
        // row, only the scroll position is kept.
        list.KeepPlace(Engine.Input.Choice.Is(Object) ? summary.mailid : null);
        list.parentPanel.CloseSelf(flag: true);
    }
}
