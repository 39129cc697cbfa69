using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>Whoever shows adverts. On desktops that is the game itself, and it shows only those that a player asks for.</summary>
public sealed class AdSdk_Zanth : SINGLETON_ZANTH<AdSdk_Zanth>
{
    int bannerBlocks;

    AdSdk_Zanth() { }

    public bool IsSdkInit_Zanth() => true;

    public bool IsAdLoaded(ENUM_AD_TYPE_Zanth adType) => adType == ENUM_AD_TYPE_Zanth.Reward_Zanth;

    /// <summary>Enough time has passed since the last one: there was none.</summary>
    public bool IsAdEndOfCooling(ENUM_AD_TYPE_Zanth adType) => true;

    /// <summary>Panels that need the banner's place count themselves in and out.</summary>
    public void ChangeBlockBannerAdCount_Zanth(int delta, bool canShowBanner) => bannerBlocks = Math.Max(0, bannerBlocks + delta);

    internal int BannerBlocks => bannerBlocks;
}
