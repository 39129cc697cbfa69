namespace Zanth.Block;

// This part counts the score, the combo and the collected gems.
partial class BlockModel
{
    /// <summary>The score of the last clear.</summary>
    public int curAddedScore;

    /// <summary>The gems collected in this level, by level type and gem type.</summary>
    Dictionary<BlockLevelType, Dictionary<int, int>> blockLevelChildInfo = [];

    public Property<int> TotalScore { get; }
    public Property<int> ComboCount { get; }

    /// <summary>Whether the combo ends with the current set, unless a line is cleared first.</summary>
    public Property<bool> NeedClearCombo { get; }

    /// <summary>Scores the clear whose cells have just been emptied.</summary>
    public void AddScore()
    {
        int lines = mergedColAndRowCount;
        curAddedScore = lines * Math.Max(lines - 1, 1) * BlockGameDef.mergeBaseScore * ComboCount.Value;
        if (GetIsClearAllBlock())
            curAddedScore += BlockGameDef.clearAllBlockScore;
        TotalScore.Value += curAddedScore;
    }

    public void AddComboCount() => ComboCount.Value++;

    /// <summary>Marks the lines that the player has completed, and keeps the combo going.</summary>
    public void BeginClear()
    {
        MergeBlock(BlockTag.normal);
        AddComboCount();
        NeedClearCombo.Value = false;
    }

    public void AddComboCountToList()
    {
        if (ComboCount.Value > 1)
            comboList.Add(ComboCount.Value);
    }

    public void ClearComboCount()
    {
        AddComboCountToList();
        ComboCount.Value = 0;
    }

    // ---- gems ----

    public Dictionary<int, int>? GetChildInfoByLevelType(BlockLevelType levelType) => blockLevelChildInfo.GetValueOrDefault(levelType);

    /// <param name="targets">The goal for each gem type, from the first type on.</param>
    public void InitBlockLevelChildInfo(BlockLevelType levelType, List<int> targets) =>
        blockLevelChildInfo[levelType] = BlockLevelData.GemTypesOf(targets).ToDictionary(static gem => gem, static _ => 0);

    /// <summary>Returns how many gems are still needed, for each gem type of the goal.</summary>
    public Dictionary<int, int> GetUIShowCollectProgress(List<int> targets)
    {
        var collected = GetChildInfoByLevelType(BlockLevelType.Collect) ?? [];
        return BlockLevelData
            .GemTypesOf(targets)
            .ToDictionary(static gem => gem, gem => Math.Max(0, targets[gem - 1] - collected.GetValueOrDefault(gem)));
    }
}
