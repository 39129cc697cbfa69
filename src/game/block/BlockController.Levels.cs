/*
 * Decides whether a level is resumed, replayed or dealt anew, and fills the model for it.
 * PrepareGameData makes the choice and passes every case but resuming and play-back to
 * PrepareFreshLevel. That method clears the old state, gets a level from the table or the
 * generator and hands it to SetCurrentLevelData. InitLevelConfig has to load the table first,
 * because an empty table turns every level into a random one.
 */
namespace Zanth.Block;

// This part chooses the level to play and sets the model up for it.
partial class BlockController
{
    BlockLevelConfig blockLevelConfig = new();
    EnterGameState enterGameState;

    /// <summary>
    /// Worked out at each use, so raising a progress index in the model moves it at once.
    /// </summary>
    int curIndex => blockModel.GetLevelConfigIndex();
    /// <summary>
    /// Follows the loaded level, not curIndex. After a win it therefore still belongs to the
    /// finished level.
    /// </summary>
    BlockLevelInfo levelInfo => blockModel.GetBlockLevelInfo(currentLevelData.id);
    BlockParam Param => player.Model.GetBlockParamByUserGroup(this.GetModel<UserModel>().playerGroup.Value);

    void InitLevelConfig()
    {
        blockLevelConfig = ConfigFunc.instance.LoadConfig<BlockLevelConfig>(BlockLevelConfig.Name) ?? new();
        // Brings back the random level kept by PrepareNewDealGameData. A damaged one is left out,
        // and a table level with the same id wins.
        if (player.Model.cachedRandomData is { } cached && !cached.FindFaults().Any())
            blockLevelConfig.data.TryAdd(cached.id, cached);
    }

    void PrepareGameData()
    {
        // A level is resumed only if it is unfinished, still has its layout, is sound and matches
        // curIndex. Any other stored level gives way to a fresh one.
        if (blockModel.IsPlayBack)
            PreparePlayBack();
        else if (blockModel.CheckLastLevelIsOver())
            PrepareFreshLevel();
        else if (string.IsNullOrEmpty(currentLevelData.levelConfig))
            RePrepareGameData();
        else if (!blockModel.IsStoredLevelSound())
        {
            Log.Warning($"The stored block level {curIndex} is damaged and starts again");
            PrepareFreshLevel();
        }
        else if (currentLevelData.id != curIndex)
            PrepareFreshLevel(); // A cloud save or the login has moved the player to another level.
        else
        {
            // The stored board stays as it is: the task is selected but not reset, unlike in
            // SetCurrentLevelData.
            enterGameState = EnterGameState.Recover;
            Tasks.SelectTaskByCfg(currentLevelData);
        }
    }

    /// <summary>Skips a stored level that has lost its layout.</summary>
    void RePrepareGameData()
    {
        blockModel.IsGameReplay.Value = false;
        blockModel.TotalLevelIndex.Value++;
        PrepareFreshLevel();
    }

    void PrepareFreshLevel()
    {
        // Passes over guides without pieces, which could not be played. The loop ends at the first
        // index that holds a playable guide, another kind of level or none.
        while (blockLevelConfig.data.GetValueOrDefault(curIndex) is { Type: BlockLevelType.Guide, GuidePieces: null })
        {
            Log.Error("Guide Level Block Board Not Found");
            blockModel.GuideLevelIndex.Value++;
        }
        blockModel.ClearGameData();
        blockReportModel.ClearBlockReportLevelModel();
        // Must be set before PrepareNewDealGameData, which counts a new deal but not a replay.
        enterGameState = blockModel.IsGameReplay.Value ? EnterGameState.Replay : EnterGameState.NewDeal;
        SetCurrentLevelData(PrepareNewDealGameData());

        // levelInfo is looked up through the current level, so these lines must follow
        // SetCurrentLevelData. playCount is left alone, as it rises when a level ends.
        levelInfo.levelId = curIndex;
        levelInfo.levelCfg = currentLevelData.levelConfig;
        levelInfo.passTime = 0;
        blockModel.SaveBlockLevelInfo();
        if (!IsGuide)
            CountPlayedLevel();
        // Fills in the first copy only; later ones are written by SetGameOver.
        if (Game.serverBlockData == null)
            SaveServerBlockData();
    }

    /// <summary>Returns the level of the running index. Where the table has none, a random level is made and kept.</summary>
    BlockLevelData PrepareNewDealGameData()
    {
        if (blockLevelConfig.data.TryGetValue(curIndex, out var known))
        {
            if (known.Type != BlockLevelType.Guide && enterGameState == EnterGameState.NewDeal)
                blockModel.BlockNewDealCnt.Value++;
            return known;
        }
        var (level, colours) = new RandomBlockLevel(Param, blockModel.Random).CreateRandomLevel(curIndex);
        blockModel.BlockColors = [.. colours];
        blockModel.cachedRandomData = level;
        // Stored so that InitLevelConfig finds the level again at the next start.
        blockModel.SaveCachedRandomLevelData();
        return level;
    }

    void SetCurrentLevelData(BlockLevelData level)
    {
        blockModel.SetCurBlockLevelData(level);
        blockModel.GetInitColors();
        // The task must be selected before it is reset, and both must be done before ready lines
        // are cleared, because those pass through GrowBlockTask.
        Tasks.SelectTaskByCfg(level);
        Tasks.ResetBlockTask();
        ClearCanMergedBlock();
    }

    /// <summary>Clears the lines that a layout starts with.</summary>
    void ClearCanMergedBlock()
    {
        if (!blockModel.CheckCanMergeBlock(BlockTag.normal))
            return;
        blockModel.MergeBlock(BlockTag.normal);
        blockModel.ClearMergeBlockData();
        Tasks.GrowBlockTask();
        blockModel.AddComboCount();
        blockModel.NeedClearCombo.Value = true;
    }

    void CountPlayedLevel()
    {
        blockModel.TotalPlayedCount.Value++;
        this.GetModel<LevelModel>().CountDeal();
    }

    /// <summary>Stores the progress that the next login tells the server.</summary>
    void SaveServerBlockData()
    {
        Game.serverBlockData = new() { level = blockModel.TotalLevelIndex.Value, guidelevel = blockModel.GuideLevelIndex.Value };
        Game.SaveServerBlockData();
    }
}
