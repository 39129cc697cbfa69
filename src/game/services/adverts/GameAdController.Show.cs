/*
 * Takes an advert that the server has permitted from the request to its bookkeeping. The rewarded
 * and the interstitial path each build a request whose callback starts a coroutine, and both pass
 * it to ShowFullScreen, which opens the loading panel once the request is accepted. The coroutine
 * waits briefly in real time, updates the stored and per-session counts, reports milestones and
 * closes that panel. Only the rewarded path has a callback to run and a tip to show when no advert
 * comes.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

// This part shows permitted full-screen adverts and counts them afterwards.

partial class GameAdController
{
    /// <summary>The time that the game gets to resume after an advert.</summary>
    const float ResumeSeconds = .1f;

    /// <summary>The interstitial of the first day after which the revenue per thousand is reported.</summary>
    const int EcpmInterstitialCount = 5;

    static readonly Dictionary<int, AFReportEvent> AF_REPORT_INTERSTITIAL_MAP = new()
    {
        [3] = AFReportEvent.Interstitial3,
        [5] = AFReportEvent.Interstitial5,
        [9] = AFReportEvent.Interstitial9,
    };
    static readonly Dictionary<int, AFReportEvent> rewardedMilestones = new()
    {
        [3] = AFReportEvent.RewardedAd3,
        [5] = AFReportEvent.RewardedAd5,
    };
    /// <summary>
    /// Dollars per thousand interstitials. The thresholds are cumulative, so a high value reports
    /// several events.
    /// </summary>
    static readonly (int Dollars, AFReportEvent Event)[] ecpmMilestones =
    [
        (30, AFReportEvent.FirstDayECPM30_5),
        (35, AFReportEvent.FirstDayECPM35_5),
        (38, AFReportEvent.FirstDayECPM38_5),
    ];

    HallStorageModel Storage => this.GetModel<HallStorageModel>();

    /// <returns>Whether the advert is on its way.</returns>
    bool ShowFullScreen(ShowAdData_Zanth request, LevelAppType reason)
    {
        // The events must go out before ShowAd, so readiness is checked first. Stopping the idle
        // timer also clears its seconds, so it cannot ask for another interstitial during this
        // one.
        if (Ads.IsAdLoaded(request.AD_TypeZanth_Zanth))
        {
            StopCountDownLongTimeNoPlayTimer();
            this.SendEvent(new LeaveAppEvent(reason));
        }
        if (!Ads.ShowAd(request))
            return false;
        // Opened only for an accepted request, since a refused one would bring no callback to
        // close it. The panel's own step limit covers an advert that never reports back.
        UIKit.OpenPanel(UICfg.CommonAdLoadingPanel, UILevel.PopUI);
        return true;
    }

    // ---- rewarded adverts ----

    void RealShowRewardAd(ENUM_AD_LOCATION_Zanth location, Action? call, bool replacesInterstitial)
    {
        // Taken before the request, so the reported interval includes the wait for the advert and
        // the resume delay.
        long startTime = TimeUtils_Zanth.GetCurTimeNum_Zanth();
        new ClickShowAdTAEvent { adScene = (int)location, adType = (int)ENUM_AD_TYPE_Zanth.Reward_Zanth }.Track();
        var request = new ShowAdData_Zanth(ENUM_AD_TYPE_Zanth.Reward_Zanth, location)
        {
            rewardAdGetRewardCall_Zanth = () => StartRoutine(Reward(call, startTime, replacesInterstitial)),
        };
        if (!ShowFullScreen(request, LevelAppType.RewardAd))
            ShowNoAdvertTip();
    }

    IEnumerator Reward(Action? call, long startTime, bool replacesInterstitial)
    {
        RewardClaimMaskHelper.Begin();
        yield return Wait.RealSeconds(ResumeSeconds);
        try
        {
            // This rewarded advert counts as the interstitial it replaced: the count starts again
            // and the interstitial's last show time becomes now.
            if (replacesInterstitial)
            {
                this.GetModel<GameModel>().interstitialAdCount = 0;
                Ads.SetCurTimeAsAdShowTime(ENUM_AD_TYPE_Zanth.Interstitial_Zanth);
            }
            CountRewardedAd(seconds: TimeUtils_Zanth.GetCurTimeNum_Zanth() - startTime);
            CheckRefreshInterstitialAdCd();
            // Runs after the counting, so the reward code sees the updated totals. If it throws,
            // the finally block still lifts the mask and closes the panel.
            call?.Invoke();
        }
        finally
        {
            RewardClaimMaskHelper.End();
            UIKit.ClosePanel(UICfg.CommonAdLoadingPanel);
        }
    }

    void CountRewardedAd(long seconds)
    {
        this.SendEvent(new PlayerActionEvent(PlayerAction.EarnedAdvertReward));
        Platform.Instance.OnReportEvent(ReportEvent.RewardAdInterval, ReportKey.value, $"{seconds}", IsSendToSdk: true);
        this.GetModel<StatisticModel>().totalWatchRewardAdCount.Value++;
        // The count is raised before the lookup and must match exactly: going from 2 to 3 reports
        // RewardedAd3, going from 3 to 4 reports nothing.
        if (rewardedMilestones.TryGetValue(++Storage.rewardAdPlayed.Value, out var milestone))
            Platform.Instance.OnAFReportEvent(milestone);
    }

    // ---- interstitials ----

    void CountInterstitialMissedOffline()
    {
        if (Platform.Instance.GetNetState() == 0 && !Ads.IsAdLoaded(ENUM_AD_TYPE_Zanth.Interstitial_Zanth))
            new UserCanShowAdButNoNetTAEvent { userCanShowAdButNoNetCount = ++User.UserCanShowAdButNoNetCount.Value }.Track();
    }

    void RealShowInterstitialAd(ENUM_AD_LOCATION_Zanth location)
    {
        var request = new ShowAdData_Zanth(ENUM_AD_TYPE_Zanth.Interstitial_Zanth, location)
        {
            interstitialAdCloseCall_Zanth = () => StartRoutine(CountInterstitial()),
        };
        // The result is ignored, so an interstitial that cannot be shown passes without a tip.
        ShowFullScreen(request, LevelAppType.InterstitialAd);
    }

    IEnumerator CountInterstitial()
    {
        yield return Wait.RealSeconds(ResumeSeconds);
        AfiInterstitialReportCommand_Zanth();
        this.GetModel<GameModel>().interstitialAdCount++;
        this.GetModel<StatisticModel>().totalWatchInterstitialAdCount.Value++;
        this.SendEvent(new PlayerActionEvent(PlayerAction.SawInterstitial));
        UIKit.ClosePanel(UICfg.CommonAdLoadingPanel);
    }

    void AfiInterstitialReportCommand_Zanth()
    {
        int played = ++Storage.interstitialAdPlayed.Value;
        if (AF_REPORT_INTERSTITIAL_MAP.TryGetValue(played, out var milestone))
            Platform.Instance.OnAFReportEvent(milestone);
        // The value is judged once, at the fifth interstitial, and only if that falls on the first
        // day.
        if (played != EcpmInterstitialCount || !UserDataQueryController.instance.IsFirstDay())
            return;
        // Average revenue per interstitial times 1000: 0.18 dollars over 5 gives 36, which reports
        // the events for 30 and 35 but not 38.
        double ecpm = Storage.firstDayInterstitialRevenue.Dollars / played * 1000;
        foreach (var (dollars, reached) in ecpmMilestones)
            if (ecpm >= dollars)
                Platform.Instance.OnAFReportEvent(reached);
    }
}
