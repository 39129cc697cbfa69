/*
 * Gives the feedback, mail detail and screenshot panels fixed content. The mailbox is filled only
 * after its panel is open: ShowMailbox switches to the mail tab and hands five summaries to the
 * mail component. The other two panels get their content through their data objects.
 */
using Game.UI.common;
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.ResLoad;

namespace Pelvane.Gallery;

sealed class MailSamples : SampleSet
{
    const int Day = 86_400;
    const long Sent = 1_766_000_000;

    public MailSamples()
    {
        Add<CommonFeedbackAndEmailPanel>(UILevel.Default, static () => new CommonFeedbackAndEmailPanelData(), ShowMailbox);
        Add<CommonEmailDetailPanel>(UILevel.Default, static () => new CommonEmailDetailPanelData(1, Letter()));
        Add<ShowScreenshotPanel>(UILevel.Default, static () => new ShowScreenshotPanelData { screenshot = Picture() });
    }

    /// <summary>
    /// The result may be null, and the screenshot panel's data then carries null.
    /// </summary>
    static Sprite? Picture() => ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>("common/UI/texture/share/share_banner.png");

    static void ShowMailbox(CommonFeedbackAndEmailPanel panel)
    {
        panel.OnClickMailTab();
        panel.emailComponent.ShowList([
            Summary(1, "A new truck is on its way", status: 0),
            Summary(2, "For our first thousand drivers", status: 10),
            Summary(3, "Answer to your question about the horn, the mirrors and the paint", status: 1),
            Summary(4, "Holiday greetings", status: 11),
            Summary(5, "Sorry for the short break", status: 21),
        ]);
    }

    /// <summary>
    /// The dates follow from the id: each higher id is a day older and has less time left. Id 1
    /// gets 29 days, or 2,505,600 seconds, id 2 gets 14.5 days and id 5 gets 5.8. The id is a
    /// divisor, so it must not be zero.
    /// </summary>
    static EmailSummary Summary(int id, string title, int status) =>
        new()
        {
            mailid = id,
            title = title,
            status = status,
            createat = Sent - id * Day,
            expireat = 29 * Day / id,
        };

    static WidgetEmailItemData Letter() =>
        new()
        {
            title = "For our first thousand drivers",
            status = 11,
            createat = Sent,
            content =
                "Dear June,\n\na thousand trucks have left our hall since the summer. You built one of them, and we would like to say "
                + "thank you.\n\nPut the wrenches to good use.\n\n<b>The workshop</b>",
            attachment = [new(1001, 50), new(1002, 2), new(1004, 1)],
        };
}
