/*
 * Names saved preference entries by constants, so that features share one stored text for each
 * value instead of repeating the literal.
 */
namespace Zanth.Common;

/// <summary>Preference keys that several features share. Changing a string loses the stored value.</summary>
public static partial class StorageKeys_Zanth
{
    /// <summary>
    /// A stored text can't be derived from its constant's name: AdsConfig_Zanth stands for
    /// "AdsConfig", but IsThirdDayReport_Zanth keeps its suffix in the text, and UserId gains an
    /// underscore.
    /// </summary>
    public const string UserSessionId = "_UserSessionId",
        UserId = "_UserId",
        StatisticId = "_StatisticId",
        AdsConfig_Zanth = "AdsConfig",
        CommonConfig_Zanth = "CommonConfig",
        PrivacyCheck_Zanth = "PrivacyCheck",
        FreeMagic_Zanth = "FreeMagic",
        FirstDayRevenue_Zanth = "FirstDayRevenue",
        EveryDayFirstLoginTime_Zanth = "EveryDayFirstLoginTime",
        LogInNatureDayCount_Zanth = "LogInNatureDayCount",
        LastLogInTime_Zanth = "LastLogInTime",
        IsSecondDayReport_Zanth = "IsSecondDayReport",
        IsThirdDayReport_Zanth = "IsThirdDayReport_Zanth",
        TodayPlayLevels_Zanth = "TodayPlayLevels",
        IsBuyAds_Zanth = "IsBuyAds",
        CustomServerHost = "CustomServerHost",
        UserCanShowAdButNoNetCount = "UserCanShowAdButNoNetCount";
}
