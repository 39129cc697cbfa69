/*
 * Computes each figure from the models at the moment it is read and stores nothing. DynamicProp
 * and ThinkingAnalyticsSdk can therefore each hold an instance and still report the same numbers.
 */
namespace Sdk.ThinkingAnalytics;

/// <summary>Reads the figures that both the super properties and the user properties report.</summary>
sealed class PlayerFigures : ICanGetModel
{
    StatisticModel Statistics => this.GetModel<StatisticModel>();

    /// <summary>
    /// Counts from one: a level progress of 0 is reported as 1.
    /// </summary>
    public int Progress => this.GetModel<GameModel>().GetLevelProgress() + 1;

    /// <summary>The deals and block puzzles that have been played.</summary>
    public int Levels => this.GetModel<LevelModel>().totalLevels_Dollar.Value;
    /// <summary>
    /// The total includes the block puzzles, so 12 levels with 5 block puzzles leave 7 card levels.
    /// </summary>
    public int CardLevels => Levels - BlockLevels;
    public int BlockLevels => BlockModel.OfPlayer.TotalPlayedCount.Value;
    public int FirstTryWins => this.GetModel<LevelModel>().dealOneTimeWinLevelCount.Value;
    public int LongestStreak => Statistics.maxWinStreak.Value;
    public int RefitSteps => TruckDataQuery.InstanceZanth.GetAllTruckCompleteStepCount();

    /// <summary>
    /// Parsed from stored text at each read; unreadable text gives 0.
    /// </summary>
    public double AdRevenue => Statistics.totalAdRevenue.Dollars;
    public int InterstitialsPlayed => this.GetModel<HallStorageModel>().interstitialAdPlayed.Value;
    public int RewardedAdsPlayed => this.GetModel<HallStorageModel>().rewardAdPlayed.Value;
    public int InterstitialsShown => Statistics.totalShowInterstitialAdCount.Value;
    public int RewardedAdsShown => Statistics.totalShowRewardAdCount.Value;
}
