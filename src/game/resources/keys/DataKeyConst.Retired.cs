namespace Zanth;

partial class DataKeyConst
{
    // Nothing is stored under these keys. They are taken all the same: a new value needs a key of its own.
    public const string USER_QUESTIONNAIRE_OPENED_TIMES = "_USER_QUESTIONNAIRE_OPENED_TIMES",
        USER_QUESTIONNAIRE_STATE = "_USER_QUESTIONNAIRE_STATE",
        USER_QUESTIONNAIRE_START_TIME = "_USER_QUESTIONNAIRE_START_TIME",
        USER_HAVE_SET_DEFAULT_LARGE_NUM = "_USER_HAVE_SET_DEFAULT_LARGE_NUM",
        ADSMONEY = "ADSMONEY",
        PUSH_MAP_HAVE_NEW_PHOTO_LEVEL = "_PUSH_MAP_HAVE_NEW_PHOTO_LEVEL",
        PUSH_MAP_WAIT_SHOW_PHOTO = "_PUSH_MAP_WAIT_SHOW_PHOTO",
        PUSH_MAP_LAST_UNLOCK_IMG_ID = "_PUSH_MAP_LAST_UNLOCK_IMG_ID",
        USER_IS_SHOW_GUIDE = "_USER_IS_SHOW_GUIDE",
        PLAYER_MAX_PUSH_MAP_LEVEL = "_PLAYER_MAX_PUSH_MAP_LEVEL",
        DTCurDayPassLevelCount = "ActivityModel.DTCurDayPassLevelCount",
        DTWeekPoints = "ActivityModel.DTWeekPoints",
        DTItemStateDic = "ActivityModel.DTItemStateDic",
        DTWeekAwardStateDic = "ActivityModel.DTWeekAwardStateDic",
        RaceWear = "RaceWear",
        RaceCloseTipPanel = "RaceCloseTipPanel",
        RaceStartRace = "RaceStartRace",
        RaceFreeTimes = "RaceWrenchFreeTimes",
        RaceFreeTimesCheckDate = "RaceFreeTimesCheckDate";
}
