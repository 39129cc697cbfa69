namespace Zanth.Common;

/// <summary>The kinds of analytics events. Their names are sent to the server.</summary>
public enum ReportEvent
{
    OpenPanel,
    ClosePanel,
    CommonBtnClick,
    AppOpen,
    ShowStartBtn,
    SettingOn,
    SettingOff,
    AdsOff,
    IAPFailed,
    AdsRevenue,
    RewardAdInterval,
    InterstitialAdInterval,
    RewardLoadTime,
    InsertLoadTime,
    RewardAdsShowFaild,
    BackAppOpenAds,
    Total_Ads_Revenue_001,
    Total_Ads_Revenue_010,
    Total_Ads_Revenue_015,
    Total_Ads_Revenue_020,
    Total_Ads_Revenue_025,
    Total_Ads_Revenue_030,
    Total_Ads_Revenue_035,
    Total_Ads_Revenue_040,
    Total_Ads_Revenue_045,
    Total_Ads_Revenue_050,
    Total_Ads_Revenue_055,
    Total_Ads_Revenue_060,
    GameLevelStep,
    IAPPurchase,
    OldPlayer,
    FirebaseNotify,
    FacebookAdPurchase,
    UserGroup,
    UserEnterBonusTime,
    LoadCmpError,
    OpenCMP,
    CloseCMP,
    AthorizedATT,
}

/// <summary>The keys of an analytics event's values. The unknown key is sent as an empty string.</summary>
public enum ReportKey
{
    unkown,
    type,
    value,
    timestamp,
    name,
    state,
    timeCount,
    json,
}

/// <summary>The player segments that are reported to the server.</summary>
public enum USER_GROUP_EVENT_TYPE
{
    magicUser = 6,
}
