namespace Zanth.Common;

/// <summary>Moments that tell how well a player was won. The names are reported.</summary>
public enum AFReportEvent
{
    Level1, Level2, Level3, Level5, Level7, Level10, Level15,
    RewardedAd3, RewardedAd5,
    FirstDayDuration10, FirstDayDuration15, FirstDayDuration20, FirstDayDuration25,
    Interstitial3, Interstitial5, Interstitial9,
    IAP,
    Customized20, Customized38, Customized57,
    Logon2, Logon3,
    Consecutivewin5, Consecutivewin8, Consecutivewin11,
    Ad_Impression,
    FirstDayRevenue0_3, FirstDayRevenue0_35, FirstDayRevenue0_4, FirstDayRevenue0_5, FirstDayRevenue0_6, FirstDayRevenue0_7,
    FirstDayECPM30_5, FirstDayECPM35_5, FirstDayECPM38_5,
}
