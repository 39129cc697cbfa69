namespace Zanth;

/// <summary>
/// Keys of preferences by the subject that owns them. Their texts are part of the stored data: two hold a blank and one a slip of
/// the pen, and so they stay.
/// </summary>
public static class DataKeyConst
{
    // ---- the card game ----

    public const string
        GAME_DATA = "_GAME_DATA",
        GAME_STATISTIC_DATA = "_GAME_STATISTIC_DATA",
        GAME_DAILY_CHALLENGE_DATA = "_GAME_DAILY_CHALLENGE_DATA",
        GAME_SCORE = "_GAME_SCORE",
        GAME_BEST_SCORE = "_GAME_BEST_SCORE",
        GAME_MOVE_COUNT = "_GAME_MOVE_COUNT",
        GAME_DURATION_TIME = "_GAME_DURATION_TIME",
        GAME_MODE = "_GAME_MODE",
        GAME_IS_DRAW3 = "_GAME_IS_DRAW3",
        GAME_BEFORE_ACTIVE_AUTO_COLLECTION_MOVE_COUNT = "_GAME_BEFORE_ACTIVE_AUTO_COLLECTION_MOVE_COUNT",
        GAME_ALREADY_GET_FLY_BEE_REWARD = "_GAME_ALREADY_GET_FLY_BEE_REWARD",
        GAME_SOLUTION_COUNT = "_GAME_SOLUTION_COUNT",
        GAME_GAME_DEAL_COUNT = "_GAME_GAME_DEAL_COUNT",
        GAME_SINGLE_LEVEL_STATISTIC_DATA = "_GAME_SINGLE_LEVEL_STATISTIC_DATA",
        GAME_IS_CAN_RECOVER_GAME = "GAME_IS_CAN_RECOVER_GAME",
        COMPLETE_OPERATION_RECORD = "_COMPLETE_OPERATION_RECORD",
        USER_HAS_COMPLETE_RATE = "_USER_HAS_COMPLETE_RATE",
        FIRST_STEP_OF_THIS_VISION = "_FIRST_STEP_OF_THIS_VISION",
        LAST_SHOW_COMMENT_PANEL_REFIT_STEP = "_LAST_SHOW_COMMENT_PANEL_REFIT_STEP ",
        GAME_DETAILS_LEVEL = "GAME_DETAILS_LEVEL",
        GAME_VICTORY_ANI_LIST = "_GAME_VICTORY_ANI_LIST";

    // ---- deals ----

    public const string
        LEVEL_FIX_LEVEL_INDEX = "_LEVEL_FIX_LEVEL_INDEX",
        LEVEL_GUIDE_LEVEL_INDEX = "_LEVEL_GUIDE_LEVEL_INDEX",
        LEVEL_WIN_LESS_150S_COUNT = "_LEVEL_WIN_LESS_150S_COUNT",
        LEVEL_CAN_SKIP_FIX_AND_GUIDE = "_LEVEL_CAN_SKIP_FIX_AND_GUIDE",
        LEVEL_TOTAL_WIN_ZANTH = "LEVEL_TOTAL_WIN_ZANTH",
        LEVEL_CUR_LEVEL_DATA = "_LEVEL_CUR_LEVEL_DATA",
        LEVEL_TOTAL_LEVELS_ZANTH = "_LEVEL_TOTAL_LEVELS_ZANTH";

    // ---- themes ----

    public const string
        USER_THEME_DATA = "_USER_THEME_DATA";

    // ---- the hall ----

    public const string
        HALL_INTERSTITIAL_AD_PLAYED = "_HALL_INTERSTITIAL_AD_PLAY ED",
        HALL_REWARD_AD_PLAYED = "_HALL_REWARD_AD_PLAYED",
        HALL_FIRST_DAY_INTERSTITIAL_REVENUE = "_HALL_FIRST_DAY_INTERSTITIAL_REVENUE",
        HALL_AD_STATE = "HALL_MODEL_AD_STATE";

    // ---- the player ----

    public const string
        USER_DATA = "_USER_DATA",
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
        USER_GROUP_INDEX = "USER_GROUP_INDEX",
        AREACODE = "AREACODE",
        TaiChiTroasCache0_01 = "TaiChiTroasCache0_01",
        TaiChiTroasCache0_1 = "TaiChiTroasCache0_1",
        TaiChiTroasCache0_15 = "TaiChiTroasCache0_15",
        TaiChiTroasCache0_2 = "TaiChiTroasCache0_2",
        TaiChiTroasCache0_25 = "TaiChiTroasCache0_25",
        TaiChiTroasCache0_3 = "TaiChiTroasCache0_3",
        TaiChiTroasCache0_35 = "TaiChiTroasCache0_35",
        TaiChiTroasCache0_4 = "TaiChiTroasCache0_4",
        TaiChiTroasCache0_45 = "TaiChiTroasCache0_45",
        TaiChiTroasCache0_5 = "TaiChiTroasCache0_5",
        TaiChiTroasCache0_55 = "TaiChiTroasCache0_55",
        TaiChiTroasCache0_6 = "TaiChiTroasCache0_6",
        FeedbackNotificationPermissionShow = "FeedbackNotificationPermissionShow",
        AllTruckOverNotificationPermissionShow = "AllTruckOverNotificationPermissionShow",
        AppleLoginToken = "AppleLoginToken",
        UserPayServerOrderIdBindDic = "UserPayServerOrderIdBindDic",
        ShowAdTipPanelWithNoAd = "ShowAdTipPanelWithNoAd";

    // ---- the journey ----

    public const string
        PUSH_MAP_NEED_SHOW_PUSH_MAP_UNLOCK_TIP = "_PUSH_MAP_NEED_SHOW_PUSH_MAP_UNLOCK_TIP",
        PUSH_MAP_UNLOCK_PUSH_MAP_NEED_LEVEL = "_PUSH_MAP_UNLOCK_PUSH_MAP_NEED_LEVEL",
        PUSH_MAP_NEED_SHOW_TWEEN_COMPLETE_LEVEL = "_PUSH_MAP_NEED_SHOW_TWEEN_COMPLETE_LEVEL",
        PUSH_MAP_ENTER_TIME = "_PUSH_MAP_ENTER_TIME",
        PUSH_MAP_HAVE_REPORT_PHOTO_COLLECTOR = "_PUSH_MAP_HAVE_REPORT_PHOTO_COLLECTOR",
        PUSH_MAP_HAVE_NEW_PHOTO_LEVEL = "_PUSH_MAP_HAVE_NEW_PHOTO_LEVEL",
        PUSH_MAP_WAIT_SHOW_PHOTO = "_PUSH_MAP_WAIT_SHOW_PHOTO",
        PUSH_MAP_CUR_PUSH_MAP_BG_ID = "_PUSH_MAP_CUR_PUSH_MAP_BG_ID",
        PUSH_MAP_LAST_UNLOCK_IMG_ID = "_PUSH_MAP_LAST_UNLOCK_IMG_ID",
        PUSH_MAP_NOW_LEVEL_FAIL_COUNT = "_PUSH_MAP_NOW_LEVEL_FAIL_COUNT",
        PUSH_MAP_IS_TASK_END = "_PUSH_MAP_IS_TASK_END",
        PUSH_MAP_USE_MAGIC_COUNT = "_PUSH_MAP_USE_MAGIC_COUNT",
        PUSH_MAP_USE_LOSE_TIME_PROP_COUNT = "_PUSH_MAP_USE_LOSE_TIME_PROP_COUNT",
        PUSH_MAP_USE_LOSE_STEP_PROP_COUNT = "_PUSH_MAP_USE_LOSE_STEP_PROP_COUNT",
        PUSH_MAP_UNLOCK_IMG_IDS = "_PUSH_MAP_UNLOCK_IMG_IDS",
        PUSH_MAP_USER_DATA = "_PUSH_MAP_USER_DATA",
        PLAYER_TEMP_PUSH_MAP_THEME_ID = "_PLAYER_TEMP_PUSH_MAP_THEME_ID",
        NOW_PUSH_MAP_LEVEL_INDEX = "_NOW_PUSH_MAP_LEVEL_INDEX";

    // ---- props ----

    public const string
        TruckPropModelPrefix = "TruckPropModel.{0}";

    // ---- trucks ----

    public const string
        TruckTruckIndex = "TruckTruckIndex",
        TruckTruckDatas = "TruckTruckDatas",
        IsTruckTransiting = "TruckModel.IsTruckTransiting",
        TruckModelTruckPerVehicleDatasDic = "TruckModel.TruckPerVehicleDatasDic",
        TruckModelTruckAssetUrlDic = "TruckModel.TruckAssetUrlDic",
        TruckRestoreRecords = "TruckModel.TruckRestoreRecords",
        TruckRaceSignUpPanelRefittedTruckRecord = "TruckModel.RaceSignUpPanelRefittedTruckRecord",
        TruckCompleteList = "TruckModel.TruckCompleteList",
        TruckModelNextWaitTruckId = "TruckModel.NextWaitTruckId",
        TruckModelSelectTruckId = "TruckModelSelectTruckId";

    // ---- win streaks and daily tasks ----

    public const string
        NowStreakTime = "ActivityModel.NowStreakTime",
        IsUseWinStreakBuff = "ActivityModel.IsUseWinStreakBuff",
        IsWinStreakPanelPopped = "ActivityModel.IsWinStreakPanelPopped",
        IsDailyTaskActUnlocked = "ActivityModel.IsDailyTaskActUnlocked",
        DailyTaskPanelCurDayPoppedCount = "ActivityModel.DailyTaskPanelCurDayPoppedCount",
        DTCurDayPassLevelCountLocal = "ActivityModel.DTCurDayPassLevelCountLocal",
        DTCurDayRefitCountLocal = "ActivityModel.DTCurDayRefitCountLocal",
        DTCurDayWatchRewardAdCountLocal = "ActivityModel.DTCurDayWatchRewardAdCountLocal",
        DTCurDayUseMagicCountLocal = "ActivityModel.DTCurDayUseMagicCountLocal",
        DTCurDayCompleteRaceCountLocal = "ActivityModel.DTCurDayCompleteRaceCountLocal",
        IsTaskOpen = "ActivityModel.IsTaskOpen",
        IsDTNewVersionOpened = "ActivityModel.IsDTNewVersionOpened",
        IsDTThirdVersionOpened = "ActivityModel.IsDTThirdVersionOpened",
        TodayDailyTaskShowDic = "ActivityModel.TodayDailyTaskShowDic",
        DTIntervalCountdownEndTime = "ActivityModel.DTIntervalCountdownEndTime",
        DTWeekPointsLocal = "ActivityModel.DTWeekPointsLocal",
        DTItemStateDicLocal = "ActivityModel.DTItemStateDicLocal",
        DTWeekAwardStateDicLocal = "ActivityModel.DTWeekAwardStateDicLocal";

    // ---- the garage ----

    public const string
        GarageData = "GarageData",
        GarageModelDownloadedAssetUrlDic = "GarageModelDownloadedAssetUrlDic",
        GarageRewardAdDailyTimes = "GarageRewardAdDailyTimes",
        GarageAppearPoint = "GarageAppearPoint",
        GarageShowedRedPoint = "GarageShowedRedPoint",
        GarageDiceNoMoreRemind = "GarageDiceNoMoreRemind";

    // ---- races ----

    public const string
        RaceData = "RaceData",
        RaceResultPanelContinue = "RaceResultPanelContinue",
        RaceEntryTimesOld = "RaceEntryTimes",
        RaceEntryTimesNew = "RaceEntryTimes_1.7.1",
        RaceExitTimes = "RaceExitTimes";
}
