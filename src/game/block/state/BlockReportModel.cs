using Pelvane.Protocol.Block;

namespace Zanth.Block;

public enum BlockOperationType
{
    /// <summary>A piece was placed.</summary>
    normal,

    /// <summary>No piece fitted, and the player gave up.</summary>
    noUseMagic,
    useMagic,
}

/// <param name="index">The piece's slot in its set.</param>
/// <param name="duration">The seconds since the previous operation.</param>
public sealed record PlayerBlockOperationData(
    BlockOperationType operationType,
    BlockBoardType blockBoardType,
    Vector2Int targetPos,
    int index,
    int duration
);

/// <summary>One offered set.</summary>
/// <param name="strategy">The index of the strategy that chose it, which is also 0 for a set of given types.</param>
public sealed record PlayerBlockRefreshData(List<BlockBoardInfo> blockBoards, bool canMerge, int strategy);

/// <summary>The form in which a record travels to the server.</summary>
/// <param name="operationData">A <see cref="BlockOperationData"/> in Base64.</param>
public sealed record BlockReportData(string operationData);

/// <summary>Logs the operations and the offered sets of the running level, from which the level can be played back.</summary>
public sealed class BlockReportModel(BlockStorage storage)
{
    /// <summary>A record has ten bits for the seconds before an operation.</summary>
    const int MaxDuration = 1023;
    const int DataVersion = 1;
    const string OperationsKey = "operationQueue",
        SetsKey = "playerBlockRefreshQueue";

    public List<PlayerBlockOperationData> operationList = [];
    public List<PlayerBlockRefreshData> playerBlockRefreshList = [];

    /// <summary>Two counts that are stored and emptied with the logs. The lengths of the logs say the same, so nothing counts them up.</summary>
    public Property<int> OperationStepCnt { get; } = storage.Int("OperationStepCnt");
    public Property<int> RefreshCnt { get; } = storage.Int("RefreshCnt");

    /// <summary>The seconds since the last operation.</summary>
    public Property<int> OperationDuration { get; } = storage.Int("OperationDuration");

    public void InitBlockReportModel()
    {
        operationList = storage.Load<List<PlayerBlockOperationData>>(OperationsKey) ?? [];
        playerBlockRefreshList = storage.Load<List<PlayerBlockRefreshData>>(SetsKey) ?? [];
        operationList.RemoveAll(static operation => operation == null);
        playerBlockRefreshList.RemoveAll(static set => set?.blockBoards?.All(static piece => piece?.blockInfos != null) != true);
    }

    public void AddSecond() => OperationDuration.Value = Math.Min(OperationDuration.Value + 1, MaxDuration);

    public void AddOperationData(BlockOperationType type, BlockBoardInfo? piece = null, Vector2Int position = default)
    {
        operationList.Add(new(type, (BlockBoardType)(piece?.boardType ?? 0), position, piece?.index ?? 0, OperationDuration.Value));
        OperationDuration.Value = 0;
        SaveOperatinData();
    }

    public void AddPlayerBlockRefreshData(List<BlockBoardInfo> pieces, bool canMerge, int strategy)
    {
        playerBlockRefreshList.Add(new(pieces.ConvertAll(static piece => piece.Clone()), canMerge, strategy));
        SavePlayerBlockRefreshData();
    }

    public void ClearBlockReportLevelModel()
    {
        Log.Info("ClearBlockReportLevelModel");
        OperationStepCnt.Value = RefreshCnt.Value = OperationDuration.Value = 0;
        operationList.Clear();
        playerBlockRefreshList.Clear();
        SaveOperatinData();
        SavePlayerBlockRefreshData();
    }

    void SaveOperatinData() => storage.Save(OperationsKey, operationList);

    void SavePlayerBlockRefreshData() => storage.Save(SetsKey, playerBlockRefreshList);

    // ---- the packed record ----

    public BlockOperationData ToRecord(BlockLevelData level) =>
        new()
        {
            LevelCfg = level.levelConfig,
            LevelInfo = BlockUtils.WriteBlockLevelInfo(level.levelType, level.strategy),
            Target = level.Type == BlockLevelType.Collect ? BlockUtils.WriteBlockCollectTarget(level.targetCollect) : level.targetScore,
            Dataversion = DataVersion,
            OperationData = { operationList.Select(BlockUtils.WriteBlockOperationInfo) },
            RefreshBoardData =
            {
                from set in playerBlockRefreshList
                from piece in set.blockBoards
                select new PlayerBlockBoardRefreshData_Ptf
                {
                    Index = BlockUtils.WriteBlockBoardRefreshIndex(piece.index, set.canMerge, set.strategy),
                    Blocks = { piece.blockInfos.Select(static cell => BlockUtils.WriteBlockBoardRefreshInfo(cell.Value, cell.Key)) },
                },
            },
        };

    /// <summary>Replaces the logs with those of a record, and returns the level that it was played on.</summary>
    /// <exception cref="InvalidDataException">The record holds a level or a piece that this game cannot show.</exception>
    public BlockLevelData ReadRecord(BlockOperationData record, Dictionary<BlockBoardType, BlockBoardInfo> templates)
    {
        var level = new BlockLevelData
        {
            levelConfig = record.LevelCfg,
            levelType = BlockUtils.GetBlockLevelType(record.LevelInfo),
            strategy = BlockUtils.GetBlockLevelStrategy(record.LevelInfo, BlockGameDef.StrategyCount),
        };
        if (level.Type == BlockLevelType.Collect)
            level.targetCollect = BlockUtils.GetBlockCollectTarget(record.Target)[..BlockGameDef.GemTypeCount];
        else
            level.targetScore = record.Target;
        if (level.FindFaults().FirstOrDefault() is { } fault)
            throw new InvalidDataException(fault.ToString());
        operationList = [.. record.OperationData.Select(BlockUtils.GetPlayerBlockOperationData)];
        playerBlockRefreshList = BlockUtils.GetRefreshInfoBlockData(record.RefreshBoardData, templates);
        return level;
    }
}
