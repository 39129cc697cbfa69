namespace Zanth.Block;

// This part arranges the tray's pieces: from left to right, or from top to bottom in a wide window, where the tray stands beside the board.
partial class BlockPanel
{
    /// <summary>The length along which the slots are spread. The tray's picture is shorter, since no slot lies at its ends.</summary>
    const float TrayLength = 1200;

    /// <summary>The slots of the set as it was handed out. A placed piece leaves its slot empty, so that the others stay where they are.</summary>
    int slotCount;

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

    /// <summary>Gives a piece its slot in the tray: three slots lie at -300, 0 and 300.</summary>
    void SetPosNode(BlockBoard board)
    {
        float place = TrayLength / (slotCount + 1) * (board.boardInfo.index + 1) - TrayLength / 2;
        board.Slot = Engine.Screen.IsWide ? new(0, -place, 0) : new(place, 0, 0);
    }
}
