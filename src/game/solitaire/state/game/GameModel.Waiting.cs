namespace Zanth;

partial class GameModel
{
    /// <summary>At most one deal of each mode waits, and none of the running mode.</summary>
    Dictionary<GameMode, WaitingDeal> waiting = [];

    PushMapActivityModel Journey => GetArchitecture().GetModel<PushMapActivityModel>();
    LevelModel Levels => GetArchitecture().GetModel<LevelModel>();

    void LoadWaitingDeals() => waiting = GameStorageTool.LoadJson(DataKeyConst.GAME_WAITING_DEALS, waiting, WaitingDeal.AreValid);

    /// <summary>Lets the running deal wait, unless it is over. A picture cannot wait: its covers are put back on.</summary>
    internal void SetDealAside()
    {
        if (gameMode is not (GameMode.Normal or GameMode.PushMap) || !CanResume)
            return;
        waiting[gameMode] = new()
        {
            game = mGameCardsData,
            isDraw3 = isDraw3,
            score = gameScore,
            moves = gameMoveCount,
            seconds = gameDurationTime,
            longestCombo = LevelMaxCombo.Value,
            gems = LevelCurGem.Value,
            counts = gameSingleLevelStatisticData,
            operations = [.. mKlondikeOperationRecord],
            level = Levels.curLevelData,
            journeyLevel = Journey.pushMapUserData.completeLevel,
            continues = Journey.NowLevelFailCount.Value,
            timeContinues = Journey.UseLoseTimePropCount,
            moveContinues = Journey.UseLoseStepPropCount,
        };
        mGameCardsData = GameData.WithoutCards();
        SaveGameData();
        SaveWaitingDeals();
    }

    /// <summary>Makes the waiting deal of a mode the running one.</summary>
    /// <returns>False when none waits.</returns>
    internal bool TakeDealBack(GameMode mode)
    {
        if (!waiting.Remove(mode, out var deal))
            return false;
        SaveWaitingDeals();
        if (!deal.game.HasWholeDeck() || mode == GameMode.PushMap && deal.journeyLevel != Journey.pushMapUserData.completeLevel)
            return false;

        mGameCardsData = deal.game;
        gameMode = mode;
        isDraw3 = deal.isDraw3;
        (gameScore, gameMoveCount, gameDurationTime) = (deal.score, deal.moves, deal.seconds);
        LevelMaxCombo.Value = deal.longestCombo;
        LevelCurGem.Value = deal.gems;
        gameSingleLevelStatisticData = deal.counts;
        mKlondikeOperationRecord = deal.operations;
        Levels.SetCurLevelData(deal.level.levelConfigName ?? "", deal.level.levelConfigVersion, deal.level.levelStr ?? "");
        Journey.NowLevelFailCount.Value = deal.continues;
        (Journey.UseLoseTimePropCount, Journey.UseLoseStepPropCount) = (deal.timeContinues, deal.moveContinues);
        Journey.SavePushMapOtherUserData();
        SaveGameData();
        SaveGameMode();
        SavePlayMode();
        SaveCounters();
        SaveSingleLevelStatisticData();
        SaveKlondikeOperationRecordData();
        return true;
    }

    void SaveWaitingDeals() => GameStorageTool.SaveJsonAtEndOfFrame(DataKeyConst.GAME_WAITING_DEALS, waiting);
}
