namespace Zanth;

/// <summary>Where the feedback form was opened from. The numbers are reported.</summary>
public static class FeedbackOpenType
{
    public const int Mail = 0,
        HallEntry = 1,
        Settings = 2,
        MailReply = 3,
        Rating = 4,
        QuestionTip = 5,
        TabSwitch = 6,
        ServerError = 7;
}

public sealed class CommonFeedbackAndEmailPanelData : UIPanelData
{
    public const int FeedbackTab = 1,
        MailTab = 2;

    /// <summary>One of <see cref="FeedbackOpenType"/>.</summary>
    public int openType;
    public int feedbackOrEmail = FeedbackTab;

    /// <summary>How far the list of letters was scrolled when a letter was opened, to which the player comes back from it.</summary>
    public float lettersScrolled;

    /// <summary>The letter that was opened with the keyboard.</summary>
    public int? chosenLetter;

    /// <summary>These run once, in this order, when the feedback form goes away.</summary>
    public Action? immediateCloseCallBack,
        closeCallBack;

    /// <summary>JSON that is sent with the report, such as the letter that it answers.</summary>
    public string? extjson;
}
