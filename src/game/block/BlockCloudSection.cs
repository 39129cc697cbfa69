namespace Pelvane;

/// <summary>Saves how far the player has come in the block puzzle. A running level stays on its device.</summary>
sealed class BlockCloudSection : ICloudSaveSection
{
    static BlockController Puzzle => BlockController.instance;

    public void Write(CloudCopy copy) =>
        copy.Data.BlockLevelSyncData = new()
        {
            BlockLevel = Puzzle.GetCurLevelIndex() - 1,
            BlockGuideLevel = Puzzle.GetGuideLevelIndex(),
            BlockTotalPlayedCount = Puzzle.GetBlockTotalPlayedCount(),
        };

    public void Apply(CloudCopy copy)
    {
        if (copy.Data.BlockLevelSyncData is not { } progress)
            return;
        Puzzle.SetTotalLevelInex(progress.BlockLevel);
        // Who has learned it here need not learn it again because another computer never showed it.
        Puzzle.SetGuideLevelIndex(Math.Max(Puzzle.GetGuideLevelIndex(), progress.BlockGuideLevel));
        Puzzle.SetBlockTotalPlayedCount(progress.BlockTotalPlayedCount);
    }
}
