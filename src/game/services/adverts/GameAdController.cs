using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>The game asks here for adverts. The server says which may be shown.</summary>
public sealed partial class GameAdController : MonoSingleton<GameAdController>
{
    /// <summary>Whether a place may offer a rewarded advert now.</summary>
    public void CheckCanShowAdLocation(ENUM_AD_LOCATION_Zanth adLocation, ServerAdDataCallInfo info)
    {
        if (info.callObj.IsAlive()) info.resultCall(false, [], 0);
    }

    /// <param name="call">Only when the player has earned the reward.</param>
    /// <param name="isCheckNoAdTip">Who has bought the end of adverts is told first that this one is their choice.</param>
    public void ShowRewardAd(ENUM_AD_LOCATION_Zanth adLocation, Action? call, bool isCheckNoAdTip = true) { }

    public void ShowInterstitialAd(ENUM_AD_LOCATION_Zanth adLocation, Action? call = null) { }

    public void ShowAd(ENUM_AD_TYPE_Zanth adType, ENUM_AD_LOCATION_Zanth adLocation, Action? call) { }

    public bool CanShowBanner() => false;

    /// <summary>Nothing has to be fetched beforehand.</summary>
    public void CheckLoadInterstitialAD() { }
}
