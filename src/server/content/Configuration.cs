namespace Pelvane.Server;

/// <summary>Serves the config index and the remote settings that games fetch at start.</summary>
internal sealed class Configuration(Configs configs, ServerOptions options)
{
    public void MapRoutes(Api api)
    {
        api.Get("/appcfg", call => new(configs.Index(call.Host)), anonymous: true);
        api.Get(
            "/clientconfig",
            _ =>
                new(
                    new
                    {
                        adstrategy,
                        update = 0,
                        funs,
                        // This only says whether a debug password is set. A non-empty text stands for one.
                        ck = options.DebugPassword == "" ? "" : "set",
                    }
                ),
            anonymous: true
        );
    }

    readonly object adstrategy = new
    {
        cooldown = options.Adverts.QuietSeconds,
        freeDealsAfterLaunch = 1,
        bringToFrontThreshold = 10f,
        freeDealsForNewUser = options.Adverts.FreeLevels,
        Interstitial2RewardCount = 0,
        protectI2RWonCount = 30,
        showAppOpenAd = 0,
        nativeBannerAd = 0,
        nativeBannerAdCd = 10,
        serverBannerAdId = "",
        inAdvanceRemindBounsTimeAdCount = 60,
        singleDayMaxInterstitialAdCount = 70,
        bonusTimeDuration = 18000,
        latestCanActivePlayGameEnterBonusTime = 20,
    };

    /// <summary>These are the feature flags. A group index of 0 means that the game uses the player's own test group.</summary>
    static readonly object funs = new
    {
        showBeautyBg = 1,
        bonusTest = 0,
        funTimeTest = 0,
        showGDPR = 0,
        journeyLevelTest1 = 0,
        journeyLevelTest2 = 0,
        storyGroupIndex = 0,
        levelGroupIndex = 0,
        interstitialAdLimitGroupIndex = 0,
        backAndNewDealAdGroupIndex = 0,
        outsideDriveTruckGroupIndex = 0,
        reBuildTruckGroupIndex = 0,
        dynamicAdCdGroupIndex = 0,
        useNewTokenCountBConfig = 0,
        resultAniGroupIndex = 0,
        gameBgmGroupIndex = 0,
        gameGuideGroupIndex = 0,
        dynamicLevelGroupIndex = 0,
        useDailyTaskGroupIndex = 0,
        activeFlyBeeGroupIndex = 0,
        blockGame = 0,
        useTruckStoryBGroupIndex = 0,
        useTruckOrderBGroupIndex = 0,
        useReplayOnTopGroupIndex = 0,
    };
}
