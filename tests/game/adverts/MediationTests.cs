/*
 * Tests the advert adapter against a source that the tests control. Init_Zanth hands the source a
 * listener, the tests raise loading, hiding and payment events through it, and the source records
 * what the adapter asks for in return. Retry waits and cool-downs run on the world's simulated
 * time, so a test passes them with Run. No event can be raised before the constructor has
 * initialised the adapter.
 */
using static Sdk.Ad.AdSdkDef_Zanth;
using static Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_TYPE_Zanth;

namespace Pelvane.Tests;

/// <summary>Tests the adapter and the bookkeeping with a source of adverts that fails and pays, as the game's own cards never do.</summary>
public sealed class MediationTests : IDisposable
{
    sealed class FakeMediation : IAdMediation
    {
        /// <summary>
        /// Null until Initialize is called, which the constructor brings about through Init_Zanth.
        /// </summary>
        public IAdMediationListener Listener = null!;
        public readonly List<ENUM_AD_TYPE_Zanth> Loads = [];
        public bool IsBannerVisible;

        public void Initialize(AdMediationSettings settings, IAdMediationListener listener) => Listener = listener;

        public void SetHasUserConsent(bool consents) { }

        public void Load(ENUM_AD_TYPE_Zanth type, string unitId) => Loads.Add(type);

        /// <summary>
        /// With nothing ever ready, a rewarded advert cannot be shown, so ShowAd has to ask for a
        /// load; Show fails the test if it is reached after all.
        /// </summary>
        public bool IsReady(ENUM_AD_TYPE_Zanth type) => false;

        public void Show(ENUM_AD_TYPE_Zanth type) => Assert.Fail("Nothing is loaded.");

        public void CreateBanner(string unitId) { }

        public void SetBannerVisible(bool visible) => IsBannerVisible = visible;

        public void ShowMediationDebugger() { }
    }

    readonly NetWorld world = new();
    readonly FakeMediation source = new();

    public MediationTests()
    {
        _ = CommonManager.Instance;
        Ads.Init_Zanth(source);
        source.Listener.OnInitialized();
    }

    public void Dispose() => world.Dispose();

    static AdSdk_Zanth Ads => AdSdk_Zanth.Instance;

    static AdInfo Ad(double revenue = 0) => new("network", "unit", "format", "creative", revenue, "exact");

    void FailLoad() => source.Listener.OnLoadFailed(Reward_Zanth, new("NoFill", "nothing to show"));

    /// <summary>The reported milestones whose names begin with the prefix, in their order.</summary>
    static List<string> Milestones(string prefix) =>
        [.. Reported.Names(ReportFile.AppEvents).Concat(Reported.Names(ReportFile.Attribution)).Where(name => name.StartsWith(prefix))];

    [Fact]
    public void Failed_loads_are_retried_after_growing_waits_and_announced_once()
    {
        var announced = NetWorld.Heard<AdLoadedEvent_Zanth>();
        var started = NetWorld.Heard<AdStartLoadEvent_Zanth>();
        int[] waits = [2, 4, 8, 16, 32, 64, 64];
        foreach (int seconds in waits)
        {
            source.Loads.Clear();
            FailLoad();
            // Stops a tenth of a second before the wait ends and then steps just past it. For a
            // wait of 8, nothing may load by 7.9 and one load must have come by 8.1. The waits
            // double up to 64 and stay there.
            world.Run(seconds - .1f);
            Assert.Empty(source.Loads);
            world.Run(.2f);
            Assert.Equal([Reward_Zanth], source.Loads);
        }
        // Seven failures in a row make one announcement, although each of the seven retries raises
        // its own start event.
        Assert.Equal(AdResult.Failed, Assert.Single(announced).LoadResult);
        Assert.Equal(waits.Length, started.Count);
        source.Listener.OnLoaded(Reward_Zanth, Ad());
        Assert.False(Ads.IsAdLoadFailed(Reward_Zanth));
    }

    [Fact]
    public void A_show_without_an_advert_loads_at_once_in_place_of_the_retry()
    {
        FailLoad();
        source.Loads.Clear();
        Assert.False(Ads.ShowAd(new(Reward_Zanth, ENUM_AD_LOCATION_Zanth.ShowMagicWandAds)));
        Assert.False(Ads.ShowAd(new(Reward_Zanth, ENUM_AD_LOCATION_Zanth.ShowMagicWandAds)));
        world.Run(3);
        // The three seconds outlast the first retry wait of two, so a retry still pending would
        // appear here as a second load. The second ShowAd adds none either.
        Assert.Equal([Reward_Zanth], source.Loads);
    }

    [Fact]
    public void A_banner_that_is_blocked_before_it_has_loaded_hides_when_it_loads()
    {
        var banner = new ShowAdData_Zanth(Banner_Zanth, ENUM_AD_LOCATION_Zanth.DefaultShowBanner);
        Assert.True(Ads.ShowAd(banner));
        Ads.ChangeBlockBannerAdCount_Zanth(1, canShowBanner: true);
        source.Listener.OnLoaded(Banner_Zanth, Ad());
        // The block came after ShowAd had accepted the banner, so loading must not reveal it, and
        // asking again is refused.
        Assert.False(source.IsBannerVisible || Ads.ShowAd(banner));
        // Blocks are counted, so -1 takes back the 1 above, and the banner appears without another
        // call to ShowAd.
        Ads.ChangeBlockBannerAdCount_Zanth(-1, canShowBanner: true);
        Assert.True(source.IsBannerVisible);
    }

    [Fact]
    public void A_shorter_cool_down_cuts_the_running_one()
    {
        source.Listener.OnHidden(Interstitial_Zanth, Ad());
        world.Run(5);
        Ads.SetAdCd(Interstitial_Zanth, seconds: 10);
        // The new cool-down runs from the call, not from the hiding: it still holds 14 seconds
        // after the advert was hidden and is over after 15.1.
        world.Run(9);
        Assert.False(Ads.IsAdEndOfCooling(Interstitial_Zanth));
        world.Run(1.1f);
        Assert.True(Ads.IsAdEndOfCooling(Interstitial_Zanth));
    }

    [Fact]
    public void Revenue_adds_up_and_reports_each_milestone()
    {
        Zanth.Common.Platform.Instance.InitFireBaseSdk();
        world.Run(.1f);
        var statistics = NetWorld.Model<StatisticModel>();
        // The payment of -1 is dropped, which leaves three reports, three counted banners and a
        // total of .012. That total passes the .01 milestone once.
        foreach (double revenue in (double[])[.004, -1, .004, .004])
            source.Listener.OnRevenuePaid(Banner_Zanth, Ad(revenue));
        Assert.Equal(["Total_Ads_Revenue_001"], Milestones("Total_Ads"));
        Assert.Equal(3, Milestones("ad_revenue").Count);
        Assert.Equal(3, statistics.betweenInterstitialAndRewardBannerCount.Value);

        // This payment crosses the marks 0.3, 0.35 and 0.4 together, and the .1 after it carries
        // the sum past 0.5.
        source.Listener.OnRevenuePaid(Interstitial_Zanth, Ad(.42));
        source.Listener.OnRevenuePaid(Reward_Zanth, Ad(.1));
        Assert.Equal(["FirstDayRevenue0_4", "FirstDayRevenue0_35", "FirstDayRevenue0_3", "FirstDayRevenue0_5"], Milestones("FirstDayRev"));
        Assert.Equal("0.42", NetWorld.Model<HallStorageModel>().firstDayInterstitialRevenue.Value);
        Assert.Equal("0", statistics.betweenInterstitialAndRewardBannerRevenue.Value);

        world.Time.Pass(TimeSpan.FromDays(1).TotalSeconds);
        // On the second day the payment raises no first-day milestone but still joins the total:
        // .012 + .42 + .1 + 1 = 1.532.
        source.Listener.OnRevenuePaid(Interstitial_Zanth, Ad(1));
        Assert.Equal(4, Milestones("FirstDayRev").Count);
        Assert.Equal(1.532, statistics.totalAdRevenue.Dollars, tolerance: 1e-9);
    }
}
