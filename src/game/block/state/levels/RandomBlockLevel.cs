using static Zanth.Block.BlockGameDef;

namespace Zanth.Block;

/// <summary>Generates the levels that follow the designed ones.</summary>
public sealed class RandomBlockLevel(BlockParam param, Random random)
{
    public const int ScoreStep = 100;
    const int Percent = 100,
        Last = widthBlockCount - 1;

    static readonly Func<int, int, Vector2Int>[] symmetries =
    [
        static (x, y) => new(Last - x, y),
        static (x, y) => new(x, Last - y),
        static (x, y) => new(Last - x, Last - y),
        static (x, y) => new(y, x),
        static (x, y) => new(Last - y, Last - x),
    ];

    /// <returns>The level, and the colours of its pieces.</returns>
    public (BlockLevelData Level, BlockColor[] Colours) CreateRandomLevel(int levelIndex)
    {
        var type = GetRandomLevelType();
        bool hasGems = type == BlockLevelType.Collect;
        var colours = random.Pick(hasGems ? blockCollectLevelColorGroups : blockColorGroups);
        var goal = hasGems ? CreateBlockCollectTargetCfg() : [];
        int symmetry = random.Next(Percent) < param.randomLevelSymmetryProb ? 1 + random.Next(symmetries.Length) : 0;
        int? candidate = random.PickIndex(param.randomLevelStrategy.Select(static row => row[^1]), Percent);
        var level = new BlockLevelData
        {
            id = levelIndex,
            levelConfig = CreatePlaceConfig(symmetry, DrawExclusive(param.randomLevelInitCountRange), colours, goal),
            strategy = candidate is { } row ? param.randomLevelStrategy[row][..^1] : [Percent, 0, 0],
            targetScore = DrawInclusive(param.randomLevelScoreRange) / ScoreStep * ScoreStep,
            targetCollect = goal,
            levelType = (int)type,
        };
        return (level, colours);
    }

    /// <summary>A guide needs designed pieces, so its chance goes to score levels.</summary>
    BlockLevelType GetRandomLevelType() =>
        random.PickIndex(param.randomLevelTypeProb, Percent) == (int)BlockLevelType.Collect
            ? BlockLevelType.Collect
            : BlockLevelType.Normal;

    public List<int> CreateBlockCollectTargetCfg()
    {
        int total = DrawInclusive(param.randomLevelToleCollectCntRange);
        int typeCount = DrawInclusive(param.randomLevelCollectTypeCntRange);
        var goal = new int[GemTypeCount];
        var unused = Enumerable.Range(0, GemTypeCount).ToList();
        for (int i = 0; i < typeCount; i++)
            goal[random.Take(unused)] = Math.Min(total / typeCount, param.randomLevelSingleCollectMaxCnt);
        return [.. goal];
    }

    /// <param name="symmetry">0 for none, 1 to 3 for the mirrors in x, in y and in both, 4 and 5 for the diagonals.</param>
    /// <param name="count">The number of cells to fill. Fewer are filled when a cell is its own mirror or is drawn again as one.</param>
    public string CreatePlaceConfig(int symmetry, int count, IReadOnlyList<BlockColor> colours, List<int> goal)
    {
        var layout = new int[CellCount];
        var unused = allPositions.ToList();
        for (int draws = symmetry == 0 ? count : count / 2; draws > 0; draws--)
        {
            var cell = random.Take(unused);
            int colour = (int)random.Pick(colours);
            layout[IndexOf(cell)] = colour;
            if (symmetry > 0)
                layout[IndexOf(symmetries[symmetry - 1](cell.X, cell.Y))] = colour;
        }
        GetInitRandomCollectInfo(layout, goal);
        return JsonUtils_Zanth.ToJson_Zanth(layout);
    }

    /// <summary>Turns some filled cells into gems, beginning with one of each type that the goal asks for.</summary>
    void GetInitRandomCollectInfo(int[] layout, List<int> goal)
    {
        int[] types = [.. BlockLevelData.GemTypesOf(goal)];
        int[] filled = [.. Enumerable.Range(0, CellCount).Where(index => layout[index] > 0)];
        if (types.Length == 0 || filled.Length == 0)
            return;
        int count = Math.Max(types.Length, DrawExclusive(param.randomLevelInitCollectRange) * filled.Length / Percent);
        for (int i = 0; i < count; i++)
        {
            int index = random.Pick(filled);
            var gem = (BlockCollectType)(i < types.Length ? types[i] : random.Pick(types));
            layout[index] = BlockUtils.CreateBlockCfg(BlockType.collect, gem, (BlockColor)BlockUtils.GetBlockColor(layout[index]));
        }
    }

    int DrawExclusive(List<int> range) => random.Next(range[0], range[1]);

    int DrawInclusive(List<int> range) => random.Next(range[0], range[1] + 1);
}
