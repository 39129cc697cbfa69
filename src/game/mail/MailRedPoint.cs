namespace Zanth.Game;

/// <summary>Shows a dot while a letter is unread or its gift waits. The dot is a child, so that this object stays active and starts.</summary>
public class MailRedPoint : Component, ICanGetModel, ICanSendEvent
{
    public SceneObject ctn_redPoint = null!;

    /// <summary>The number on the dot, where it has one.</summary>
    [Optional]
    public Text? text_count;

    protected override void OnCreate()
    {
        this.Hear<EmailHaveReadEvent>(_ => RequestCount());
        this.Hear<EmailClaimAttachmentEvent>(_ => RequestCount());
        this.Hear<EmailGetUnReadCountEvent>(_ => RefreshShow());
        RefreshShow();
    }

    protected override void OnStart() => RequestCount();

    void RequestCount() => this.SendEvent(new WebGetEmailUnReadCount());

    void RefreshShow()
    {
        var hall = this.GetModel<HallStorageModel>();
        ctn_redPoint.SetActive(hall.IsExistUnReadEmail());
        text_count?.Value = $"{hall.EmailUnReadCount}";
    }
}

/// <summary>The mail button in the hall.</summary>
public sealed class WidgetEmailEntry : MailRedPoint
{
    public void OnClickEmailEntry() => CommonFeedbackAndEmailPanel.OpenTab(CommonFeedbackAndEmailPanelData.MailTab);
}
