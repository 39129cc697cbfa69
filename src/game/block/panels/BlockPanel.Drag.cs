using static Zanth.Block.BlockGameDef;

namespace Zanth.Block;

// This part drags a piece. Under a mouse the piece stays where it was grabbed. A finger would hide it, so there it floats above the
// finger and runs ahead, which also shortens the way to the top of the board.
partial class BlockPanel
{
    /// <summary>The part of a finger's travel by which the piece runs ahead of it.</summary>
    const float FingerLead = .5f;

    /// <summary>How far a finger lifts the piece's centre above its slot. In an upright window this is the lower edge of the board.</summary>
    const float FingerLift = 229;

    /// <summary>A piece lands nowhere until the pointer has moved this far, so that a tap cannot place it.</summary>
    const float MinTravel = 20;
    const float AutoMoveSeconds = .5f;

    bool isDragging,
        hasTravelled;
    float lead;
    Vector2 dragStartPos;

    /// <summary>The distance from the pointer to the piece's centre, in the space of the tray.</summary>
    Vector2 offset;

    /// <summary>The cell under the piece at the last drag step, and the cell whose preview is shown.</summary>
    Vector2Int nearestPos = NoCell,
        tempVisiblePos = NoCell;

    /// <summary>The held piece.</summary>
    [Runtime]
    public BlockBoard? CurBlockBoard { get; private set; }

    public void OnBlockBoardPointerDown(Vector2 point, bool isFinger)
    {
        PutBackFromKeys();
        if (PickUp(point) is not { } piece)
            return;
        offset = isFinger ? FingerOffset(piece, point) : MouseOffset(piece, point);
        lead = isFinger ? FingerLead : 0;
        dragStartPos = point;
        isDragging = true;
        hasTravelled = false;
        piece.OnSelected();
        GameQuality.InstanceZanth.SetTargetFrameRate(TargetFrameRateLevel.SuperHigh);
        OnBlockBoardDrag(point);
    }

    /// <summary>Takes the piece at a point of the tray, if there is one and none is held.</summary>
    BlockBoard? PickUp(Vector2 point)
    {
        if (!Puzzle.CheckCanOperation() || CurBlockBoard != null)
            return null;
        Puzzle.StartOperationTimer();
        Puzzle.StartGameTimer();
        GameAdController.Instance.ResetCountDownShowLongTimeNoPlayAdTimer();
        CurBlockBoard = blockBoards.Find(board => board.Rect.Contains(point));
        if (CurBlockBoard != null)
            StopHandGuideAni();
        return CurBlockBoard;
    }

    /// <summary>Keeps the grabbed point under the pointer as the piece grows. A press beside the piece grabs its nearest cell.</summary>
    static Vector2 MouseOffset(BlockBoard piece, Vector2 point)
    {
        var reach = piece.HalfSpan.AsVector2() + new Vector2(blockWidth / 3);
        return -Vector2.Clamp(piece.Rect.ToLocal2D(point), -reach, reach);
    }

    Vector2 FingerOffset(BlockBoard piece, Vector2 point) =>
        piece.Slot.AsVector2() + new Vector2(0, FingerLift) - blockStayLayer.ToLocal2D(point);

    public void OnBlockBoardDrag(Vector2 point)
    {
        if (!isDragging || CurBlockBoard is not { } piece)
            return;
        piece.PlaceBoardToTargetPos(blockStayLayer.ToLocal2D(point + lead * (point - dragStartPos)) + offset);
        hasTravelled |= Vector2.Distance(point, dragStartPos) >= MinTravel;
        var targetPos = blockPlace.GetNearestTargetPosition(placedLayer.ToLocalPoint(piece.GetBorder().LeftDown));
        if (hasTravelled && targetPos != nearestPos)
            Aim(piece, targetPos);
    }

    /// <summary>Shows how the piece would land on a cell.</summary>
    void Aim(BlockBoard piece, Vector2Int targetPos)
    {
        nearestPos = targetPos;
        Puzzle.SetNearestTargetPos(targetPos);
        bool fits = Puzzle.CheckCanPlaceToTarget(piece.boardInfo);
        if (!fits && isDragging && IsBesidePreview(targetPos))
            return;
        Puzzle.RecoverPreviewBlock();
        tempVisiblePos = fits ? targetPos : NoCell;
        if (fits)
            Puzzle.PreviewBlock(piece.boardInfo);
    }

    /// <summary>A preview stays while the piece is one cell beside it, which forgives a hasty drop.</summary>
    bool IsBesidePreview(Vector2Int cell) =>
        tempVisiblePos != NoCell && Math.Abs(cell.X - tempVisiblePos.X) <= 1 && Math.Abs(cell.Y - tempVisiblePos.Y) <= 1;

    /// <summary>Places the held piece where its preview is, or sends it back to the tray.</summary>
    public void OnBlockBoardPointerUp()
    {
        if (!isDragging || CurBlockBoard is not { } piece)
            return;
        Puzzle.SetNearestTargetPos(tempVisiblePos);
        if (!Puzzle.CheckCanOperation() || !Puzzle.CheckCanPlaceToTarget(piece.boardInfo))
        {
            ForceStopDragBlockBoard();
            return;
        }
        Place(piece);
    }

    static void Place(BlockBoard piece)
    {
        piece.ChangeState(BlockState.onPlaced);
        Puzzle.PlaceBlockToTarget(piece.boardInfo);
    }

    /// <summary>Sends the held piece back to the tray.</summary>
    public void ForceStopDragBlockBoard()
    {
        if (CurBlockBoard is not { } piece)
            return;
        ReleasePiece();
        AudioKit.PlaySound(AudioRes.BLOCK_PUT_DOWN);
        piece.FlyBack();
        if (isGuide)
            PlayHandGuideAni();
    }

    void ReleasePiece()
    {
        if (isDragging)
            GameQuality.InstanceZanth.SetTargetFrameRate(TargetFrameRateLevel.Default);
        isDragging = false;
        keyCell = null;
        CurBlockBoard = null;
        ForgetPreview();
    }

    void ForgetPreview()
    {
        nearestPos = NoCell;
        tempVisiblePos = NoCell;
        RecoverPreviewBlock();
    }

    // ---- playback ----

    public void SetCurrentBlockBoard(int index) => CurBlockBoard = blockBoards.Find(board => board.boardInfo.index == index);

    /// <summary>Moves the held piece onto a cell.</summary>
    public IEnumerator AutoMoveBlockBoard(Vector2Int targetPos)
    {
        if (CurBlockBoard is not { } piece)
            yield break;
        piece.OnSelected();
        yield return piece.Transform.MoveTo(blockPlace.WorldPositionOf(targetPos, piece), AutoMoveSeconds);
    }
}
