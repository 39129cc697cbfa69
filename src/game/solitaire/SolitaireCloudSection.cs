/*
 * Carries progress between the live models and a cloud copy: Write fills the copy, Apply puts its
 * values back. A value added to one needs its counterpart in the other.
 */
namespace Pelvane;

/// <summary>Saves the journey's level, the counts of deals, the win streak and the games on offer.</summary>
sealed class SolitaireCloudSection : ICloudSaveSection, ICanGetModel
{
    LevelModel Levels => this.GetModel<LevelModel>();
    StatisticModel Statistics => this.GetModel<StatisticModel>();
    ActivityModel Activities => this.GetModel<ActivityModel>();

    public void Write(CloudCopy copy)
    {
        var data = copy.Data;
        copy.Level = PushMapDataQuery.instance.CurPushMapCompleteLevelCount();
        data.DealNum = Levels.totalLevels_Dollar.Value;
        data.NewDeal = Levels.newDealCount.Value;
        data.DealOneTimeWinLevelCount = Levels.dealOneTimeWinLevelCount.Value;
        data.MaxWinStreak = Statistics.maxWinStreak.Value;
        data.CurWinStreak = Statistics.curWinStreak.Value;
        data.WinsInRow = Activities.NowStreakTime.Value;
        // AddRange appends, so writing twice into one copy would list the games twice; a null list
        // adds nothing.
        data.SupportGames.AddRange(this.GetModel<GameModel>().SupportGame.supportgames ?? []);
    }

    public void Apply(CloudCopy copy)
    {
        var data = copy.Data;
        var journey = this.GetModel<PushMapActivityModel>();
        Activities.NowStreakTime.Value = data.WinsInRow;
        // LetGoOfWonLevel compares this with the earlier level to find a deal already won
        // elsewhere.
        journey.pushMapUserData.completeLevel = copy.Level;
        // Follows the assignment, so that the new level gets saved.
        journey.SaveUserData();
        Levels.totalLevels_Dollar.Value = data.DealNum;
        Levels.newDealCount.Value = data.NewDeal;
        Levels.dealOneTimeWinLevelCount.Value = data.DealOneTimeWinLevelCount;
        Statistics.maxWinStreak.Value = data.MaxWinStreak;
        Statistics.curWinStreak.Value = data.CurWinStreak;
        // Kept apart from SupportGame, which Write reads.
        this.GetModel<GameModel>().cloudPlayTypeData = [.. data.SupportGames];
    }
}
