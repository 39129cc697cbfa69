/*
 * Names the entries under which UserModel stores the player's data, some through PlayerPrefs
 * properties and some as JSON through GameStorageTool.
 */
namespace Zanth;

partial class DataKeyConst
{
    /// <summary>
    /// A stored value is found by the text, not by the constant's name, so the text must stay as it
    /// is, even "USER_NIKE_NAME". With a new text for USER_LAUNCH_GAME_NUM, the count would restart
    /// at 0, and UserModel.OnInit would raise it to 1 and overwrite the first launch time and
    /// register version.
    /// </summary>
    public const string USER_DATA = "_USER_DATA",
        INITIALIZE_LARGE_NUM = "_INITIALIZE_LARGE_NUM",
        USER_LAUNCH_GAME_NUM = "_USER_LAUNCH_GAME_NUM",
        FIRST_LAUNCH_TIME = "_FIRST_LAUNCH_TIME",
        USER_REGISTER_VERSION_CODE = "_USER_REGISTER_VERSION_CODE",
        USER_DELIVER_ORDER_LIST = "_USER_DELIVER_ORDER_LIST",
        USER_QUESTIONNAIRE_PANEL_IS_NEED_POP = "_USER_QUESTIONNAIRE_PANEL_IS_NEED_POP",
        USER_EMAIL_ADDRESS = "_USER_EMAIL_ADDRESS",
        USER_TYPE = "USER_TYPE",
        USER_AVATAR_ID = "USER_AVATAR_ID",
        USER_NICK_NAME = "USER_NIKE_NAME",
        FACEBOOK_MY_INFO = "FACEBOOK_MY_INFO",
        ACCOUNT_BIND_INFO = "ACCOUNT_BIND_INFO",
        TODAY_PLAYER_RV_DAILYTIMES = "TODAY_PLAYER_RV_DAILYTIMES",
        TODAY_LEVEL_RV_TIMES = "_TODAY_LEVEL_RV_TIMES",
        DEVICE_ID = "DEVICE_ID",
        DEVICE_PLAN = "DEVICE_PLAN",
        DEVICE_PLAN2 = "DEVICE_PLAN2",
        AREACODE = "AREACODE",
        FeedbackNotificationPermissionShow = "FeedbackNotificationPermissionShow",
        AllTruckOverNotificationPermissionShow = "AllTruckOverNotificationPermissionShow",
        AppleLoginToken = "AppleLoginToken",
        UserPayServerOrderIdBindDic = "UserPayServerOrderIdBindDic",
        ShowAdTipPanelWithNoAd = "ShowAdTipPanelWithNoAd";
}
