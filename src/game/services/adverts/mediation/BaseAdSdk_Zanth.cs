using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>The adapter between <see cref="AdSdk_Zanth"/> and a source of adverts.</summary>
public abstract class BaseAdSdk_Zanth(AdCallbackData_Zanth callbacks)
{
    protected AdCallbackData_Zanth AdCallbackDataZanth { get; } = callbacks;

    [Unused]
    public abstract AD_SDK_TYPE_Zanth GetSDKType_Zanth();

    /// <summary>Whether the adapter takes its ad unit ids from outside, in place of the build settings.</summary>
    [Unused]
    public abstract bool CanSetUid_Zanth();

    public abstract void Init_Zanth(string areaCode);

    /// <summary>Whether the start has begun.</summary>
    public abstract bool IsDoSdkInit();

    public abstract bool IsSdkInitSuccess();

    /// <summary>Begins the start unless it has begun.</summary>
    public abstract void CheckSDKInit();

    public abstract void ShowMediationDebugger();

    [Unused]
    public abstract void RewardedAdLoad_Zanth();

    public abstract void InterstitialAdLoad_Zanth();

    /// <summary>Loads an advert at once, unless one is loaded or loading.</summary>
    /// <returns>Whether a load was started.</returns>
    public abstract bool CheckAdNotLoad(ENUM_AD_TYPE_Zanth adType);

    public abstract bool IsAdLoaded_Zanth(ENUM_AD_TYPE_Zanth adType);

    public abstract bool IsAdLoading_Zanth(ENUM_AD_TYPE_Zanth adType);

    /// <summary>Whether a load has failed since the last one that succeeded.</summary>
    public abstract bool IsAdLoadFailed_Zanth(ENUM_AD_TYPE_Zanth adType);

    public void ShowAd_Zanth(ENUM_AD_TYPE_Zanth adType, ENUM_AD_LOCATION_Zanth location)
    {
        switch (adType)
        {
            case ENUM_AD_TYPE_Zanth.Reward_Zanth:
                RewardedAdShow_Zanth(location);
                break;
            case ENUM_AD_TYPE_Zanth.Interstitial_Zanth:
                InterstitialAdShow_Zanth(location);
                break;
            case ENUM_AD_TYPE_Zanth.Banner_Zanth:
                BannerAdShow_Zanth();
                break;
        }
    }

    public abstract void RewardedAdShow_Zanth(ENUM_AD_LOCATION_Zanth location);

    public abstract void InterstitialAdShow_Zanth(ENUM_AD_LOCATION_Zanth location);

    public abstract void BannerAdShow_Zanth();

    /// <summary>Hides the banner, which lives on and can be shown again.</summary>
    public abstract void BannerAdDestroy_Zanth();

    public void SetBannerViewActive_Zanth(bool show)
    {
        if (show)
            BannerAdShow_Zanth();
        else
            BannerAdDestroy_Zanth();
    }
}
