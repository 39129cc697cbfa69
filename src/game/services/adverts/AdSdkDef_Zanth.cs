using Zanth.Common;

namespace Sdk.Ad;

/// <summary>Kinds of adverts, and the places in the game that ask for them. The numbers go to the server.</summary>
public static class AdSdkDef_Zanth
{
    public enum ENUM_AD_TYPE_Zanth
    {
        Reward_Zanth = 1,
        Interstitial_Zanth,
        AppOpen_Zanth,
        Banner_Zanth,
        Native_Zanth,
    }

    public enum ENUM_AD_LOCATION_Zanth
    {
        DefaultLoadAd = 200,
        NewDealInterstitial,
        RandomInterstitial,
        RestartInterstitial,
        WinInterstitial,
        BackInterstitial,
        LongTimeNoPlayInterstitial,
        SolutionInterstitial,
        ShowSolutionAds,
        SetPushMapPhotoAdBg,
        PushMapFailWatchVideo,
        UnlockThemeBg,
        FlyBeeAdUnlockThemeBg,
        PushMapClickBee,
        ShowMagicWandAds,
        GameMagicWandAds,
        DefaultShowBanner,
        UnlockStripRewardAd,
        StripModeFlyBeeMagicWandRewardAd,
        lackWrenchRewardAd,
        gameWinWrenchRewardAd,
        garageRewardAd,
        LoseWinStreakNewDealInterstitial,
        LoseWinStreakReplayInterstitial,
        DownloadTruckPhotoReward,
        RefitInterstitial,
        RaceInterstitial,
        CargoInterstitial,
    }

    /// <summary>Receives the answer to whether an advert may be offered.</summary>
    /// <param name="callObj">The owner of the callback, which is skipped once the owner is destroyed.</param>
    public sealed record ServerAdDataCallInfo(Action<bool, List<ServerRewardAdProp>, float> resultCall, EngineObject callObj);
}
