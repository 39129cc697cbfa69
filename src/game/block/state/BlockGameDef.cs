using static Zanth.Block.BlockColor;

namespace Zanth.Block;

/// <summary>The constants of the block puzzle.</summary>
public static class BlockGameDef
{
    /// <summary>The distance between the centres of neighbouring cells, in screen points.</summary>
    public const float blockWidth = 119.5f;

    public const int widthBlockCount = 8,
        heightBlockCount = 8,
        CellCount = widthBlockCount * heightBlockCount;

    /// <summary>The number of pieces in a set, unless the level names another.</summary>
    public const int blockBoardCnt = 3;

    public const int mergeBaseScore = 10,
        clearAllBlockScore = 300;

    public const int GemTypeCount = 5,
        StrategyCount = 3,
        ComboSoundCount = 10;

    /// <summary>The position that stands for no cell.</summary>
    public static readonly Vector2Int NoCell = new(int.MinValue, int.MinValue);

    /// <summary>The colours of effects.</summary>
    public static readonly IReadOnlyDictionary<BlockColor, Color> blockColors = new Dictionary<BlockColor, Color>
    {
        [red] = Color.Of(0xD03F44),
        [orange] = Color.Of(0xFA7F27),
        [yellow] = Color.Of(0xF6C13C),
        [green] = Color.Of(0x2CB844),
        [azure] = Color.Of(0x39C6E9),
        [blue] = Color.Of(0x485FF5),
        [purple] = Color.Of(0x9358DA),
    };

    /// <summary>A random score level takes its colours from one of these groups.</summary>
    public static readonly BlockColor[][] blockColorGroups =
    [
        [green],
        [azure],
        [yellow],
        [orange],
        [yellow, purple],
        [orange, purple],
        [orange, green],
        [orange, azure],
        [orange, yellow],
        [yellow, green],
        [azure, green],
        [azure, yellow, orange],
        [azure, yellow, green],
        [green, yellow, orange],
        [azure, green, blue],
        [azure, yellow, blue],
        [azure, green, blue, yellow],
        [red, orange, yellow, green, blue, azure, purple],
    ];

    /// <summary>A random gem level has a single colour, so that its gems stand out.</summary>
    public static readonly BlockColor[][] blockCollectLevelColorGroups =
    [
        [green],
        [azure],
        [yellow],
        [orange],
    ];

    /// <summary>The seconds between a clear and its score or gem effects.</summary>
    public static readonly IReadOnlyDictionary<BlockLevelType, float> MergeTimeDic = new Dictionary<BlockLevelType, float>
    {
        [BlockLevelType.Normal] = .3f,
        [BlockLevelType.Guide] = .3f,
        [BlockLevelType.Collect] = .01f,
    };

    /// <summary>The only pieces of each guide level, by level id.</summary>
    public static readonly IReadOnlyDictionary<int, BlockBoardType[]> guideLevelBlockBoard = new Dictionary<int, BlockBoardType[]>
    {
        [0] = [BlockBoardType.Style11],
        [1] = [BlockBoardType.Style27],
    };

    /// <summary>All cells of the board, in the order (0, 0), (0, 1) and so on. Searches break ties by this order.</summary>
    public static readonly Vector2Int[] allPositions =
    [
        .. from x in Enumerable.Range(0, widthBlockCount) from y in Enumerable.Range(0, heightBlockCount) select new Vector2Int(x, y),
    ];

    /// <summary>Returns a cell's place in a layout, which is also its bit in a <see cref="BlockGrid"/>.</summary>
    public static int IndexOf(Vector2Int cell) => cell.X + widthBlockCount * cell.Y;
}
