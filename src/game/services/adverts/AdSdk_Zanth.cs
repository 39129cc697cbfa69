using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>The advert provider. On desktops the game itself plays this role and has only rewarded adverts.</summary>
public sealed class AdSdk_Zanth : SINGLETON_ZANTH<AdSdk_Zanth>
{
    int bannerBlocks;

    AdSdk_Zanth() { }

    public bool IsSdkInit_Zanth() => true;

    public bool IsAdLoaded(ENUM_AD_TYPE_Zanth adType) => adType == ENUM_AD_TYPE_Zanth.Reward_Zanth;

    /// <summary>Whether the cooldown between two adverts has passed. Desktops have no cooldown.</summary>
    public bool IsAdEndOfCooling(ENUM_AD_TYPE_Zanth adType) => true;

    /// <summary>Changes the number of panels that need the banner hidden.</summary>
    public void ChangeBlockBannerAdCount_Zanth(int delta, bool canShowBanner) => bannerBlocks = Math.Max(0, bannerBlocks + delta);

    internal int BannerBlocks => bannerBlocks;
}
