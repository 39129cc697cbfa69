using static Zanth.Block.BlockGameDef;

namespace Zanth.Block;

// This part places pieces and clears lines. A "row" is the cells that share an x, so it stands upright on the screen, and a "column"
// is the cells that share a y.
partial class BlockModel
{
    /// <summary>The full lines that the last check found: rows by their x, columns by their y.</summary>
    public readonly List<int> canMergeRow = new(widthBlockCount),
        canMergeCol = new(heightBlockCount);

    /// <summary>The gems of the current clear.</summary>
    public readonly Dictionary<Vector2Int, BlockCollectType> blockCollectTypes = [];

    /// <summary>The number of lines in the current clear.</summary>
    public int mergedColAndRowCount;

    readonly List<Vector2Int> removeKeys = [];
    Dictionary<Vector2Int, BlockInfo> blockInfos = [];

    public Dictionary<Vector2Int, BlockInfo> BlockInfos => blockInfos;

    /// <summary>The cell under the lower left corner of the dragged piece.</summary>
    public Vector2Int TargetPos { get; set; } = NoCell;

    /// <summary>A copy of the board, without any preview.</summary>
    public BlockGrid Grid => new(CellsWhere(static cell => cell.isPlaced), CellsWhere(static cell => !cell.isCanPlace));

    void InitBlockInfo()
    {
        foreach (var position in allPositions)
            if (blockInfos.GetValueOrDefault(position) == null)
                blockInfos[position] = new();
        if (strategyCountList.Count != StrategyCount)
            strategyCountList = [.. new int[StrategyCount]];
    }

    ulong CellsWhere(Func<BlockInfo, bool> matches)
    {
        ulong cells = 0;
        foreach (var (position, cell) in blockInfos)
            if (matches(cell))
                cells |= BlockGrid.Bit(position);
        return cells;
    }

    /// <summary>A position off the board counts as filled.</summary>
    public bool GetBlockIsFill(Vector2Int position) => !blockInfos.TryGetValue(position, out var cell) || cell.isPlaced;

    [Unused]
    public bool GetBlockIsPreviewFill(Vector2Int position) => blockInfos.TryGetValue(position, out var cell) && cell.IsPreview;

    public bool GetIsClearAllBlock() => Grid.Filled == 0;

    public bool CheckCanPlaceToTarget(BlockBoardInfo piece, Vector2Int position) => Grid.CanPlace(piece.Shape, position);

    public bool CheckHasVisiblePlace(BlockBoardInfo piece) => Grid.HasPlace(piece.Shape);

    /// <summary>Whether play can go on: some offered piece fits, or a new set is due.</summary>
    public bool GetHasVisiblePlace() => blockBoards.Count == 0 || blockBoards.Exists(CheckHasVisiblePlace);

    /// <summary>Puts a piece on the board. With the preview tag the cells take its look but stay empty.</summary>
    public void PlaceToTarget(BlockBoardInfo piece, Vector2Int position, BlockTag tag)
    {
        foreach (var (offset, look) in piece.blockInfos)
            Fill(new(position.X + offset.X, position.Y + offset.Y), look, tag);
    }

    void Fill(Vector2Int position, BlockInfo look, BlockTag tag)
    {
        if (GetBlockIsFill(position))
            return;
        var cell = blockInfos[position];
        cell.CopyLook(look);
        cell.blockTag = (int)tag;
        cell.isPlaced = tag == BlockTag.normal;
        cell.isNewAdded = cell.isPlaced;
    }

    public void RemovePreviewData()
    {
        foreach (var cell in blockInfos.Values)
        {
            if (cell.IsPreview && !cell.isPlaced)
                cell.Reset();
            cell.canPreviewMerge = false;
        }
    }

    public void RemovePlacedBockAdded()
    {
        foreach (var cell in blockInfos.Values)
            cell.isNewAdded = false;
    }

    // ---- lines ----

    /// <summary>Finds the full lines. With the preview tag, previewed cells count as filled.</summary>
    public bool CheckCanMergeBlock(BlockTag tag)
    {
        ulong open = ~CellsWhere(tag == BlockTag.preview ? static cell => cell.isPlaced || cell.IsPreview : static cell => cell.isPlaced);
        canMergeRow.Clear();
        canMergeCol.Clear();
        for (int i = 0; i < widthBlockCount; i++)
        {
            if ((open & BlockGrid.CellsWithX(i)) == 0)
                canMergeRow.Add(i);
            if ((open & BlockGrid.CellsWithY(i)) == 0)
                canMergeCol.Add(i);
        }
        return canMergeRow.Count + canMergeCol.Count > 0;
    }

    /// <summary>Marks the cells of the lines that <see cref="CheckCanMergeBlock"/> has found.</summary>
    public void MergeBlock(BlockTag tag)
    {
        if (tag == BlockTag.normal)
        {
            mergedColAndRowCount = canMergeRow.Count + canMergeCol.Count;
            blockCollectTypes.Clear();
        }
        foreach (var (position, cell) in blockInfos)
        {
            if (!canMergeRow.Contains(position.X) && !canMergeCol.Contains(position.Y))
                continue;
            if (tag == BlockTag.preview)
                cell.canPreviewMerge = true;
            else
                MarkForClearing(position, cell);
        }
    }

    void MarkForClearing(Vector2Int position, BlockInfo cell)
    {
        cell.canMerge = true;
        removeKeys.Add(position);
        if (CurLevelType == BlockLevelType.Collect && cell.blockTypeChildInfo > 0)
            blockCollectTypes.TryAdd(position, (BlockCollectType)cell.blockTypeChildInfo);
    }

    public void ClearMergeBlockData()
    {
        foreach (var position in removeKeys)
            blockInfos[position].Reset();
        removeKeys.Clear();
    }

    // ---- the sweep after a win ----

    /// <summary>Chooses lines that together cover every filled cell, preferring for each cell the fuller of its two lines.</summary>
    public (List<int> Columns, List<int> Rows) GetResidueCol()
    {
        List<int> columns = [];
        List<int> rows = [];
        ulong filled = Grid.Filled;
        foreach (var cell in allPositions)
        {
            if (!GetBlockIsFill(cell) || columns.Contains(cell.Y) || rows.Contains(cell.X))
                continue;
            if (
                BitOperations.PopCount(filled & BlockGrid.CellsWithY(cell.Y))
                >= BitOperations.PopCount(filled & BlockGrid.CellsWithX(cell.X))
            )
                columns.Add(cell.Y);
            else
                rows.Add(cell.X);
        }
        return (columns, rows);
    }

    /// <summary>Fills the empty cells of some lines.</summary>
    public void ReplenishResidueBlock(List<int> rows, List<int> columns, BlockInfo template)
    {
        foreach (var (position, cell) in blockInfos)
            if (cell.isCanPlace && (rows.Contains(position.X) || columns.Contains(position.Y)))
                Fill(position, template, BlockTag.normal);
    }

    public void SetAllCanMerge()
    {
        foreach (var (position, cell) in blockInfos)
            if (cell.isPlaced)
                MarkForClearing(position, cell);
    }
}
