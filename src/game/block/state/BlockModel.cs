namespace Zanth.Block;

/// <summary>
/// The whole state of the block puzzle. Counters are stored at each change and the records by <see cref="SaveData"/>; the preferences
/// write both in one transaction at the end of the frame.
/// </summary>
public sealed partial class BlockModel
{
    const string BoardKey = "_blockInfos",
        PiecesKey = "_blockBoards",
        LevelInfosKey = "_blockLevelInfos",
        CombosKey = "_comboList",
        StrategyCountsKey = "_strategyCountList",
        RevivesKey = "_reviveOperationList",
        ColoursKey = "_blockColors",
        GemsKey = "blockLevelChildInfo",
        RandomLevelKey = "_blockLevelData",
        LevelKey = "CurBlockLevelData",
        StrategyRatesKey = "curLevelStrategyRates";

    static readonly PerRun<BlockModel> ofPlayer = new(static () => new(BlockStorage.Preferences, new(RandomUtility.GetRandom())));

    /// <summary>The player's own puzzle, also while a record is played back.</summary>
    public static BlockModel OfPlayer => ofPlayer.Value;

    readonly BlockStorage storage;
    readonly Property<int> gameState;

    /// <summary>The offered pieces that have not been placed yet.</summary>
    public List<BlockBoardInfo> blockBoards = [];

    /// <summary>The combos above 1 of this level, and the step counts at which the player used the wand.</summary>
    public List<int> comboList = [],
        reviveOperationList = [];

    /// <summary>How many sets each strategy has made in this level.</summary>
    public List<int> strategyCountList = [];

    /// <summary>The statistics of each level, by level index.</summary>
    public Dictionary<int, BlockLevelInfo> blockLevelInfos = [];

    /// <summary>The last random level, which is kept so that it can be tried again after a restart.</summary>
    public BlockLevelData? cachedRandomData;
    public EnterBlockLevelType enterLevelType;

    /// <param name="random">The puzzle has its own generator, so that it neither disturbs nor follows other features' draws.</param>
    public BlockModel(BlockStorage storage, Random random)
    {
        this.storage = storage;
        Random = random;
        gameState = storage.Int("GameState", (int)GameState.GameOver, max: (int)GameState.GameLose);
        TotalScore = storage.Int("TotalScore");
        TotalLevelIndex = storage.Int("TotalLevelIndex");
        GuideLevelIndex = storage.Int("GuideLevelIndex");
        TotalPlayedCount = storage.Int("TotalPlayedCount");
        ComboCount = storage.Int("ComboCount", max: ushort.MaxValue);
        BlockNewDealCnt = storage.Int("BlockNewDealCnt");
        NeedClearCombo = storage.Bool("NeedClearCombo", initial: true);
        IsGameReplay = storage.Bool("IsGameReplay", initial: false);
        PassTime = storage.Int("PassTime");
        OperationSteps = storage.Int("OperationSteps");
        TotalBlockGroupCnt = storage.Int("TotalBlockGroupCnt");
        CanNotMergeBlockGroupCnt = storage.Int("CanNotMergeBlockGroupCnt");
        InitBlockInfo();
    }

    public Random Random { get; }

    public GameState GameState
    {
        get => (GameState)gameState.Value;
        set => gameState.Value = (int)value;
    }

    /// <summary>The number of won levels, without the guide levels.</summary>
    public Property<int> TotalLevelIndex { get; }
    public Property<int> GuideLevelIndex { get; }

    /// <summary>How often a level other than a guide has been started from its beginning.</summary>
    public Property<int> TotalPlayedCount { get; }
    public Property<int> BlockNewDealCnt { get; }

    /// <summary>Whether the next level start is another try after a loss.</summary>
    public Property<bool> IsGameReplay { get; }

    /// <summary>The seconds played in this level.</summary>
    public Property<int> PassTime { get; }
    public Property<int> OperationSteps { get; }

    /// <summary>What the player has done in this level. The wand is one move to him, and two steps to the reports.</summary>
    public int Moves => OperationSteps.Value - reviveOperationList.Count;

    /// <summary>The sets offered in this level, and how many of them could not complete a line.</summary>
    public Property<int> TotalBlockGroupCnt { get; }
    public Property<int> CanNotMergeBlockGroupCnt { get; }

    /// <summary>Whether this model shows a recorded level instead of the player's own.</summary>
    public bool IsPlayBack { get; init; }
    public BlockLevelData CurBlockLevelData { get; private set; } = new();
    public BlockLevelType CurLevelType => CurBlockLevelData.Type;

    /// <summary>Returns the index of the running level in the level table.</summary>
    public int GetLevelConfigIndex() => TotalLevelIndex.Value + GuideLevelIndex.Value;

    public bool CheckLastLevelIsOver() => GameState == GameState.GameOver || GameState == GameState.GamePaused && !GetHasVisiblePlace();

    public BlockLevelInfo GetBlockLevelInfo(int levelIndex) =>
        blockLevelInfos.GetValueOrDefault(levelIndex) ?? (blockLevelInfos[levelIndex] = new());

    public void AddReviveOperationNode() => reviveOperationList.Add(OperationSteps.Value);

    /// <summary>Resets everything that belongs to one play of a level.</summary>
    public void ClearGameData()
    {
        blockInfos.Clear();
        strategyCountList.Clear();
        InitBlockInfo();
        blockBoards.Clear();
        comboList.Clear();
        reviveOperationList.Clear();
        BlockColors.Clear();
        blockLevelChildInfo.Clear();
        blockCollectTypes.Clear();
        curLevelStrategyRates.Clear();
        mergedColAndRowCount = 0;
        TargetPos = BlockGameDef.NoCell;
        ComboCount.Value = 0;
        PassTime.Value = 0;
        OperationSteps.Value = 0;
        TotalBlockGroupCnt.Value = 0;
        CanNotMergeBlockGroupCnt.Value = 0;
        TotalScore.Value = 0;
    }

    // ---- storage ----

    public void LoadData()
    {
        blockInfos = storage.Load<Dictionary<Vector2Int, BlockInfo>>(BoardKey) ?? [];
        blockBoards = storage.Load<List<BlockBoardInfo>>(PiecesKey) ?? [];
        blockLevelInfos = storage.Load<Dictionary<int, BlockLevelInfo>>(LevelInfosKey) ?? [];
        comboList = storage.Load<List<int>>(CombosKey) ?? [];
        strategyCountList = storage.Load<List<int>>(StrategyCountsKey) ?? [];
        reviveOperationList = storage.Load<List<int>>(RevivesKey) ?? [];
        BlockColors = storage.Load<List<BlockColor>>(ColoursKey) ?? [];
        blockLevelChildInfo = storage.Load<Dictionary<BlockLevelType, Dictionary<int, int>>>(GemsKey) ?? [];
        cachedRandomData = storage.Load<BlockLevelData>(RandomLevelKey);
        CurBlockLevelData = storage.Load<BlockLevelData>(LevelKey) ?? new();
        curLevelStrategyRates = storage.Load<List<int>>(StrategyRatesKey) ?? [];
        InitBlockInfo();
    }

    /// <summary>Stores the running level.</summary>
    public void SaveData()
    {
        SaveBlockInfo();
        SaveBlockBoards();
        SaveComboList();
        SaveStrategyCount();
        SaveReviveOperationList();
        SaveBlockColors();
        SaveChildInfo();
        SaveCurBlockLevelData();
    }

    public void SaveBlockInfo() => storage.Save(BoardKey, blockInfos);

    public void SaveBlockBoards() => storage.Save(PiecesKey, blockBoards);

    public void SaveComboList() => storage.Save(CombosKey, comboList);

    public void SaveStrategyCount() => storage.Save(StrategyCountsKey, strategyCountList);

    public void SaveReviveOperationList() => storage.Save(RevivesKey, reviveOperationList);

    public void SaveBlockColors() => storage.Save(ColoursKey, BlockColors);

    public void SaveChildInfo() => storage.Save(GemsKey, blockLevelChildInfo);

    public void SaveCurBlockLevelData()
    {
        storage.Save(LevelKey, CurBlockLevelData);
        storage.Save(StrategyRatesKey, curLevelStrategyRates);
    }

    /// <summary>Stores the statistics. They grow with every level, so they are not written at each placement.</summary>
    public void SaveBlockLevelInfo() => storage.Save(LevelInfosKey, blockLevelInfos);

    public void SaveCachedRandomLevelData() => storage.Save(RandomLevelKey, cachedRandomData);

    /// <summary>Whether the loaded records form a level that can be drawn and played on.</summary>
    public bool IsStoredLevelSound() =>
        !CurBlockLevelData.FindFaults().Any()
        && blockInfos.Count == BlockGameDef.CellCount
        && blockInfos.Values.All(static cell => !cell.isPlaced || cell.CanBeDrawn)
        && blockBoards.All(IsSoundPiece)
        && BlockColors.All(Enum.IsDefined)
        && curLevelStrategyRates.Count is 0 or BlockGameDef.StrategyCount
        && curLevelStrategyRates.All(static rate => rate is >= 0 and <= ushort.MaxValue)
        && (CurLevelType != BlockLevelType.Collect || GetChildInfoByLevelType(BlockLevelType.Collect) is { Count: > 0 });

    bool IsSoundPiece(BlockBoardInfo? piece) =>
        piece is { blockInfos: not null, arrangePos: not null }
        && piece.index >= 0
        && piece.index < Math.Max(CurBlockLevelData.PiecesPerSet, BlockGameDef.blockBoardCnt) // The wand gives three pieces to any level.
        && Enum.IsDefined((BlockColor)piece.blockColor)
        && BlockBoardInfoDic.TryGetValue((BlockBoardType)piece.boardType, out var template)
        && template.blockInfos.Keys.ToHashSet().SetEquals(piece.blockInfos.Keys)
        && piece.blockInfos.Values.All(static cell => cell is { CanBeDrawn: true });
}
