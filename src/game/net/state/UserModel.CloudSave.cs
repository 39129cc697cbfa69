namespace Zanth;

/// <summary>This part holds the state of the cloud save.</summary>
partial class UserModel
{
    const int ReinstallWindowSeconds = 1800,
        TipLifetimeSeconds = 600;

    /// <summary>The cloud copy of a new account, from the change of account until the restart has applied it.</summary>
    public Dictionary<string, object>? AccountCloudData;

    /// <summary>The analytics id of the account to which the game is about to change.</summary>
    public string NextAccount = "";

    /// <summary>The number of cloud syncs in this run.</summary>
    public int SynchroniesTimes;
    public bool IsFirsLogin;

    /// <summary>Whether a cloud sync has ended, successfully or not.</summary>
    public PlayerPrefsBooleanProperty IsPlayerEnterGame { get; } = new("IsPlayerEnterGame", false);

    /// <summary>The time at which this machine last applied the cloud save.</summary>
    public PlayerPrefsLongProperty PlayerLastSynTime { get; } = new("PlayerLastSynTime", 0);

    /// <summary>Whether the server knew the player from an earlier installation, last seen at <see cref="LastUninstallTime"/>.</summary>
    public PlayerPrefsBooleanProperty IsReInstallUser { get; } = new("IsReInstallUser", false);
    public PlayerPrefsLongProperty LastUninstallTime { get; } = new("LastUninstallTime", 0);

    // ---- the hall's tip that asks whether progress is missing ----

    public PlayerPrefsBooleanProperty IsShowQuestionTip { get; } = new("IsShowQuestionTip", true);
    public PlayerPrefsBooleanProperty IsPlayedQuestionTipAni { get; } = new("IsPlayedQuestionTipAni", false);
    public PlayerPrefsLongProperty QuestionTipFirstShowTime { get; } = new("QuestionTipFirstShowTime", 0);

    public bool CheckNeedShowQuestionTip()
    {
        if (!IsReInstallUser.Value || !IsShowQuestionTip.Value)
            return false;
        long now = TimeUtils_Zanth.GetCurTimeNum();
        return now - LastUninstallTime.Value is >= 1 and <= ReinstallWindowSeconds
            && (QuestionTipFirstShowTime.Value == 0 || now - QuestionTipFirstShowTime.Value is >= 1 and <= TipLifetimeSeconds);
    }
}
