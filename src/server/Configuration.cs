/*
 * Answers two GET routes, one telling a game which configs exist and the other how to behave.
 * Offer registers both with the Api. The first goes through Configs, which reads the index and the
 * config files again for each call, while the second sends the two static objects below, the same
 * for every player.
 */
namespace Pelvane.Server;

/// <summary>Tells games which configs are newer than theirs, and how they are to behave here.</summary>
internal sealed class Configuration(Configs configs, string debugPassword)
{
    public void Offer(Api api)
    {
        // The call's host goes into the index as the place to fetch configs from. Without a
        // configVersion file, Index throws a Refusal with NotOffered.
        api.Get("/appcfg", call => new(configs.Index(call.Host)), open: true);
        // C# names these two properties after the fields adstrategy and funs, so renaming a field
        // also renames the property in the reply.
        api.Get(
            "/clientconfig",
            _ =>
                new(
                    new
                    {
                        adstrategy,
                        update = 0,
                        funs,
                        ck = debugPassword,
                    }
                ),
            open: true
        );
    }

    /// <summary>
    /// Built once and shared by all calls, which works because anonymous types are read-only.
    /// </summary>
    static readonly object adstrategy = new
    {
        cooldown = 30f,
        freeDealsAfterLaunch = 1,
        bringToFrontThreshold = 10f,
        freeDealsForNewUser = 3,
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

    /// <summary>A group of 0 stands for the player's own.</summary>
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
