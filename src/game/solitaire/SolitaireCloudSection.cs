namespace Pelvane;

/// <summary>Saves the journey's level, the counts of deals, the win streak and the games on offer.</summary>
sealed class SolitaireCloudSection : ICloudSaveSection, ICanGetModel
{
    /// <summary>It compares the levels won before other sections count those that are missing.</summary>
    public int Order => -1;

    LevelModel Levels => this.GetModel<LevelModel>();
    StatisticModel Statistics => this.GetModel<StatisticModel>();
    ActivityModel Activities => this.GetModel<ActivityModel>();

    /// <summary>Whether the player sits at the cards. The hidden pictures may cover them.</summary>
    bool IsAtTable => PlayerPlace.Now == ProcedureState.GameEnter && this.GetModel<GameModel>().GetIsSolitaireGame();

    public void Write(CloudCopy copy)
    {
        var data = copy.Data;
        copy.Level = PushMapDataQuery.instance.CurPushMapCompleteLevelCount();
        data.DealNum = Levels.totalLevels_Dollar.Value;
        data.NewDeal = Levels.newDealCount.Value;
        data.LearnsCards = CardTutorial.IsRunning || CardTutorial.IsDue;
        data.DealOneTimeWinLevelCount = Levels.dealOneTimeWinLevelCount.Value;
        data.MaxWinStreak = Statistics.maxWinStreak.Value;
        data.CurWinStreak = Statistics.curWinStreak.Value;
        data.WinsInRow = Activities.NowStreakTime.Value;
        data.SupportGames.AddRange(this.GetModel<GameModel>().SupportGame.supportgames ?? []);
    }

    public void Apply(CloudCopy copy)
    {
        var data = copy.Data;
        var journey = this.GetModel<PushMapActivityModel>();
        var game = this.GetModel<GameModel>();
        // A deal that waits in the hall may belong to a level that is won elsewhere. It waits on for this level, which may still be the player's
        // next one when his latest wins have been carried over. A deal that is being played goes on.
        if (game.gameMode == GameMode.PushMap && copy.Level != journey.pushMapUserData.completeLevel)
        {
            if (!IsAtTable)
                game.SetDealAside();
            else
                GameDataDealController.instance.ClearWonLevel();
        }
        // Older games do not save the wins in a row. A win that the copy lacks is carried over, and so is the row to which it belongs.
        if (data.HasWinsInRow && copy.Level >= journey.pushMapUserData.completeLevel)
            Activities.NowStreakTime.Value = data.WinsInRow;
        journey.pushMapUserData.completeLevel = copy.Level;
        journey.SaveUserData();
        Levels.totalLevels_Dollar.Value = data.DealNum;
        Levels.newDealCount.Value = data.NewDeal;
        CardTutorial.GoOn(data.LearnsCards);
        Levels.dealOneTimeWinLevelCount.Value = data.DealOneTimeWinLevelCount;
        Statistics.maxWinStreak.Value = data.MaxWinStreak;
        Statistics.curWinStreak.Value = data.CurWinStreak;
        game.cloudPlayTypeData = [.. data.SupportGames];
    }

    /// <summary>The levels that were won on the other computer are counted here, and so is the row to which they belong.</summary>
    public Func<bool>? FindMissing(CloudCopy other)
    {
        int wins = other.Data.WinsInRow;
        return other.Level > PushMapDataQuery.instance.CurPushMapCompleteLevelCount() && wins > Activities.NowStreakTime.Value
            ? TakeOver
            : null;

        bool TakeOver()
        {
            Activities.NowStreakTime.Value = wins;
            return true;
        }
    }
}
