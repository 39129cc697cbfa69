using static Zanth.Block.BlockGameDef;

namespace Zanth.Block;

// This part plays with the keyboard: Enter lifts the chosen piece onto the board, the arrows move it there, Enter places it and Escape
// puts it back.
partial class BlockPanel
{
    /// <summary>How far a piece floats above the cells on which it would land, so that they can be told from it.</summary>
    const float KeyLift = 24;

    /// <summary>The cell below the lower left corner of the piece that the keyboard holds.</summary>
    Vector2Int? keyCell;

    /// <summary>Whether a key has placed the last piece. The next one is then chosen as soon as there is one, so that Enter lifts it.</summary>
    bool wantsNextPiece;

    bool IsHeldByKeys => keyCell != null;

    void ListenToKeys()
    {
        Engine.Input.IsKeyInUse = IsForHeldPiece;
        Engine.Input.KeyDown += OnKey;
        Engine.Input.Pressed += OnPressed;
        Hold(
            nameof(OnKey),
            () =>
            {
                Engine.Input.IsKeyInUse = null;
                Engine.Input.KeyDown -= OnKey;
                Engine.Input.Pressed -= OnPressed;
            }
        );
    }

    /// <summary>The mouse ends what the keyboard has begun.</summary>
    void OnPressed(PointerEvent press)
    {
        if (press.IsKeyboard)
            return;
        PutBackFromKeys();
        wantsNextPiece = false;
    }

    bool PutBackFromKeys()
    {
        bool isHeld = IsHeldByKeys;
        if (isHeld)
            ForceStopDragBlockBoard();
        return isHeld;
    }

    /// <summary>Whether a key is meant for the held piece, and not for a question that has opened over it.</summary>
    bool IsForHeldPiece(KeyPress key) =>
        IsHeldByKeys && (key.Direction != default || key.Key == Key.Tab) && ScreenPlace.PointOn(CurBlockBoard!.Object, out _) != null;

    void OnKey(KeyPress key)
    {
        ChooseFirstPiece(key);
        if (!IsForHeldPiece(key) || keyCell is not { } cell)
            return;
        HoldOver(CurBlockBoard!, cell.X + (int)key.Direction.X, cell.Y + (int)key.Direction.Y);
    }

    /// <summary>Enter lifts a piece also when the player has chosen nothing yet.</summary>
    void ChooseFirstPiece(KeyPress key)
    {
        if (
            key == new KeyPress(Key.Enter)
            && Engine.Input.ClickedBy(key) == null // Pieces are pressed, not clicked.
            && !blockBoards.Exists(static piece => Engine.Input.Choice.Is(piece.Object))
            && blockBoards is [var first, ..]
            && ScreenPlace.PointOn(first.Object, out _) != null
        )
            Engine.Input.Choice.GoTo(first.Object);
    }

    /// <summary>Lifts the piece that Enter has pressed, or places the one that is held if it fits where it is.</summary>
    public void OnEnterPressed(Vector2 point)
    {
        if (IsHeldByKeys)
        {
            if (tempVisiblePos == NoCell)
                return;
            Place(CurBlockBoard!);
            wantsNextPiece = true;
        }
        else if (PickUp(point) is { } piece)
        {
            piece.OnSelected();
            HoldOver(piece, widthBlockCount / 2 - 1, heightBlockCount / 2 - 1);
            Engine.Input.EndSeries(); // The second press would place it there.
        }
    }

    protected override void OnUpdate()
    {
        if (!wantsNextPiece || !Puzzle.CheckCanOperation() || blockBoards.Count == 0)
            return;
        wantsNextPiece = false;
        Engine.Input.Choice.GoTo(blockBoards[0].Object);
    }

    /// <summary>Holds a piece above the board. Its lower left cell is named, and moved if the piece would reach beyond the edge.</summary>
    void HoldOver(BlockBoard piece, int x, int y)
    {
        int[,] shape = piece.boardInfo.arrangePos;
        var cell = new Vector2Int(
            Math.Clamp(x, 0, widthBlockCount - shape.GetLength(0)),
            Math.Clamp(y, 0, heightBlockCount - shape.GetLength(1))
        );
        keyCell = cell;
        piece.PlaceBoardToTargetPos(
            blockStayLayer.ToLocal2D(blockPlace.WorldPositionOf(cell, piece).AsVector2()) + new Vector2(0, KeyLift)
        );
        Aim(piece, cell);
    }
}
