using Zanth.Common;

namespace Zanth;

/// <summary>Everything known of the player as a user: who they are here and on the server, their settings, their visits.</summary>
public sealed partial class UserModel : AbstractModel
{
    // ---- on the server ----

    public PlayerPrefsSecretProperty Sessionid { get; } = new(StorageKeys_Zanth.UserSessionId);
    public PlayerPrefsIntProperty Userid { get; } = new(StorageKeys_Zanth.UserId, 0);

    /// <summary>The player's name in statistics.</summary>
    public PlayerPrefsStringProperty StatisticId { get; } = new(StorageKeys_Zanth.StatisticId, "");

    /// <summary>Two letters: the player's country, as the server sees it.</summary>
    public PlayerPrefsStringProperty AreaCode { get; } = new(DataKeyConst.AREACODE, "US");

    /// <summary>The server has accepted the player in this run.</summary>
    public bool isLogin;

    // ---- on this machine ----

    public PlayerPrefsStringProperty deviceId { get; } = new(DataKeyConst.DEVICE_ID, "");

    /// <summary>1 to 12. Switches and difficulty go by it.</summary>
    public PlayerPrefsIntProperty playerGroup { get; } = new(DataKeyConst.USER_GROUP_INDEX, 0);

    /// <summary>1 or 2 each: which side of a comparison the player is on.</summary>
    public PlayerPrefsIntProperty devicePlan { get; } = new(DataKeyConst.DEVICE_PLAN, 0);
    public PlayerPrefsIntProperty devicePlan2 { get; } = new(DataKeyConst.DEVICE_PLAN2, 0);

    public int GetReportPlan() => devicePlan.Value * 10 + devicePlan2.Value;

    // ---- visits; times are those of the clock on the wall ----

    /// <summary>This run included.</summary>
    public PlayerPrefsIntProperty launchGameNum { get; } = new(DataKeyConst.USER_LAUNCH_GAME_NUM, 0);
    public PlayerPrefsLongProperty firstLaunchTime { get; } = new(DataKeyConst.FIRST_LAUNCH_TIME, 0);

    /// <summary>The version of the game with which the player began.</summary>
    public PlayerPrefsStringProperty RegisterVersionCode { get; } = new(DataKeyConst.USER_REGISTER_VERSION_CODE, "0.0.0");
    public PlayerPrefsLongProperty LastLogInTime_Zanth { get; } = new(StorageKeys_Zanth.LastLogInTime_Zanth, 0);
    public PlayerPrefsLongProperty EveryDayFirstLoginTime_Zanth { get; } = new(StorageKeys_Zanth.EveryDayFirstLoginTime_Zanth, 0);
    public PlayerPrefsIntProperty LogInNatureDayCount_Zanth { get; } = new(StorageKeys_Zanth.LogInNatureDayCount_Zanth, 0);
    public PlayerPrefsIntProperty TodayPlayLevels_Zanth { get; } = new(StorageKeys_Zanth.TodayPlayLevels_Zanth, 0);
    public PlayerPrefsBooleanProperty IsSecondDayReport_Zanth { get; } = new(StorageKeys_Zanth.IsSecondDayReport_Zanth, false);
    public PlayerPrefsBooleanProperty IsThirdDayReport_Zanth { get; } = new(StorageKeys_Zanth.IsThirdDayReport_Zanth, false);

    // ---- how others see the player ----

    public PlayerPrefsStringProperty UserNickName { get; } = new(DataKeyConst.USER_NICK_NAME, "");
    public PlayerPrefsIntProperty UserAvatarid { get; } = new(DataKeyConst.USER_AVATAR_ID, 0);
    public int AvatarType;

    /// <summary>Pictures that everyone may use.</summary>
    public IReadOnlyList<int> UnlockProfileImgIds { get; } = [0, 1, 2, 5, 6, 3, 4];

    // ---- prompts and forms ----

    public PlayerPrefsBooleanProperty QuestionnairePanelIsNeedPop { get; } = new(DataKeyConst.USER_QUESTIONNAIRE_PANEL_IS_NEED_POP, true);

    /// <summary>The player has left for the questionnaire.</summary>
    public bool IsClickQuestionnaireJumpBackground;
    public PlayerPrefsStringProperty EmailAddress { get; } = new(DataKeyConst.USER_EMAIL_ADDRESS, "");
    public string FeedbackContent_tip = "",
        FeedbackContent_email = "";

    /// <summary>0 until the server has given one.</summary>
    public int FeedbackId;
    public PlayerPrefsBooleanProperty IsFeedbackNotificationPermissionShow { get; } =
        new(DataKeyConst.FeedbackNotificationPermissionShow, false);
    public PlayerPrefsBooleanProperty IsAllTruckOverNotificationPermissionShow { get; } =
        new(DataKeyConst.AllTruckOverNotificationPermissionShow, false);

    // ---- messages that reach the player outside the game ----

    /// <summary>Names this installation to whoever brings such messages. Sent once.</summary>
    public string FirebaseMessiagingToken = "";

    /// <summary>Waits for the next login to be reported.</summary>
    public PushMessage? PushMessage;

    /// <summary>What the message brought with which the player opened the game.</summary>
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
        if (launchGameNum.Value == 1)
        {
            firstLaunchTime.Value = TimeUtils_Zanth.GetCurTimeNum();
            RegisterVersionCode.Value = AppConfig_Zanth.ClientVersion;
        }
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
