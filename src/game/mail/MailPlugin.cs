namespace Pelvane;

/// <summary>Lets the mailbox ask for its letters at each login, and open again after a restart.</summary>
sealed class MailPlugin : IStartsWithTheGame, IHallPage
{
    public void StartWithTheGame() => _ = EmailWebManager.Instance;

    public string PagePanel => UICfg.CommonFeedbackAndEmailPanel;

    /// <summary>A letter takes the list's place.</summary>
    public bool IsPageOpen => UIKit.IsOpen(PagePanel) || UIKit.IsOpen(UICfg.CommonEmailDetailPanel);

    public void ReopenPage(TruckMainPanel hall) => CommonFeedbackAndEmailPanel.OpenTab(CommonFeedbackAndEmailPanelData.MailTab);
}
