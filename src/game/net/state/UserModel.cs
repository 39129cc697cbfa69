namespace Zanth;

/// <summary>Holds the player's identity, session, settings and login history.</summary>
public sealed partial class UserModel : AbstractModel
{
    // ---- on the server ----

    public PlayerPrefsSecretProperty Sessionid { get; } = new(StorageKeys_Zanth.UserSessionId);
    public PlayerPrefsIntProperty Userid { get; } = new(StorageKeys_Zanth.UserId, 0);

    /// <summary>The player's id in analytics.</summary>
    public PlayerPrefsStringProperty StatisticId { get; } = new(StorageKeys_Zanth.StatisticId, "");

    /// <summary>The player's two-letter country code, as the server determines it.</summary>
    public PlayerPrefsStringProperty AreaCode { get; } = new(DataKeyConst.AREACODE, "US");

    /// <summary>Whether the player has logged in during this run.</summary>
    public bool isLogin;

    // ---- on this machine ----

    public PlayerPrefsStringProperty deviceId { get; } = new(DataKeyConst.DEVICE_ID, "");

    /// <summary>The player's A/B test group, 1 to 12. Feature switches and difficulty depend on it.</summary>
    public PlayerPrefsIntProperty playerGroup { get; } = new(DataKeyConst.USER_GROUP_INDEX, 0);

    /// <summary>The player's variant, 1 or 2, in an A/B test. <see cref="devicePlan2"/> is that of a second test.</summary>
    public PlayerPrefsIntProperty devicePlan { get; } = new(DataKeyConst.DEVICE_PLAN, 0);
    public PlayerPrefsIntProperty devicePlan2 { get; } = new(DataKeyConst.DEVICE_PLAN2, 0);

    public int GetReportPlan() => devicePlan.Value * 10 + devicePlan2.Value;

    // ---- login history, in times of the local clock ----

    /// <summary>The number of program starts, including this one.</summary>
    public PlayerPrefsIntProperty launchGameNum { get; } = new(DataKeyConst.USER_LAUNCH_GAME_NUM, 0);
    public PlayerPrefsLongProperty firstLaunchTime { get; } = new(DataKeyConst.FIRST_LAUNCH_TIME, 0);

    /// <summary>The game version in which the player started playing.</summary>
    public PlayerPrefsStringProperty RegisterVersionCode { get; } =
        new(DataKeyConst.USER_REGISTER_VERSION_CODE, "0.0.0", isValid: static text => Version.TryParse(text, out _));
    public PlayerPrefsLongProperty LastLogInTime_Zanth { get; } = new(StorageKeys_Zanth.LastLogInTime_Zanth, 0);
    public PlayerPrefsLongProperty EveryDayFirstLoginTime_Zanth { get; } = new(StorageKeys_Zanth.EveryDayFirstLoginTime_Zanth, 0);
    public PlayerPrefsIntProperty LogInNatureDayCount_Zanth { get; } = new(StorageKeys_Zanth.LogInNatureDayCount_Zanth, 0);
    public PlayerPrefsIntProperty TodayPlayLevels_Zanth { get; } = new(StorageKeys_Zanth.TodayPlayLevels_Zanth, 0);
    public PlayerPrefsBooleanProperty IsSecondDayReport_Zanth { get; } = new(StorageKeys_Zanth.IsSecondDayReport_Zanth, false);
    public PlayerPrefsBooleanProperty IsThirdDayReport_Zanth { get; } = new(StorageKeys_Zanth.IsThirdDayReport_Zanth, false);

    // ---- the public profile ----

    public PlayerPrefsStringProperty UserNickName { get; } = new(DataKeyConst.USER_NICK_NAME, "");
    public PlayerPrefsIntProperty UserAvatarid { get; } = new(DataKeyConst.USER_AVATAR_ID, 0);
    public int AvatarType;

    /// <summary>How often the player has chosen a name or a picture in this run.</summary>
    public int ProfileChanges;

    /// <summary>The ids of the avatars that every player may use.</summary>
    public IReadOnlyList<int> UnlockProfileImgIds { get; } = [0, 1, 2, 5, 6, 3, 4];

    // ---- prompts and forms ----

    public PlayerPrefsBooleanProperty QuestionnairePanelIsNeedPop { get; } = new(DataKeyConst.USER_QUESTIONNAIRE_PANEL_IS_NEED_POP, true);

    /// <summary>Whether the player has left the game to fill in the questionnaire.</summary>
    public bool IsClickQuestionnaireJumpBackground;
    public PlayerPrefsStringProperty EmailAddress { get; } = new(DataKeyConst.USER_EMAIL_ADDRESS, "");
    public string FeedbackContent_email = "";

    /// <summary>The letter that the player has not sent yet.</summary>
    public string FeedbackContent_tip
    {
        get => GameStorageTool.LoadString(DataKeyConst.UnsentFeedback, "");
        set => GameStorageTool.SaveString(DataKeyConst.UnsentFeedback, value);
    }

    /// <summary>The server's id for the feedback being sent; 0 until it has arrived.</summary>
    public int FeedbackId;
    public PlayerPrefsBooleanProperty IsFeedbackNotificationPermissionShow { get; } =
        new(DataKeyConst.FeedbackNotificationPermissionShow, false);
    public PlayerPrefsBooleanProperty IsAllTruckOverNotificationPermissionShow { get; } =
        new(DataKeyConst.AllTruckOverNotificationPermissionShow, false);

    // ---- push notifications ----

    /// <summary>The push notification token that is waiting to be sent to the server.</summary>
    public string FirebaseMessiagingToken = "";

    /// <summary>A push notification that is reported after the next login.</summary>
    public PushMessage? PushMessage;

    /// <summary>The payload of the push notification with which the player opened the game.</summary>
    public PushNotifyData? PushNotifyData;

    public InnerLink? GetPushMessageInnerLink() => PushNotifyData?.innerlink;

    public void ResetPushMessageInnerLink()
    {
        if (PushNotifyData != null)
            PushNotifyData.innerlink = null;
    }

    protected override void OnInit()
    {
        if (playerGroup.Value == 0)
            playerGroup.Value = Platform.Instance.GetUserGroupIndex();
        launchGameNum.Value++;
        if (launchGameNum.Value == 1 || TimeUtils_Zanth.IsFromWrongClock(firstLaunchTime.Value))
            firstLaunchTime.Value = TimeUtils_Zanth.GetCurTimeNum();
        if (launchGameNum.Value == 1)
            RegisterVersionCode.Value = AppConfig_Zanth.ClientVersion;
        LoadSettings();
        if (deviceId.Value == "")
            deviceId.Value = Platform.Instance.DeviceId;
        if (devicePlan.Value == 0)
            devicePlan.Value = Platform.Instance.GetDevicePlan();
        if (devicePlan2.Value == 0)
            devicePlan2.Value = Platform.Instance.GetDevicePlan2();
        LoadAccounts();
        LoadPurchases();
    }
}
