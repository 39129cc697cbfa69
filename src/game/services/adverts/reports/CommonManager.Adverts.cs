/*
 * Keeps the player's advert statistics up to date from the events that ListenToAdverts subscribes
 * to, so it has to run before the first advert is shown. Show events raise the counts, and revenue
 * events feed the total, a timed record, the banner sums and, on the first day, the milestones.
 * The handlers hold no state of their own: everything is kept in the statistic, hall and report
 * models.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Tovak.Common;

// This part counts the adverts that were shown and adds up their revenue.

partial class CommonManager
{
    static readonly (double Dollars, AFReportEvent Event)[] firstDayMilestones =
    [
        (.7, AFReportEvent.FirstDayRevenue0_7),
        (.6, AFReportEvent.FirstDayRevenue0_6),
        (.5, AFReportEvent.FirstDayRevenue0_5),
        (.4, AFReportEvent.FirstDayRevenue0_4),
        (.35, AFReportEvent.FirstDayRevenue0_35),
        (.3, AFReportEvent.FirstDayRevenue0_3),
    ];

    StatisticModel Statistics => this.GetModel<StatisticModel>();
    static bool IsFirstDay => UserDataQueryController.instance.IsFirstDay();

    void ListenToAdverts()
    {
        this.RegisterEvent<AdRevenueEvent_Zanth>(OnAdRevenueEvent);
        this.RegisterEvent<AdShouldShowEvent_Zanth>(OnAdShouldShowEvent);
        this.RegisterEvent<AddFirstInterstitialRevenueEvent_Zanth>(OnInterstitialRevenue);
        this.RegisterEvent<AdShowEvent_Zanth>(OnAdShowEvent);
        this.RegisterEvent<AdClickEvent_Zanth>(static _ => ThinkingAnalyticsSdk.Instance.AdClickUserSet());
    }

    void OnAdShowEvent(AdShowEvent_Zanth e)
    {
        if (e.ADTypeZanth == ENUM_AD_TYPE_Zanth.Reward_Zanth)
            Statistics.totalShowRewardAdCount.Value++;
        else if (e.ADTypeZanth == ENUM_AD_TYPE_Zanth.Interstitial_Zanth)
            Statistics.totalShowInterstitialAdCount.Value++;
    }

    static void OnAdShouldShowEvent(AdShouldShowEvent_Zanth e)
    {
        // Only rewarded adverts are tracked here, with the net state and whether one was loaded at
        // the moment it was wanted.
        if (e.ADTypeZanth != ENUM_AD_TYPE_Zanth.Reward_Zanth)
            return;
        new AdNeedShowTAEvent
        {
            adScene = (int)e.adLocation,
            adType = (int)e.ADTypeZanth,
            netState = Platform.Instance.GetNetState(),
            isAdLoad = AdSdk_Zanth.Instance.IsAdLoaded(e.ADTypeZanth),
        }.Track();
    }

    void OnInterstitialRevenue(AddFirstInterstitialRevenueEvent_Zanth e)
    {
        // Adds up the revenue of every such event during the first day; later ones leave the sum
        // as it is.
        if (IsFirstDay)
            this.GetModel<HallStorageModel>().firstDayInterstitialRevenue.Dollars += e.revenue_Zanth;
    }

    void OnAdRevenueEvent(AdRevenueEvent_Zanth e)
    {
        Statistics.totalAdRevenue.Dollars += e.revenue_Zanth;
        long serverTime = ServerTimeManager.Instance.GetCurrentServerUnixTime();
        // A server time of 0 counts as unknown, and the time then comes from TimeUtils_Zanth.
        long time = serverTime != 0 ? serverTime : TimeUtils_Zanth.GetCurTimeNum();
        Statistics.RecordAdRevenue((int)e.ADTypeZanth, (int)e.adLocation, e.revenue_Zanth, time);
        // Banner revenue gathers until another type of advert earns. Three impressions of 0.001
        // give 0.003 and a count of 3, and the next interstitial's revenue event sets both to 0.
        if (e.ADTypeZanth == ENUM_AD_TYPE_Zanth.Banner_Zanth)
        {
            Statistics.betweenInterstitialAndRewardBannerRevenue.Dollars += e.revenue_Zanth;
            Statistics.betweenInterstitialAndRewardBannerCount.Value++;
        }
        else
        {
            Statistics.betweenInterstitialAndRewardBannerRevenue.Dollars = 0;
            Statistics.betweenInterstitialAndRewardBannerCount.Value = 0;
        }
        ThinkingAnalyticsSdk.Instance.UserLifeAdDataSet();
        if (IsFirstDay)
            ReportRevenueToAf(Statistics.totalAdRevenue.Dollars);
    }

    /// <summary>
    /// Sends every milestone that the total has reached and that is not yet recorded. A first total
    /// of 0.42 sends those for 0.4, 0.35 and 0.3; a later 0.5 sends only its own. The record is
    /// keyed by the event's name, so renaming a member would send it again.
    /// </summary>
    void ReportRevenueToAf(double total)
    {
        var reports = this.GetModel<ReportModel>();
        var reported = reports.GetFirstDayRevenueRecordDic();
        foreach (var (dollars, milestone) in firstDayMilestones)
            if (total >= dollars && reported.TryAdd($"{milestone}", true))
                Platform.Instance.OnAFReportEvent(milestone);
        reports.SaveFirstDayRevenueRecordDic(reported);
    }
}
