namespace Tovak.Common;

/// <summary>Forwards drags from a nested scroll view to the outer one when they run across this view's scroll direction.</summary>
public sealed class UIDragEventPass : Component, IBeginDrag, IDrag, IEndDrag
{
    public enum Direction
    {
        Horizontal,
        Vertical,
    }

    /// <summary>The object that receives the forwarded drags.</summary>
    [Optional]
    public SceneObject? Parent;

    /// <summary>The direction in which this view scrolls.</summary>
    public Direction m_direction = Direction.Vertical;

    Direction m_BeginDragDirection = Direction.Vertical;
    ScrollView? stopped;

    public void OnBeginDrag(PointerEvent e)
    {
        if (Parent == null)
            return;
        var way = e.Position - e.PressPosition;
        m_BeginDragDirection = MathF.Abs(way.X) > MathF.Abs(way.Y) ? Direction.Horizontal : Direction.Vertical;
        Pass<IBeginDrag>(e, static (h, e) => h.OnBeginDrag(e));
    }

    public void OnDrag(PointerEvent e)
    {
        if (Parent == null || e.Dragged != Object)
            return; // The scroll view may have forwarded the drag itself.
        if (m_BeginDragDirection != m_direction && Object.Get<ScrollView>() is { Horizontal: true } view)
        {
            view.Horizontal = false;
            stopped = view;
        }
        Pass<IDrag>(e, static (h, e) => h.OnDrag(e));
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (Parent == null)
            return;
        if (stopped != null)
            stopped.Horizontal = true;
        stopped = null;
        Pass<IEndDrag>(e, static (h, e) => h.OnEndDrag(e));
    }

    void Pass<T>(PointerEvent e, Action<T, PointerEvent> call)
        where T : class
    {
        if (m_BeginDragDirection != m_direction)
            Parent = Input.Send(Parent, e, call) ?? Parent;
    }
}
