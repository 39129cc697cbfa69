using static Zanth.CommonFeedbackAndEmailPanelData;

namespace Zanth.Game;

/// <summary>A button for both tabs: it opens the mailbox while a letter is unread, and else the feedback form.</summary>
public sealed class FeedBackEntry : Component, ICanGetModel
{
    public void OnClickQuestionnaireEntry() =>
        CommonFeedbackAndEmailPanel.OpenTab(
            this.GetModel<HallStorageModel>().IsExistUnReadEmail() ? MailTab : FeedbackTab,
            FeedbackOpenType.HallEntry
        );
}
