using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

partial class GameDataDealController
{
    /// <summary>Between two deals may stand an advert. Whoever comes from the hall or from a result has just been spared or seen one.</summary>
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
            (_, DealType.NewDeal) => ENUM_AD_LOCATION_Zanth.NewDealInterstitial,
            (_, DealType.Random) => ENUM_AD_LOCATION_Zanth.RandomInterstitial,
            (_, DealType.Replay) => ENUM_AD_LOCATION_Zanth.RestartInterstitial,
            _ => null,
        };
        if (place is { } location)
            GameAdController.Instance.ShowInterstitialAd(location);
    }
}
