/*
 * Holds the analytics events for the feedback form and the mail panel.
 */
namespace Sdk.ThinkingAnalytics;

public sealed class OpenFeedbackTAEvent() : AbstractTAEvent("openfeedback")
{
    public int openfeedbacktype;
}

public sealed class SubmitFeedbackTAEvent() : AbstractTAEvent("submitfeedback");

public sealed class EmailPanelOpenTAEvent() : AbstractTAEvent("EmailPanelOpen")
{
    public const int SomeUnread = 1,
        AllRead = 2;

    /// <summary>
    /// Not a 0/1 flag: use SomeUnread or AllRead. The default 0 is neither.
    /// </summary>
    public int isHaveUnread;
}

public sealed class EmailRetrievalFailedTAEvent() : AbstractTAEvent("Emailretrievalfailed");
