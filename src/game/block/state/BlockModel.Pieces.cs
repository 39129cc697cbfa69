namespace Zanth.Block;

// This part makes new pieces and gives them their colours and gems.
partial class BlockModel
{
    public static readonly BlockBoardType[] BlockTypes = Enum.GetValues<BlockBoardType>();

    /// <summary>A piece of each type, which serves as the pattern of its shape.</summary>
    public Dictionary<BlockBoardType, BlockBoardInfo> BlockBoardInfoDic { get; init; } = [];

    /// <summary>The colours that new pieces take in this level.</summary>
    public List<BlockColor> BlockColors { get; set; } = [];

    /// <summary>Whether the search has found that a piece of the current set can complete a line.</summary>
    public bool CurGroupCanMerge { get; set; }

    public void AddBlockBoard(BlockBoardInfo piece) => blockBoards.Add(piece);

    public void RemoveBlockBoard(BlockBoardInfo piece) => blockBoards.Remove(piece);

    /// <summary>Returns the level's colours. Unless they are set, they are those of its layout, or all colours for an empty one.</summary>
    public List<BlockColor> GetInitColors()
    {
        if (BlockColors.Count == 0)
            BlockColors.AddRange(blockInfos.Values.Select(static cell => (BlockColor)cell.blockColor).Where(Enum.IsDefined).Distinct());
        if (BlockColors.Count == 0)
            BlockColors.AddRange(Enum.GetValues<BlockColor>());
        return BlockColors;
    }

    public BlockColor GetBlockColor(IReadOnlyList<BlockColor> colours) => Random.Pick(colours);

    public BlockBoardInfo CreateBlockBoardData(BlockBoardType type, int[,] shape, IReadOnlyList<BlockColor> colours)
    {
        var piece = new BlockBoardInfo
        {
            arrangePos = shape,
            boardType = (int)type,
            blockColor = (int)GetBlockColor(colours),
        };
        for (int x = 0; x < shape.GetLength(0); x++)
        for (int y = 0; y < shape.GetLength(1); y++)
            if (shape[x, y] == 1)
                piece.blockInfos[new(x, y)] = new() { blockColor = piece.blockColor };
        piece.firstKey = piece.blockInfos.Keys.First();
        return piece;
    }

    /// <summary>Makes a piece for the running level, in one of its colours and with gems that it still needs.</summary>
    public BlockBoardInfo CreateBlockBoardInfo(BlockBoardType type)
    {
        var piece = CreateBlockBoardData(type, BlockBoardInfoDic[type].arrangePos, GetInitColors());
        if (CurLevelType == BlockLevelType.Collect)
            GetBlockCollectType(piece, GetUIShowCollectProgress(CurBlockLevelData.targetCollect));
        return piece;
    }

    /// <summary>Draws how many cells of a new piece become gems, and whether all of those are of one type.</summary>
    (int Count, bool IsSameType) GetCollectCount() =>
        Random.Next(100) switch
        {
            < 20 => (0, true),
            < 40 => (1, true),
            < 60 => (2, true),
            < 80 => (2, false),
            _ => (int.MaxValue, true),
        };

    /// <summary>Turns some cells of a piece into gems of the types that are still needed.</summary>
    public void GetBlockCollectType(BlockBoardInfo piece, Dictionary<int, int> remaining)
    {
        var (count, isSameType) = GetCollectCount();
        int[] needed = [.. from gem in remaining where gem.Value > 0 select gem.Key];
        if (needed.Length == 0)
            return;
        int sharedType = Random.Pick(needed);
        var plain = piece.blockInfos.Values.ToList();
        for (int i = 0; i < count && plain.Count > 0; i++)
        {
            var cell = Random.Take(plain);
            cell.blockType = (int)BlockType.collect;
            cell.blockTypeChildInfo = isSameType ? sharedType : Random.Pick(needed);
        }
    }
}
