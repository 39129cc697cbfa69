namespace Zanth;

/// <summary>What is known of copies of the game that the server keeps.</summary>
partial class UserModel
{
    const int LongestQuestion = 1800,
        LongestAnswer = 600;

    /// <summary>What the last login has brought; null when that was nothing, or when it was used.</summary>
    public Dictionary<string, object>? AccountCloudData;

    /// <summary>Exchanges in this run.</summary>
    public int SynchroniesTimes;
    public bool IsFirsLogin;

    /// <summary>An exchange has ended, well or not.</summary>
    public PlayerPrefsBooleanProperty IsPlayerEnterGame { get; } = new("IsPlayerEnterGame", false);

    /// <summary>When this machine last took over the server's copy.</summary>
    public PlayerPrefsLongProperty PlayerLastSynTime { get; } = new("PlayerLastSynTime", 0);

    /// <summary>The server knew the player from an earlier installation, which was last heard of then.</summary>
    public PlayerPrefsBooleanProperty IsReInstallUser { get; } = new("IsReInstallUser", false);
    public PlayerPrefsLongProperty LastUninstallTime { get; } = new("LastUninstallTime", 0);

    // ---- the question in the hall, whether anything is missing ----

    public PlayerPrefsBooleanProperty IsShowQuestionTip { get; } = new("IsShowQuestionTip", true);
    public PlayerPrefsBooleanProperty IsPlayedQuestionTipAni { get; } = new("IsPlayedQuestionTipAni", false);
    public PlayerPrefsLongProperty QuestionTipFirstShowTime { get; } = new("QuestionTipFirstShowTime", 0);

    public bool CheckNeedShowQuestionTip()
    {
        if (!IsReInstallUser.Value || !IsShowQuestionTip.Value)
            return false;
        long now = TimeUtils_Zanth.GetCurTimeNum();
        return now - LastUninstallTime.Value is >= 1 and <= LongestQuestion
            && (QuestionTipFirstShowTime.Value == 0 || now - QuestionTipFirstShowTime.Value is >= 1 and <= LongestAnswer);
    }
}
