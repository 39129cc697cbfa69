using static Zanth.Block.BlockGameDef;

namespace Zanth.Block;

// This part arranges the tray's pieces: from left to right, or from top to bottom in a wide window, where the tray stands beside the board.
partial class BlockPanel
{
    /// <summary>
    /// The slots divide this length of the tray evenly, with one share left over for the two ends. Three pieces of five cells have as much air
    /// at the tray's frame as between them.
    /// </summary>
    const float TrayWidth = 1200,
        TrayHeight = 1264;

    /// <summary>The number of slots in the tray.</summary>
    int slots;

    /// <summary>Runs when everything below the panel has found its place on the new screen.</summary>
    protected override void OnResize()
    {
        foreach (var board in blockBoards)
        {
            SetPosNode(board);
            if (board != CurBlockBoard)
                board.SetOriginalState();
        }
        // The pointer's new place is known only when it moves. Until then a held piece lies over its slot, to which a release returns it.
        if (isDragging)
        {
            CurBlockBoard!.Transform.Position = blockStayLayer.ToWorldPoint(CurBlockBoard.Slot);
            ForgetPreview();
        }
        else if (keyCell is { } cell)
            HoldOver(CurBlockBoard!, cell.X, cell.Y);
        if (isGuide)
            PlaceGuide();
    }

    /// <summary>Gives a piece its place in the tray.</summary>
    void SetPosNode(BlockBoard board)
    {
        float share = (board.boardInfo.index + 1f) / (slots + 1) - .5f;
        board.Slot = Engine.Screen.IsWide ? new(0, -TrayHeight * share, 0) : new(TrayWidth * share, 0, 0);
    }
}
