namespace Zanth.Block;

/// <summary>The outline of a piece, as a bitboard with the piece in the board's lower left corner.</summary>
public readonly record struct BlockShape(ulong Cells, int Width, int Height)
{
    public static BlockShape Of(Dictionary<Vector2Int, BlockInfo>.KeyCollection offsets)
    {
        var shape = new BlockShape();
        foreach (var offset in offsets)
            shape = new(shape.Cells | BlockGrid.Bit(offset), Math.Max(shape.Width, offset.X + 1), Math.Max(shape.Height, offset.Y + 1));
        return shape;
    }

    /// <summary>Returns the cells that the piece covers at a position where it lies wholly on the board.</summary>
    public ulong At(Vector2Int position) => Cells << BlockGameDef.IndexOf(position);

    /// <summary>Returns the cells of the piece's bounding box that the piece leaves open.</summary>
    public ulong GapsAt(Vector2Int position) =>
        BlockGrid.Box(position.X, position.Y, position.X + Width - 1, position.Y + Height - 1) & ~At(position);
}
