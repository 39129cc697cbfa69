/*
 * Turns the config "Global" into named numbers, such as daily limits, unlock levels and wrench
 * rewards. GlobalConfig holds the rows by key and checks their range, and GlobalFunc loads it on
 * creation and again in RefreshConfigData. Every getter goes through GetGlobalParam, which reads
 * the loaded copy at the time of the call and falls back to the default that the getter passes. A
 * refresh therefore reaches later calls, but not a number that a caller has kept.
 */
namespace Zanth;

/// <summary>The config "Global": named numbers that tune the game.</summary>
[ConfigRecord("Global")]
public sealed class GlobalConfig : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<string, GlobalConfigData> data = [];

    /// <summary>Most values are amounts of props. One below zero would turn a price into a gift, and a huge one overflows.</summary>
    public IEnumerable<ConfigFault> FindFaults() =>
        data.Require(
            nameof(GlobalConfigData.value),
            "it must be from 0 to 1,000,000",
            static (_, row) => row.value is >= 0 and <= ConfigRules.MostOfAProp
        );
}

public sealed class GlobalConfigData
{
    /// <summary>
    /// A row that leaves this out counts as 0, which GetGlobalParam returns instead of the getter's
    /// default.
    /// </summary>
    public int value;
}

/// <summary>Reads the numbers of the config "Global". Each has a default for when the config lacks it.</summary>
public sealed class GlobalFunc : OncePerRun<GlobalFunc>
{
    /// <summary>
    /// RecordOf finds GlobalConfig by the attribute's name, so this one, which picks the config to
    /// load, must stay equal to it.
    /// </summary>
    public const string GLOBAL = "Global";

    GlobalConfig? mGlobalConfig;

    GlobalFunc() => RefreshConfigData();

    /// <summary>
    /// Replaces the whole copy. If the load gives null, the getters return their defaults, not the
    /// numbers loaded before.
    /// </summary>
    public void RefreshConfigData() => mGlobalConfig = ConfigFunc.instance.LoadConfig<GlobalConfig>(GLOBAL);

    /// <summary>
    /// The default covers a missing config, a missing key and a null row, but not a stored 0. With
    /// "winWrench" at 0, GetWinWrench returns 0; without that row it returns 10.
    /// </summary>
    public int GetGlobalParam(string key, int defaultValue) => mGlobalConfig?.data?.GetValueOrDefault(key)?.value ?? defaultValue;

    public int GetRvDailyTimes() => GetGlobalParam("rv_dailyTimes", 0);

    public int GetHomeLevelTimes() => GetGlobalParam("home_levelTimes", 0);

    public int GetBeginnerWrenches() => GetGlobalParam("beginner_wrenches", 0);

    public int GetWinWrench() => GetGlobalParam("winWrench", 10);

    public int GetWinRvWrench() => GetGlobalParam("winRvWrench", 20);

    public int GetHomeRvWrench() => GetGlobalParam("homeRvWrench", 10);

    [Unused]
    public int GetFreeDealsForNewUser() => GetGlobalParam("FreeDealsForNewUser", 3);

    [Unused]
    public int GetFreeDealsAfterLaunch() => GetGlobalParam("FreeDealsAfterLaunch", 1);

    /// <summary>
    /// This comes from "Global"; AdsConfig.cooldown, also 30 by default, is a separate setting that
    /// does not change it.
    /// </summary>
    public int GetInterstitialCd() => GetGlobalParam("InterstitialCd", 30);

    [Unused]
    public int GetPushMapInterstitialLimit() => GetGlobalParam("PushMapInterstitialLimit", 3);

    [Unused]
    public int GetInterstitial2RewardCount() => GetGlobalParam("Interstitial2RewardCount", 0);

    [Unused]
    public int GetProtectI2RWonCount() => GetGlobalParam("ProtectI2RWonCount", 30);

    public int GetGarageUnlockLevel() => GetGlobalParam("GarageUnlockLevel", 21);

    public int GetRewardVideoSapphireNumMax() => GetGlobalParam("RewardVideoSapphireNumMax", 30);

    public int GetDiceUnlockWrenches() => GetGlobalParam("DiceUnlockWrenches", 500);

    public int GetNoAdsInterstitialAdCounts() => GetGlobalParam("noads_interstitialAdCounts", 2);

    /// <summary>
    /// On by default: without the row the number is 1, which is above 0. A row of 0, the lowest
    /// value that FindFaults accepts, turns it off.
    /// </summary>
    [Unused]
    public bool GetSurvey1Trigger() => GetGlobalParam("survey1_trigger", 1) > 0;

    public int GetNoAdsOpen() => GetGlobalParam("noads_open", 3);

    public int GetTicketOpen() => GetGlobalParam("ticket_open", 3);

    public int GetTicketNoAdsTime() => GetGlobalParam("ticket_NoAdsTime", 72);

    public int GetWrenchConsumeCountUseMagicWand() => GetGlobalParam("wrenches_exchangeMagicWand", 10);

    public int GetWinStreakUnlockLevel() => GetGlobalParam("WinStreakUnlockLevel", 30);

    public int GetRefitInterstitialWrenchLimit() => GetGlobalParam("RefitInterstitialWrenchLimit", 1000);

    public int GetRefitInterstitialInterval() => GetGlobalParam("RefitInterstitialInterval", 2);

    public int GetDailyTaskActUnlockLevel() => GetGlobalParam("DailyTaskActUnlockLevel", 10);

    public int GetMaxGemCount() => GetGlobalParam("MaxGemCount", 1000);

    public int GetLocalMaxSaveTruckResourceCount() => GetGlobalParam("LocalMaxSaveTruckResourceCount", 7);

    /// <summary>
    /// Each level has its own key: level 12 reads "wrench_cost_level_12". A level without a row
    /// costs 5, whatever its neighbours cost.
    /// </summary>
    public int GetWrenchCostByLevel(int level) => GetGlobalParam("wrench_cost_level_" + level, 5);

    [Unused]
    public int GetRvLevel() => GetGlobalParam("rv_level", 0);

    [Unused]
    public int GetAutoDownloadOpenLevel() => GetGlobalParam("autoDownloadOpenLevel", 0);

    [Unused]
    public int GetLevelRvDailyTimes() => GetGlobalParam("levelRv_dailyTimes", 0);

    [Unused]
    public int GetDailyRvCD() => GetGlobalParam("dailyRv_cd", 0);

    [Unused]
    public int GetRewardVideoSapphireNumMin() => GetGlobalParam("RewardVideoSapphireNumMin", 20);

    [Unused]
    public int GetBlueGemRewardVideoTimes() => GetGlobalParam("BlueGemRewardVideoTimes", 3);

    [Unused]
    public int GetNoAdsOpenLevel() => GetGlobalParam("noads_openLevel", 10);

    [Unused]
    public int GetDynamicMasterLimit() => GetGlobalParam("dynamicMasterLimit", 20);

    [Unused]
    public int GetDynamicNormalLimit() => GetGlobalParam("dynamicNormalLimit", 30);

    /// <summary>This is not what a race costs: <c>RaceTries.PriceOf</c> tells that.</summary>
    [Unused]
    public int GetRaceCost() => GetGlobalParam("RaceCost", 10);

    [Unused]
    public int GetRaceFixCost() => GetGlobalParam("RaceFixCost", 100);
}
