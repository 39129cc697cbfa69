using Newtonsoft.Json;

namespace Zanth.Block;

/// <summary>One level: its starting layout, its goal, and how helpful its pieces are.</summary>
public sealed class BlockLevelData
{
    /// <summary>These limits are what the bit fields of a level's record can hold.</summary>
    internal const int MaxWeight = 127,
        MaxGems = 31,
        MaxPiecesPerSet = 8;

    public int id;

    /// <summary>
    /// The layout, a JSON array with the code of cell (x, y) at x + 8 * y. A code is 0 for an empty cell, negative for a blocked one, and
    /// otherwise comes from <see cref="BlockUtils.CreateBlockCfg"/>. Reports identify the level by this text.
    /// </summary>
    public string levelConfig = "";

    /// <summary>The weights of the normal, middle and hard strategy.</summary>
    public List<int>? strategy;
    public int targetScore = 1000;

    /// <summary>The gems to collect, for each gem type from the first on.</summary>
    public List<int> targetCollect = [];

    /// <summary>A <see cref="BlockLevelType"/>.</summary>
    public int levelType;

    /// <summary>The number of pieces in a set, or 0 for the usual number.</summary>
    public int blockBoardCnt;

    internal BlockLevelType Type => (BlockLevelType)levelType;

    internal BlockBoardType[]? GuidePieces => Type == BlockLevelType.Guide ? BlockGameDef.guideLevelBlockBoard.GetValueOrDefault(id) : null;

    internal int PiecesPerSet => GuidePieces?.Length ?? (blockBoardCnt > 0 ? blockBoardCnt : BlockGameDef.blockBoardCnt);

    /// <summary>Lists the gem types that a goal asks for.</summary>
    internal static IEnumerable<int> GemTypesOf(List<int> goal) => Enumerable.Range(1, goal.Count).Where(gem => goal[gem - 1] > 0);

    internal static bool AreWeights(IReadOnlyList<int> weights) =>
        weights.Count == BlockGameDef.StrategyCount && weights.All(static weight => weight is >= 0 and <= MaxWeight);

    /// <summary>Returns the 64 cell codes, or null when the text is something else.</summary>
    public int[]? ReadLayout()
    {
        try
        {
            return JsonUtils_Zanth.FormJson_Zanth<int[]?>(levelConfig ?? "") is { Length: BlockGameDef.CellCount } codes ? codes : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public IEnumerable<ConfigFault> FindFaults()
    {
        if (ReadLayout() is not { } layout)
            yield return new(nameof(levelConfig), "the layout must be a JSON array of 64 integers");
        else if (Array.FindIndex(layout, static code => !IsCellCode(code)) is >= 0 and var wrong)
            yield return new(nameof(levelConfig), $"entry {wrong} is {layout[wrong]}, which is neither a colour nor a gem");
        if (!Enum.IsDefined(Type))
            yield return new(nameof(levelType), "the type must be 0, 1 or 2");
        if (strategy is { Count: > 0 } && !AreWeights(strategy))
            yield return new(nameof(strategy), $"there must be three weights from 0 to {MaxWeight}");
        if (blockBoardCnt > MaxPiecesPerSet)
            yield return new(nameof(blockBoardCnt), $"a set has at most {MaxPiecesPerSet} pieces");
        if (Type != BlockLevelType.Collect && targetScore <= 0)
            yield return new(nameof(targetScore), "the target must be above 0");
        if (Type == BlockLevelType.Collect && !IsGemGoal(targetCollect))
            yield return new(nameof(targetCollect), $"there must be up to five counts from 0 to {MaxGems}, and one above 0");
    }

    static bool IsGemGoal(List<int>? goal) =>
        goal is { Count: <= BlockGameDef.GemTypeCount } && goal.All(static count => count is >= 0 and <= MaxGems) && goal.Sum() > 0;

    static bool IsCellCode(int code)
    {
        if (code <= 0)
            return true;
        int gem = BlockUtils.GetBlockTypeChildInfo(code);
        var colour = (BlockColor)BlockUtils.GetBlockColor(code);
        return Enum.IsDefined(colour)
            && gem <= BlockGameDef.GemTypeCount
            && code == BlockUtils.CreateBlockCfg(gem > 0 ? BlockType.collect : BlockType.normal, (BlockCollectType)gem, colour);
    }
}
