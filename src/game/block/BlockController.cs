namespace Zanth.Block;

/// <summary>What the rest of the game asks of the block puzzle.</summary>
public sealed class BlockController
{
    static readonly PerRun<BlockController> made = new(static () => new());
    public static BlockController instance => made.Value;

    readonly PlayerPrefsIntProperty TotalLevelIndex = new("TotalLevelIndex", 0),
        BlockNewDealCnt = new("BlockNewDealCnt", 0);

    BlockController() { }

    /// <summary>From 1.</summary>
    public int GetCurLevelIndex() => TotalLevelIndex.Value + 1;

    public int GetBlockNewDealCount() => BlockNewDealCnt.Value;
}
