using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

partial class GameDataDealController
{
    /// <summary>
    /// Requests an interstitial advert between two deals, unless the player comes from the hall, a result or the win-streak panel.
    /// </summary>
    public void ShowDealAd(DealType dealType, GameMode gameMode, DealEntrance entryType)
    {
        if (
            entryType
            is DealEntrance.HallPlay_NewDeal
                or DealEntrance.HallJourneyPlay_NewDeal
                or DealEntrance.HallStripPlay_NewDeal
                or DealEntrance.HallDailyPlay_NewDeal
                or DealEntrance.ResultPanel_NewDeal
                or DealEntrance.WinStreakPanel_Play
        )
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
