namespace Zanth.Block;

// This part fits board and tray to the window. The template places them below each other, or beside each other in a wide window.
partial class BlockPanel
{
    /// <summary>The slots divide this length of the tray evenly, with one share left over for the two ends.</summary>
    const float TrayWidth = 1200,
        TrayHeight = 1349;

    /// <summary>In a wide window, the scale at which the board is as high as the screen.</summary>
    const float LargestScale = 1.81f;

    /// <summary>The width of board and tray beside each other, and that of the rails and gaps around them, which keep their size.</summary>
    const float StageWidth = 1384,
        Around = 768;

    /// <summary>The parent of everything that belongs to board or tray.</summary>
    public RectTransform stage = null!;

    /// <summary>The number of slots in the tray.</summary>
    int slots;

    /// <summary>Runs when everything below the panel has found its place on the new screen.</summary>
    protected override void OnResize()
    {
        stage.LocalScale = new(Engine.Screen.IsWide ? Math.Min(LargestScale, (Engine.Screen.Width - Around) / StageWidth) : 1);
        foreach (var board in blockBoards)
        {
            SetPosNode(board);
            if (board != CurBlockBoard)
                board.SetOriginalState();
        }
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
