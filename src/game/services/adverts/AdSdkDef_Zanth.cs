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

    /// <summary>The steps of an advert that are reported to the server.</summary>
    public enum ENUM_AD_REPORT_TYPE_Zanth
    {
        AD_LOAD_START_Zanth = -1,
        AD_LOCATION_SHOW_Zanth = 1,
        AD_SHOULD_PLAY_Zanth,
        AD_PLAY_SUCCESS_Zanth,
        AD_PLAY_FAILED_Zanth,
        AD_PLAY_EARN_Zanth,
        AD_CLOSED = 7,
        AD_DELIVER_REWARD,
    }

    /// <summary>Why an advert was not shown. The names are reported.</summary>
    public enum ENUM_AD_PLAY_FAILED_CODE_Zanth
    {
        AD_IS_COOLING_DOWN_Zanth = 1,
        NO_AD_Zanth,
        AD_SHOW_FAILED_Zanth,
        NO_AD_AND_NO_LOADING,
    }

    public enum AD_SDK_TYPE_Zanth
    {
        GoogleAdmob_Zanth,
        BigoSdk_Zanth,
        AppLovinMax_Zanth,
    }

    /// <summary>A request to show an advert that the server has permitted.</summary>
    public sealed record ShowAdData_Zanth(ENUM_AD_TYPE_Zanth AD_TypeZanth_Zanth, ENUM_AD_LOCATION_Zanth AD_LocationZanth_Zanth)
    {
        public Action? interstitialAdCloseCall_Zanth { get; init; }
        public Action? rewardAdGetRewardCall_Zanth { get; init; }
        public bool extraShowCondition_Zanth { get; init; } = true;
    }

    /// <summary>What an adapter tells the facade.</summary>
    public sealed class AdCallbackData_Zanth
    {
        public required Action<ENUM_AD_TYPE_Zanth, AdInfo> OnAdLoaded_Zanth;
        public Action<ENUM_AD_TYPE_Zanth, AdError>? OnAdLoadFailed_Zanth;

        /// <summary>A loaded advert has been told to appear.</summary>
        public required Action<ENUM_AD_TYPE_Zanth> OnAdShow_Zanth;

        /// <summary>A rewarded advert has appeared.</summary>
        public Action<ENUM_AD_TYPE_Zanth>? OnAdOpening_Zanth;

        /// <summary>The banner has expanded.</summary>
        public required Action<ENUM_AD_TYPE_Zanth> OnAdOpened_Zanth;
        public required Action<ENUM_AD_TYPE_Zanth, AdError> OnAdShowFailed_Zanth;

        /// <summary>The player has earned the reward. The text is the location's number.</summary>
        public required Action<ENUM_AD_TYPE_Zanth, string> OnUserGetAdReward_Zanth;
        public required Action<ENUM_AD_TYPE_Zanth> OnAdClick_Zanth;
        public required Action<ENUM_AD_TYPE_Zanth> OnAdClosed_Zanth;
        public required Action<ENUM_AD_TYPE_Zanth, AdsName, AdInfo> OnAdRevenue_Zanth;
    }

    /// <summary>Receives the answer to whether an advert may be offered.</summary>
    /// <param name="callObj">The owner of the callback, which is skipped once the owner is destroyed.</param>
    public sealed record ServerAdDataCallInfo(Action<bool, List<ServerRewardAdProp>, float> resultCall, EngineObject callObj);
}
