using static Zanth.Block.BlockGameDef;

namespace Zanth.Block;

// This part arranges the tray's pieces: from left to right, or from top to bottom in a wide window, where the tray stands beside the board.
partial class BlockPanel
{
    /// <summary>The inner length of the tray.</summary>
    const float TrayLength = 964;

    /// <summary>The set as it was handed out. Placed pieces keep their room, so that the others stay where they are.</summary>
    IReadOnlyList<BlockBoardInfo> set = [];

    /// <summary>Runs when everything below the panel has found its place on the new screen.</summary>
    protected override void OnResize()
    {
        foreach (var board in blockBoards)
        {
            SetPosNode(board);
            // The pointer's new place is known only when it moves. Until then a dragged piece lies in its slot, to which a release returns it.
            if (board != CurBlockBoard || isDragging)
                board.SetOriginalState();
        }
        if (isDragging)
            ForgetPreview();
        else if (keyCell is { } cell)
            HoldOver(CurBlockBoard!, cell.X, cell.Y);
        if (isGuide)
            PlaceGuide();
    }

    /// <summary>Gives a piece its place in the tray, where all pieces have the same distance, however long they are.</summary>
    void SetPosNode(BlockBoard board)
    {
        var piece = board.boardInfo;
        float gap = (TrayLength - set.Sum(LengthInTray)) / (set.Count + 1);
        float start = set.Where(other => other.index < piece.index).Sum(other => LengthInTray(other) + gap) + gap;
        float middle = start + LengthInTray(piece) / 2 - TrayLength / 2;
        board.Slot = Engine.Screen.IsWide ? new(0, -middle, 0) : new(middle, 0, 0);
    }

    static float LengthInTray(BlockBoardInfo piece) =>
        (Engine.Screen.IsWide ? piece.Shape.Height : piece.Shape.Width) * blockWidth * BlockBoard.originalScale;
}
