namespace Zanth.Common;

public enum UpdatePriority
{
    NoUpdate,
    ForcedUpdate,
    PromptUpdate,
}

public enum ABTest
{
    Open,
    UseA,
    UseB,
}

/// <summary>The server's response to /clientconfig, which the game requests at its start.</summary>
public sealed class ClientConfig
{
    public AdsConfig? adstrategy;
    public UpdatePriority update;
    public CommonConfig? funs;

    /// <summary>Not empty when the server has a password for the debug panel.</summary>
    public string? ck;
}

/// <summary>The settings that decide how often adverts are shown.</summary>
public sealed class AdsConfig
{
    public float cooldown = 30;
    public uint freeDealsAfterLaunch = 1;
    public float bringToFrontThreshold = 10;
    public uint freeDealsForNewUser = 3;
    public uint Interstitial2RewardCount;
    public uint protectI2RWonCount = 30;
    public uint showAppOpenAd;
    public uint nativeBannerAd;
    public uint nativeBannerAdCd = 10;
    public string serverBannerAdId = "";
    public int inAdvanceRemindBounsTimeAdCount = 60;
    public int singleDayMaxInterstitialAdCount = 70;

    /// <summary>The length of the bonus time in seconds.</summary>
    public int bonusTimeDuration = 18000;

    /// <summary>The latest hour of the day at which the bonus time can begin.</summary>
    public int latestCanActivePlayGameEnterBonusTime = 20;
}

/// <summary>
/// The server's feature switches. Those named after a group hold the number of a player group, or 0 for the player's own.
/// </summary>
public sealed class CommonConfig
{
    public uint showBeautyBg;
    public ABTest bonusTest;
    public ABTest funTimeTest;
    public uint showGDPR;
    public ABTest journeyLevelTest1;
    public ABTest journeyLevelTest2;
    public uint storyGroupIndex;
    public uint levelGroupIndex;
    public uint interstitialAdLimitGroupIndex;
    public uint backAndNewDealAdGroupIndex;
    public uint outsideDriveTruckGroupIndex;
    public uint reBuildTruckGroupIndex;
    public uint dynamicAdCdGroupIndex;
    public uint useNewTokenCountBConfig;
    public uint resultAniGroupIndex;
    public uint gameBgmGroupIndex;
    public uint gameGuideGroupIndex;
    public uint dynamicLevelGroupIndex;
    public uint useDailyTaskGroupIndex;
    public uint activeFlyBeeGroupIndex;
    public uint blockGame;
    public uint useTruckStoryBGroupIndex;
    public uint useTruckOrderBGroupIndex;
    public uint useReplayOnTopGroupIndex;
}
