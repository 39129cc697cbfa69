using Zanth.Common;
using Zanth.Net;

/// <summary>Answers for everything about the player's account, and sends the game's reports.</summary>
public sealed partial class WebCommonController : ServerController
{
    public WebCommonController()
    {
        AnswerLogins();
        AnswerReports();
        AnswerLevelReports();
        AnswerFeedback();
        AnswerFlyingBee();
    }

    static void Post(WebCommand command) => WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);

    /// <summary>Nobody hears how it went.</summary>
    static WebCommand Report(string path) => new(path, null);
}
