using static Zanth.Block.BlockGameDef;

namespace Zanth.Block;

/// <summary>The view of the board. It holds no game state: each call hands it the cells to draw.</summary>
public sealed partial class BlockGamePlace : Component
{
    const float GrowSeconds = .2f;

    /// <summary>The board with its frame, and the grid inside it.</summary>
    public RectTransform placeRect = null!,
        contentRect = null!;
    public Transform effectLayer = null!;

    /// <summary>The views of placed and blocked cells.</summary>
    readonly Dictionary<Vector2Int, BaseBlock> blocks = [];

    /// <summary>The views of previewed cells, and those of cleared cells that are still shrinking.</summary>
    readonly List<BaseBlock> blockList = new(CellCount),
        vanishing = [];
    Transform placedLayer = null!;
    int mergedBlockCount;

    /// <summary>The lower left corner of the grid, in the space of the cell views.</summary>
    public Vector3 LeftDownPos => placeRect.LocalPosition - new Vector3(contentRect.Size / 2, 0);

    public void OnBlockGamePlaceInit(Transform layer) => placedLayer = layer;

    /// <summary>Returns the centre of a cell in the space of the cell views. The coordinates may be fractions.</summary>
    public Vector3 GetBlockBoardEndPos(float x, float y) => LeftDownPos + new Vector3(x + .5f, y + .5f, 0) * blockWidth;

    public Vector3 WorldPositionOf(float x, float y) => placedLayer.ToWorldPoint(GetBlockBoardEndPos(x, y));

    /// <summary>Returns where the centre of a piece is when its lower left cell lies on a cell of the board.</summary>
    public Vector3 WorldPositionOf(Vector2Int cell, BlockBoard piece) =>
        placedLayer.ToWorldPoint(GetBlockBoardEndPos(cell.X, cell.Y) + piece.HalfSpan);

    /// <summary>Returns the cell whose centre is nearest to a point in the space of the cell views. It may lie off the board.</summary>
    public Vector2Int GetNearestTargetPosition(Vector3 point) => BlockUtils.NearestCell(point - GetBlockBoardEndPos(0, 0));

    BaseBlock PlaceBaseBlock(Vector2Int cell, BlockInfo info)
    {
        var view = BlockFactory.Instance.CreateBlock(info, placedLayer);
        view.Transform.LocalPosition = GetBlockBoardEndPos(cell.X, cell.Y);
        return view;
    }

    /// <summary>Shows the cells that a placement has just filled.</summary>
    public void PlaceBlockBoard(Dictionary<Vector2Int, BlockInfo> blockInfos, bool needAni, bool needEffect)
    {
        AudioKit.PlaySound(AudioRes.BLOCK_PUT_IN);
        foreach (var (cell, info) in blockInfos)
        {
            if (!info.isNewAdded)
                continue;
            var view = blocks[cell] = PlaceBaseBlock(cell, info);
            if (needEffect)
                view.ShowPlacedEffect();
            if (needAni)
                view.Transform.ScaleTo(1, GrowSeconds).From(Vector3.Zero);
        }
        SortCells();
    }

    /// <summary>Shows a whole board on an empty one.</summary>
    public void RecoverGamePlace(Dictionary<Vector2Int, BlockInfo> blockInfos)
    {
        foreach (var (cell, info) in blockInfos)
            if (info.isPlaced || !info.isCanPlace)
                blocks[cell] = PlaceBaseBlock(cell, info);
        SortCells();
    }

    /// <summary>Draws the cells in a fixed order, so that the picture does not depend on the order in which they were placed.</summary>
    void SortCells()
    {
        int index = 0;
        foreach (var cell in allPositions)
            blocks.GetValueOrDefault(cell)?.Transform.SetIndex(index++);
    }

    public void ClearAllBlocks()
    {
        foreach (var view in blocks.Values)
            BlockFactory.Instance.RecycleBlock(view);
        blocks.Clear();
        RecycleAll(vanishing);
        RemovePreviewBlock();
    }

    static void RecycleAll(List<BaseBlock> views)
    {
        foreach (var view in views)
            BlockFactory.Instance.RecycleBlock(view);
        views.Clear();
    }

    // ---- the preview ----

    public void PreviewPlaceBlockBoard(Dictionary<Vector2Int, BlockInfo> blockInfos)
    {
        foreach (var (cell, info) in blockInfos)
            if (info.IsPreview)
            {
                blockList.Add(PlaceBaseBlock(cell, info));
                blockList[^1].SetPreview();
            }
    }

    /// <summary>Lights up the lines that the previewed piece would clear.</summary>
    public void StartPreviewMerge(Dictionary<Vector2Int, BlockInfo> blockInfos, List<int> rows, List<int> columns, BlockColor colour)
    {
        foreach (var (cell, view) in blocks)
            if (blockInfos[cell].canPreviewMerge)
                view.OnPreviewMerge(colour);
        foreach (int y in columns)
            PlayColPreviewMergeEffect(y, colour);
        foreach (int x in rows)
            PlayRowPreviewMergeEffect(x, colour);
    }

    public void RemovePreviewBlock()
    {
        RecycleAll(blockList);
        ForceRecycleBlockEffect(previewEffects);
    }

    /// <summary>Gives the cells of lit lines their own colours back.</summary>
    public void RecoverPreview()
    {
        foreach (var view in blocks.Values)
            view.RecoverOriginalBlock();
    }

    // ---- clears ----

    /// <summary>Shrinks the marked cells away. Their places are free at once, since the player may be quicker than the animation.</summary>
    public void StartMergeBlock(Dictionary<Vector2Int, BlockInfo> blockInfos, List<int> mergeRow, List<int> mergeCol, BlockColor colour)
    {
        mergedBlockCount = 0;
        foreach (var (cell, info) in blockInfos)
            if (info.canMerge && blocks.Remove(cell, out var view))
            {
                mergedBlockCount++;
                Vanish(view, colour);
            }
        foreach (int x in mergeRow)
            PlayRowMergeEffect(x, colour);
        foreach (int y in mergeCol)
            PlayColMergeEffect(y, colour);
    }

    void Vanish(BaseBlock view, BlockColor colour)
    {
        vanishing.Add(view);
        view.OnMerged(colour)
            .OnComplete(() =>
            {
                vanishing.Remove(view);
                BlockFactory.Instance.RecycleBlock(view);
            });
    }
}
