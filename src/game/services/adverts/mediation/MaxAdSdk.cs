/*
 * Drives one source of adverts through three AdUnit objects, which hold the state of the rewarded,
 * interstitial and banner adverts. Init_Zanth passes on the consent and starts the source once;
 * its OnInitialized callback then creates the banner and loads the first rewarded advert. Rewarded
 * adverts and interstitials go through Load and Show, and the source's callbacks write the outcome
 * back into the unit. The banner is created at the start and afterwards shown or hidden through
 * its visibility.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>The only class that calls the advert mediation. It keeps adverts loaded, retries failed loads and tracks every step.</summary>
public sealed partial class MaxAdSdk(IAdMediation mediation, AdCallbackData_Zanth callbacks) : BaseAdSdk_Zanth(callbacks)
{
    const string LOGTag = "MaxAdSdk";

    /// <summary>The state of one type of advert.</summary>
    sealed class AdUnit(ENUM_AD_TYPE_Zanth type, AdsName name)
    {
        public readonly ENUM_AD_TYPE_Zanth Type = type;
        public readonly AdsName Name = name;
        public readonly string Id = BuildSetting($"{name}UnitId");
        public bool IsLoading;

        /// <summary>The loads that have failed since the last success.</summary>
        public int RetryAttempt;
        /// <summary>
        /// The delayed load after a failure. Load kills it, so a load started earlier by other
        /// means is not followed by a second one from the timer.
        /// </summary>
        public Tween? Retry;
        /// <summary>
        /// Null until a load succeeds, and cleared again by Load. BannerAdDestroy_Zanth reads null
        /// as a banner that has not loaded yet.
        /// </summary>
        public AdInfo? Loaded;
        public ENUM_AD_LOCATION_Zanth Location = ENUM_AD_LOCATION_Zanth.DefaultLoadAd;
    }

    readonly AdUnit rewarded = new(ENUM_AD_TYPE_Zanth.Reward_Zanth, AdsName.Reward),
        interstitial = new(ENUM_AD_TYPE_Zanth.Interstitial_Zanth, AdsName.Interstitial),
        banner = new(ENUM_AD_TYPE_Zanth.Banner_Zanth, AdsName.Banner);

    /// <summary>Null before the start, false while it runs, and true once the mediation has reported it.</summary>
    bool? _isInitialized;

    /// <summary>Whether the banner is to be hidden as soon as it has loaded.</summary>
    bool needDestoryBannerAd;

    /// <summary>Reads a value that a build may put into its runtime configuration. The game's own cards need none.</summary>
    static string BuildSetting(string name) => BuildSettings.Get($"Ads.{name}");

    AdUnit? UnitOf(ENUM_AD_TYPE_Zanth type) =>
        type switch
        {
            ENUM_AD_TYPE_Zanth.Reward_Zanth => rewarded,
            ENUM_AD_TYPE_Zanth.Interstitial_Zanth => interstitial,
            ENUM_AD_TYPE_Zanth.Banner_Zanth => banner,
            _ => null,
        };

    // ---- the start ----

    public override AD_SDK_TYPE_Zanth GetSDKType_Zanth() => AD_SDK_TYPE_Zanth.AppLovinMax_Zanth;

    public override bool CanSetUid_Zanth() => false;

    public override void Init_Zanth(string areaCode)
    {
        Log.Info($"{LOGTag}.Init: areaCode = {areaCode}");
        var consent = (ConsentStatus)Platform.Instance.GetGoogleUMPConsentStatus();
        Log.Info($"{LOGTag}.Init: consent status = {consent}");
        // Obtained sends true and Required sends false; with any other status the source is told
        // nothing. This comes before the start, so that the source knows the answer when it
        // begins.
        if (consent is ConsentStatus.Obtained or ConsentStatus.Required)
            mediation.SetHasUserConsent(consent == ConsentStatus.Obtained);
        MaxAdsInit();
    }

    void MaxAdsInit()
    {
        if (IsDoSdkInit())
            return;
        // Set before Initialize, so that a further call returns at the check above even while the
        // start is still running.
        _isInitialized = false;
        Log.Info("MaxAdSdk.MaxAdsInit: start");
        mediation.Initialize(new(BuildSetting("SdkKey"), Platform.Instance.DeviceId, AppConfig_Zanth.isDebug), this);
    }

    public override bool IsDoSdkInit() => _isInitialized != null;

    public override bool IsSdkInitSuccess() => _isInitialized == true;

    public override void CheckSDKInit() => MaxAdsInit();

    public override void ShowMediationDebugger() => mediation.ShowMediationDebugger();

    // ---- loading ----

    public override void RewardedAdLoad_Zanth() => Load(rewarded);

    public override void InterstitialAdLoad_Zanth() => Load(interstitial);

    /// <summary>
    /// Does not check whether a load is running; CheckAdNotLoad does that for its callers.
    /// RetryAttempt is left alone, so the waits keep growing until a load succeeds.
    /// </summary>
    void Load(AdUnit unit)
    {
        unit.Retry?.Kill();
        unit.Retry = null;
        unit.Loaded = null;
        unit.IsLoading = true;
        this.SendEvent(new AdStartLoadEvent_Zanth(unit.Type));
        mediation.Load(unit.Type, unit.Id);
    }

    public override bool CheckAdNotLoad(ENUM_AD_TYPE_Zanth adType)
    {
        // An unknown type, a running load and a loaded advert all stop here, and so does the
        // banner, which always counts as loaded. While a retry is waiting IsLoading is already
        // false, so the call goes on and loads at once.
        if (UnitOf(adType) is not { IsLoading: false } unit || IsAdLoaded_Zanth(adType))
            return false;
        if (!IsSdkInitSuccess() || Platform.Instance.GetNetState() == 0)
            return false;
        Log.Info($"MaxAdSdk.CheckAdNotLoad: load {(unit == rewarded ? "reward" : "interstitial")} ad");
        Load(unit);
        return true;
    }

    /// <summary>
    /// The source is asked each time instead of reading unit.Loaded, because an advert can stop
    /// being ready after its load, as a house card does when no news is left.
    /// </summary>
    public override bool IsAdLoaded_Zanth(ENUM_AD_TYPE_Zanth adType) =>
        UnitOf(adType) is { } unit && (unit == banner || mediation.IsReady(adType));

    public override bool IsAdLoading_Zanth(ENUM_AD_TYPE_Zanth adType) => UnitOf(adType)?.IsLoading == true;

    public override bool IsAdLoadFailed_Zanth(ENUM_AD_TYPE_Zanth adType) => UnitOf(adType)?.RetryAttempt > 0;

    // ---- showing ----

    public override void RewardedAdShow_Zanth(ENUM_AD_LOCATION_Zanth location) => Show(rewarded, location);

    public override void InterstitialAdShow_Zanth(ENUM_AD_LOCATION_Zanth location) => Show(interstitial, location);

    void Show(AdUnit unit, ENUM_AD_LOCATION_Zanth location)
    {
        // Nothing is called back when no advert is ready, so a caller that waits for a callback
        // has to check IsAdLoaded_Zanth first.
        if (!mediation.IsReady(unit.Type))
            return;
        // Set before the show, because tracking, attribution and the reward callback read the
        // place from the unit.
        unit.Location = location;
        mediation.Show(unit.Type);
        TrackReadyShowAd(unit);
        AdCallbackDataZanth.OnAdShow_Zanth(unit.Type);
    }

    public override void BannerAdShow_Zanth()
    {
        // Withdraws an earlier wish to hide, which would otherwise hide the banner when its load
        // completes.
        needDestoryBannerAd = false;
        mediation.SetBannerVisible(true);
    }

    public override void BannerAdDestroy_Zanth()
    {
        // Before the first load the wish is only remembered, and OnLoaded calls this method again.
        // After it, the banner is hidden at once.
        needDestoryBannerAd = banner.Loaded == null;
        if (!needDestoryBannerAd)
            mediation.SetBannerVisible(false);
    }
}
