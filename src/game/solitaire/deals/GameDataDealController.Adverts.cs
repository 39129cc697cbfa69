using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

partial class GameDataDealController
{
    /// <summary>The ways to a deal that no advert interrupts.</summary>
    static readonly HashSet<DealEntrance> DealEntranceToNoNeedAdMap =
    [
        DealEntrance.HallPlay_NewDeal,
        DealEntrance.HallJourneyPlay_NewDeal,
        DealEntrance.HallStripPlay_NewDeal,
        DealEntrance.HallDailyPlay_NewDeal,
        DealEntrance.ResultPanel_NewDeal,
        DealEntrance.WinStreakPanel_Play,
    ];

    /// <summary>
    /// Requests an interstitial advert between two deals, unless the player comes from the hall, a result or the win-streak panel.
    /// </summary>
    public void ShowDealAd(DealType dealType, GameMode gameMode, DealEntrance entryType)
    {
        if (DealEntranceToNoNeedAdMap.Contains(entryType))
            return;
        ENUM_AD_LOCATION_Zanth? place = (entryType, dealType) switch
        {
            (DealEntrance.LoseWinStreakPanel_NewDeal, _) => ENUM_AD_LOCATION_Zanth.LoseWinStreakNewDealInterstitial,
            (DealEntrance.LoseWinStreakPanel_Replay, _) => ENUM_AD_LOCATION_Zanth.LoseWinStreakReplayInterstitial,
            (DealEntrance.GamePanel_Random, _) or (_, DealType.Random) => ENUM_AD_LOCATION_Zanth.RandomInterstitial,
            (_, DealType.NewDeal) => ENUM_AD_LOCATION_Zanth.NewDealInterstitial,
            (_, DealType.Replay) => ENUM_AD_LOCATION_Zanth.RestartInterstitial,
            _ => null,
        };
        if (place is { } location)
            GameAdController.Instance.ShowInterstitialAd(location);
    }
}
