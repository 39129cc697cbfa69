using static Zanth.Block.BlockGameDef;

namespace Zanth.Block;

/// <summary>
/// An immutable copy of the board as two bitboards, in which cell (x, y) is bit x + 8 * y. The search for new pieces tries thousands of
/// placements on such copies, so it never touches the real board and ends well within a frame.
/// </summary>
public readonly record struct BlockGrid(ulong Filled, ulong Blocked = 0)
{
    const ulong LeftEdge = 0x0101010101010101,
        BottomEdge = 0xFF;

    static readonly ulong[] quadrants = [Box(0, 0, 3, 3), Box(4, 4, 7, 7), Box(0, 4, 3, 7), Box(4, 0, 7, 3)];

    public static bool Contains(Vector2Int cell) => cell is { X: >= 0 and < widthBlockCount, Y: >= 0 and < heightBlockCount };

    public static ulong Bit(Vector2Int cell) => 1UL << IndexOf(cell);

    public static ulong CellsWithX(int x) => LeftEdge << x;

    public static ulong CellsWithY(int y) => BottomEdge << (y * widthBlockCount);

    /// <summary>Returns the cells of a rectangle, whose limits are inclusive.</summary>
    public static ulong Box(int minX, int minY, int maxX, int maxY)
    {
        ulong line = (BottomEdge >> (widthBlockCount - 1 - maxX + minX)) << minX;
        ulong cells = 0;
        for (int y = minY; y <= maxY; y++)
            cells |= line << (y * widthBlockCount);
        return cells;
    }

    /// <summary>Returns the cells that share an edge with any of the given ones.</summary>
    public static ulong Neighbours(ulong cells) =>
        (cells & ~CellsWithX(widthBlockCount - 1)) << 1 | (cells & ~LeftEdge) >> 1 | cells << widthBlockCount | cells >> widthBlockCount;

    public bool CanPlace(BlockShape shape, Vector2Int position) =>
        Contains(position)
        && position.X + shape.Width <= widthBlockCount
        && position.Y + shape.Height <= heightBlockCount
        && (shape.At(position) & (Filled | Blocked)) == 0;

    public bool HasPlace(BlockShape shape)
    {
        foreach (var position in allPositions)
            if (CanPlace(shape, position))
                return true;
        return false;
    }

    public BlockGrid Place(BlockShape shape, Vector2Int position) => this with { Filled = Filled | shape.At(position) };

    /// <summary>Returns the cells of all full lines, and the number of those lines.</summary>
    public (ulong Cells, int Count) FullLines()
    {
        ulong cells = 0;
        int count = 0;
        for (int i = 0; i < widthBlockCount; i++)
            foreach (ulong line in (ReadOnlySpan<ulong>)[CellsWithX(i), CellsWithY(i)])
                if ((Filled & line) == line)
                {
                    cells |= line;
                    count++;
                }
        return (cells, count);
    }

    public BlockGrid ClearFullLines() => this with { Filled = Filled & ~FullLines().Cells };

    // ---- how well a piece fits ----

    /// <summary>
    /// Lists the snug positions of a piece. A piece with gaps is snug where all its gaps are filled, and a rectangle where it touches a
    /// filled cell.
    /// </summary>
    public IEnumerable<Vector2Int> GetAllVisibleBlockPos(BlockShape shape)
    {
        foreach (var position in allPositions)
            if (CanPlace(shape, position) && GetFillRate(shape, position) is var rate)
                if (rate == 1 || rate == 0 && GetRoundRate(shape, position) > 0)
                    yield return position;
    }

    /// <summary>Returns the fraction of a piece's gaps that are filled. It is 0 for a piece without gaps, and -1 when none is filled.</summary>
    public float GetFillRate(BlockShape shape, Vector2Int position)
    {
        ulong gaps = shape.GapsAt(position);
        if (gaps == 0)
            return 0;
        return (gaps & Filled) == 0 ? -1 : (float)BitOperations.PopCount(gaps & Filled) / BitOperations.PopCount(gaps);
    }

    /// <summary>Returns the fraction of filled cells among the neighbours of a piece's bounding box.</summary>
    public float GetRoundRate(BlockShape shape, Vector2Int position)
    {
        ulong around = Neighbours(shape.At(position) | shape.GapsAt(position)) & ~shape.At(position);
        return around == 0 ? 0 : (float)BitOperations.PopCount(around & Filled) / BitOperations.PopCount(around);
    }

    /// <summary>Scores the placement of a piece that already lies on this board. Higher is better for the player.</summary>
    public (float Score, bool CanMerge) Evaluate(
        BlockShape shape,
        Vector2Int position,
        float mergeWeight,
        float emptyWeight,
        float holeWeight
    )
    {
        int emptyCells = CellCount - BitOperations.PopCount(Filled);
        int lines = FullLines().Count;
        var (regions, holeCells) = ClearFullLines().FindHoles(shape, position);
        return (lines * mergeWeight - emptyCells * emptyWeight + regions * holeWeight - holeCells, lines > 0);
    }

    /// <summary>
    /// Counts the empty regions, and their cells, inside the bounding box of each quadrant's filled cells. A box that encloses the piece
    /// counts one region less.
    /// </summary>
    public (int Regions, int Cells) FindHoles(BlockShape shape, Vector2Int position)
    {
        int regions = 0;
        int cells = 0;
        foreach (ulong quadrant in quadrants)
        {
            if ((Filled & quadrant) == 0)
                continue;
            var (min, max) = BoundsOf(Filled & quadrant);
            ulong holes = Box(min.X, min.Y, max.X, max.Y) & ~Filled;
            cells += BitOperations.PopCount(holes);
            regions += CountRegions(holes);
            if (position.X >= min.X && position.Y >= min.Y && position.X + shape.Width <= max.X && position.Y + shape.Height <= max.Y)
                regions--;
        }
        return (regions, cells);
    }

    static (Vector2Int Min, Vector2Int Max) BoundsOf(ulong cells)
    {
        ulong folded = 0;
        for (ulong rest = cells; rest != 0; rest >>= widthBlockCount)
            folded |= rest & BottomEdge;
        return (
            new(BitOperations.TrailingZeroCount(folded), BitOperations.TrailingZeroCount(cells) / widthBlockCount),
            new(BitOperations.Log2(folded), BitOperations.Log2(cells) / widthBlockCount)
        );
    }

    /// <summary>Counts the connected regions among some cells, by flood fill.</summary>
    static int CountRegions(ulong cells)
    {
        int regions = 0;
        for (; cells != 0; regions++)
        for (ulong front = 1UL << BitOperations.TrailingZeroCount(cells); front != 0; front = Neighbours(front) & cells)
            cells &= ~front;
        return regions;
    }
}
