using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>The facade over the advert adapter. It makes the last checks before a show, and keeps the cool-down and the banner's blocks.</summary>
public sealed partial class AdSdk_Zanth : MonoSingleton_Zanth<AdSdk_Zanth>, ICanGetModel, ICanSendEvent
{
    /// <summary>The length of each type's cool-down in seconds. Only interstitials have one.</summary>
    readonly Dictionary<ENUM_AD_TYPE_Zanth, int> adTypeToCdMap_Zanth = new() { [ENUM_AD_TYPE_Zanth.Interstitial_Zanth] = 30 };

    /// <summary>The game time at which each type's cool-down ends.</summary>
    readonly Dictionary<ENUM_AD_TYPE_Zanth, double> adTypeToAdCoolEndMap = [];
    readonly Dictionary<ENUM_AD_TYPE_Zanth, ShowAdData_Zanth> adTypeToShowDataMap_Zanth = [];
    readonly Dictionary<ENUM_AD_TYPE_Zanth, long> mAdTypeToShowTimeStampMap = [];
    BaseAdSdk_Zanth? mCurAdSdkZanth_Zanth;
    int blockBannerCount_Zanth;

    public static AdSdk_Zanth Instance => InstanceZanth;

    /// <summary>The adapter, or null until the player has given consent.</summary>
    public BaseAdSdk_Zanth? CurAdSdkZanthZanth => mCurAdSdkZanth_Zanth;
    internal int BannerBlocks => blockBannerCount_Zanth;

    /// <summary>Starts the adapter, once in a run.</summary>
    /// <param name="mediation">The source of adverts. Without one, the game's own cards are shown.</param>
    public void Init_Zanth(IAdMediation? mediation = null)
    {
        if (mCurAdSdkZanth_Zanth != null)
            return;
        mCurAdSdkZanth_Zanth = new MaxAdSdk(mediation ?? new HouseAds(), CreateCallbacks());
        mCurAdSdkZanth_Zanth.Init_Zanth(this.GetModel<UserModel>().AreaCode.Value);
    }

    public bool IsSdkInit_Zanth() => mCurAdSdkZanth_Zanth?.IsSdkInitSuccess() == true;

    public bool IsAdLoaded(ENUM_AD_TYPE_Zanth adType) => mCurAdSdkZanth_Zanth?.IsAdLoaded_Zanth(adType) == true;

    public bool IsAdLoading(ENUM_AD_TYPE_Zanth adType) => mCurAdSdkZanth_Zanth?.IsAdLoading_Zanth(adType) == true;

    public bool IsAdLoadFailed(ENUM_AD_TYPE_Zanth adType) => mCurAdSdkZanth_Zanth?.IsAdLoadFailed_Zanth(adType) == true;

    // ---- showing ----

    /// <returns>Whether the show goes ahead.</returns>
    public bool ShowAd(ShowAdData_Zanth data)
    {
        if (mCurAdSdkZanth_Zanth is not { } adapter)
            return false;
        if (!adapter.IsDoSdkInit())
        {
            adapter.CheckSDKInit();
            return false;
        }
        var type = data.AD_TypeZanth_Zanth;
        if (!data.extraShowCondition_Zanth || (type == ENUM_AD_TYPE_Zanth.Banner_Zanth && blockBannerCount_Zanth > 0))
            return false;

        var location = data.AD_LocationZanth_Zanth;
        this.SendEvent(new AdShouldShowEvent_Zanth(type, location));
        Reports.OnReportAdEvent_Zanth(ENUM_AD_REPORT_TYPE_Zanth.AD_SHOULD_PLAY_Zanth, type, location);
        if (!adapter.IsAdLoaded_Zanth(type))
        {
            // The request is not kept, so it cannot take the reward of an advert that is on the screen.
            var reason = adapter.CheckAdNotLoad(type)
                ? ENUM_AD_PLAY_FAILED_CODE_Zanth.NO_AD_AND_NO_LOADING
                : ENUM_AD_PLAY_FAILED_CODE_Zanth.NO_AD_Zanth;
            Reports.OnReportAdEvent_Zanth(ENUM_AD_REPORT_TYPE_Zanth.AD_PLAY_FAILED_Zanth, type, location, $"{reason}");
            return false;
        }
        adTypeToShowDataMap_Zanth[type] = data;
        mAdTypeToShowTimeStampMap[type] = TimeUtils_Zanth.GetCurTimeNum_Zanth();
        if (type == ENUM_AD_TYPE_Zanth.Banner_Zanth)
            OnAdShow(type);
        Guard.Run("Showing an advert", () => adapter.ShowAd_Zanth(type, location));
        return true;
    }

    /// <summary>Returns the seconds since the type's last show began, or -1 if there was none.</summary>
    public int GetAdShowDuration(ENUM_AD_TYPE_Zanth adType) =>
        mAdTypeToShowTimeStampMap.TryGetValue(adType, out long begun) ? (int)(TimeUtils_Zanth.GetCurTimeNum_Zanth() - begun) : -1;

    // ---- the cool-down, which only the offline rules ask for ----

    /// <summary>Sets the length of a type's cool-down, and cuts a running one to it.</summary>
    public void SetAdCd(ENUM_AD_TYPE_Zanth adType, int seconds)
    {
        adTypeToCdMap_Zanth[adType] = seconds;
        if (adTypeToAdCoolEndMap.TryGetValue(adType, out double end))
            adTypeToAdCoolEndMap[adType] = Math.Min(end, Engine.Clock.Time + seconds);
    }

    public void SetCurTimeAsAdShowTime(ENUM_AD_TYPE_Zanth adType)
    {
        if (adTypeToCdMap_Zanth.TryGetValue(adType, out int seconds))
            adTypeToAdCoolEndMap[adType] = Engine.Clock.Time + seconds;
    }

    public bool IsAdEndOfCooling(ENUM_AD_TYPE_Zanth adType) => Engine.Clock.Time >= adTypeToAdCoolEndMap.GetValueOrDefault(adType);

    // ---- the banner ----

    /// <summary>Changes the number of screens that need the banner hidden. They count even before the adapter has started.</summary>
    public void ChangeBlockBannerAdCount_Zanth(int delta, bool canShowBanner)
    {
        if (delta < 0 && blockBannerCount_Zanth == 0)
            return;
        blockBannerCount_Zanth = Math.Max(0, blockBannerCount_Zanth + delta);
        mCurAdSdkZanth_Zanth?.SetBannerViewActive_Zanth(canShowBanner && blockBannerCount_Zanth == 0);
    }

    public void HideBannerAd_Zanth() => mCurAdSdkZanth_Zanth?.SetBannerViewActive_Zanth(show: false);
}
