/*
 * Shows one of two tabs, the feedback form or the mailbox, and keeps the record that says which.
 * OpenTab packs the tab and the reason for opening into that record, which comes back through
 * OnInit and OnOpen. Opening, ShowFeedback and the tab buttons all end in UpdateTabShow, which
 * switches the nodes and wakes the component of the chosen tab.
 */
using static Zanth.CommonFeedbackAndEmailPanelData;

namespace Zanth;

/// <summary>The panel with two tabs: the feedback form and the mailbox.</summary>
public sealed class CommonFeedbackAndEmailPanel : UIPanel, IBackKeyHandler, IHoldsUnsavedInput
{
    public FeedbackComponent feedbackComponent = null!;
    public EmailComponent emailComponent = null!;
    public SceneObject btn_feedback = null!,
        btn_mail = null!,
        feedback_node = null!,
        email_node = null!;

    public CommonFeedbackAndEmailPanelData Data { get; private set; } = new();

    /// <summary>The mailbox holds none.</summary>
    public bool HasUnsavedInput => feedback_node.ActiveSelf;

    /// <param name="openType">One of <see cref="FeedbackOpenType"/>.</param>
    public static void OpenTab(int tab, int openType = FeedbackOpenType.Mail) =>
        UIKit.OpenPanel(
            UICfg.CommonFeedbackAndEmailPanel,
            uiData: new CommonFeedbackAndEmailPanelData { feedbackOrEmail = tab, openType = openType }
        );

    /// <summary>
    /// Without a record of the right type, the default one from the property stays, so Data is not
    /// null.
    /// </summary>
    protected override void OnInit(IUIData? uiData) => Data = uiData as CommonFeedbackAndEmailPanelData ?? Data;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        var wanted = uiData as CommonFeedbackAndEmailPanelData ?? Data;
        // Any other tab value leaves the nodes as they are and selects neither component.
        if (wanted.feedbackOrEmail is FeedbackTab or MailTab)
            UpdateTabShow(isFeedback: wanted.feedbackOrEmail == FeedbackTab, wanted.openType);
        Render.GarageRenderTextureCapturer.ShowBehind(this);
    }

    protected override void OnClose()
    {
        base.OnClose();
        // Drops the form's listener for the id and runs the record's close callbacks; it does
        // nothing if the form was never shown.
        feedbackComponent.OnPanelClose();
    }

    public void ShowFeedback(CommonFeedbackAndEmailPanelData record)
    {
        // Must come before UpdateTabShow, which writes the tab into Data and hands Data to the
        // form.
        Data = record;
        UpdateTabShow(isFeedback: true, record.openType);
    }

    public void UpdateTabShow(bool isFeedback, int openType)
    {
        // The back stack reopens the panel with this record, and a player who closes a letter expects the list.
        Data.feedbackOrEmail = isFeedback ? FeedbackTab : MailTab;
        // Just one node is active, together with the button that leads to the other tab.
        feedback_node.SetActive(isFeedback);
        btn_mail.SetActive(isFeedback);
        email_node.SetActive(!isFeedback);
        btn_feedback.SetActive(!isFeedback);
        if (isFeedback)
        {
            feedbackComponent.OnFeedbackComponentSelect(Data);
            new OpenFeedbackTAEvent { openfeedbacktype = openType }.Track();
        }
        else
            emailComponent.OnEmailComponentSelect(openType);
    }

    public void OnClickFeedbackTab() => UpdateTabShow(isFeedback: true, FeedbackOpenType.TabSwitch);

    public void OnClickMailTab() => UpdateTabShow(isFeedback: false, FeedbackOpenType.TabSwitch);

    public void OnBackKey() => CloseSelf();
}
