namespace Zanth.Block;

/// <summary>Passes presses on the tray and its pieces, and the drags that follow them, to the panel.</summary>
public sealed class BlockTrayInput : HitArea, IPointerDown, IDrag, IPointerUp
{
    BlockPanel panel = null!;

    protected override void OnCreate() => panel = Object.GetInParents<BlockPanel>()!;

    public void OnPointerDown(PointerEvent e)
    {
        if (e.IsKeyboard)
            panel.OnEnterPressed(e.Position);
        else
            panel.OnBlockBoardPointerDown(e.Position, isFinger: e.Id != 0);
    }

    public void OnDrag(PointerEvent e) => panel.OnBlockBoardDrag(e.Position);

    public void OnPointerUp(PointerEvent e)
    {
        if (e.IsCancelled)
            panel.ForceStopDragBlockBoard();
        else
            panel.OnBlockBoardPointerUp();
    }
}
