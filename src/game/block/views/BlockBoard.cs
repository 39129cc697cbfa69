namespace Zanth.Block;

public enum BlockState
{
    normal,
    isClicked,
    onDrag,
    onPlaced,
}

/// <summary>The view of one piece. Its cells are children, centred on it.</summary>
public sealed class BlockBoard : HitArea, ICursorTarget, ITakesPressesInPart
{
    /// <summary>The scale of a piece in the tray.</summary>
    public const float originalScale = .5f;
    const float AppearSeconds = .2f,
        ReturnSeconds = .18f;

    /// <summary>The sparkles around a piece that the wand has brought.</summary>
    public SceneObject refreshEffect = null!;

    readonly Dictionary<Vector2Int, BaseBlock> blockDict = [];

    [Runtime]
    public BlockBoardInfo boardInfo { get; private set; } = null!;

    [Runtime]
    public BlockState state { get; private set; }
    public BlockBoardType boardType => (BlockBoardType)boardInfo.boardType;

    /// <summary>The distance from the piece's centre to the centre of its upper right cell, at full scale.</summary>
    public Vector3 HalfSpan =>
        new Vector3(boardInfo.arrangePos.GetLength(0) - 1, boardInfo.arrangePos.GetLength(1) - 1, 0) * BlockGameDef.blockWidth / 2;

    /// <summary>Its cells. A press beside them picks it up, too.</summary>
    public Rect? PressedPart
    {
        get
        {
            var reach = HalfSpan.AsVector2() + new Vector2(BlockGameDef.blockWidth / 2);
            return new(-reach, reach * 2);
        }
    }

    public PointerCursor CursorAt(PointerEvent mouse) =>
        BlockController.instance.CheckCanOperation() ? PointerCursor.Hand : PointerCursor.Arrow;

    public static string NameOf(Vector2Int cell) => $"{cell.X}_{cell.Y}";

    public void OnBlockBoradInit(BlockBoardInfo info)
    {
        boardInfo = info;
        refreshEffect.SetActive(false);
        RefreshAllBlocks();
        Object.SetActive(true);
    }

    void RefreshAllBlocks()
    {
        blockDict.Clear();
        foreach (var (cell, info) in boardInfo.blockInfos)
            if (Transform.Find(NameOf(cell))?.Object.Get<BaseBlock>() is { } view)
            {
                view.OnBaseBlockInit(info);
                blockDict[cell] = view;
            }
    }

    [Unused]
    public BaseBlock? GetBaseBlock(Vector2Int cell) => blockDict.GetValueOrDefault(cell);

    /// <summary>Returns the world positions of the centres of the lower left and upper right cell of the piece's bounding box.</summary>
    public (Vector3 LeftDown, Vector3 RightUp) GetBorder() => (Transform.ToWorldPoint(-HalfSpan), Transform.ToWorldPoint(HalfSpan));

    /// <summary>The piece's place in the tray.</summary>
    [Runtime]
    public Vector3 Slot { get; set; }

    public void ChangeState(BlockState next) => state = next;

    /// <summary>Puts the piece into its slot at once.</summary>
    public void SetOriginalState()
    {
        Rest();
        Transform.LocalPosition = Slot;
        Transform.LocalScale = new(originalScale);
    }

    public void FlyBack()
    {
        Rest();
        Transform.LocalMoveTo(Slot, ReturnSeconds);
        Transform.ScaleTo(originalScale, ReturnSeconds);
    }

    void Rest()
    {
        Engine.Tweens.Kill(Transform);
        ChangeState(BlockState.normal);
        foreach (var view in blockDict.Values)
            view.ShowShadow();
    }

    public void PlayBlockBoardAppearAni() => Transform.ScaleTo(originalScale, AppearSeconds).From(Vector3.Zero).Ease(Ease.OutBack);

    public void Sparkle()
    {
        BlockUtils.SetMergeParticleColor(refreshEffect, (BlockColor)boardInfo.blockColor);
        BlockUtils.Restart(refreshEffect);
    }

    /// <summary>Lifts the piece above the others, at the size of the board's cells.</summary>
    public void OnSelected()
    {
        Engine.Tweens.Kill(Transform);
        ChangeState(BlockState.isClicked);
        Transform.SetLast();
        Transform.LocalScale = Vector3.One;
        AudioKit.PlaySound(AudioRes.BLOCK_PICK);
    }

    public void PlaceBoardToTargetPos(Vector2 position)
    {
        ChangeState(BlockState.onDrag);
        Transform.LocalScale = Vector3.One; // A change of the window has put it back into its slot.
        Transform.LocalPosition = new(position, 0);
    }
}
