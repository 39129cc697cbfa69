namespace Zanth.Block;

/// <summary>One piece. Its fields are stored as JSON.</summary>
public sealed class BlockBoardInfo
{
    /// <summary>The shape: entry [x, y] is 1 where the piece has a cell.</summary>
    public int[,] arrangePos = new int[0, 0];

    /// <summary>A <see cref="BlockBoardType"/>.</summary>
    public int boardType;
    public int blockType;
    public int blockColor;

    /// <summary>The piece's slot in its set.</summary>
    public int index;

    /// <summary>The cells, by their offset from the lower left corner of the shape.</summary>
    public Dictionary<Vector2Int, BlockInfo> blockInfos = [];
    public Vector2Int firstKey = BlockGameDef.NoCell;

    internal BlockShape Shape => BlockShape.Of(blockInfos.Keys);

    public BlockBoardInfo Clone() =>
        new()
        {
            arrangePos = (int[,])arrangePos.Clone(),
            boardType = boardType,
            blockType = blockType,
            blockColor = blockColor,
            index = index,
            blockInfos = blockInfos.ToDictionary(static cell => cell.Key, static cell => cell.Value.Clone()),
        };
}
