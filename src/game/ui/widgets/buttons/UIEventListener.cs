namespace Tovak.Framework;

/// <summary>Forwards its object's pointer events to callbacks.</summary>
public sealed class UIEventListener
    : Component,
        IPointerClick,
        IPointerDown,
        IPointerUp,
        IPointerEnter,
        IPointerExit,
        IBeginDrag,
        IDrag,
        IEndDrag,
        ISelectionListener,
        ICursorTarget,
        IMovesOthers,
        IKnowsNeighbours
{
    public Action? onClick;
    public Action<SceneObject>? onSelect,
        onUpdateSelect;
    public Action<PointerEvent>? onPointerDown,
        onPointerEnter,
        onPointerExit,
        onPointerUp,
        onBeginDrag,
        onEndDrag,
        onDrag;

    /// <summary>Tells whether a press would do something, for the mouse cursor. Without it, nothing shows that the object takes presses.</summary>
    public Func<bool>? canPress;

    /// <summary>Returns the farthest of the objects that a drag of this one takes along.</summary>
    public Func<SceneObject?>? farthestMoved;

    /// <summary>Returns the object to which an arrow key leads from this one, or null to go to whatever lies there.</summary>
    public Func<Vector2, SceneObject?>? neighbour;

    bool selected;

    /// <summary>Returns the object's listener, and adds one if it has none.</summary>
    public static UIEventListener Get(SceneObject obj) => obj.GetOrAdd<UIEventListener>();

    public static UIEventListener CheckAndAddListener(SceneObject obj) => Get(obj);

    public PointerCursor CursorAt(PointerEvent mouse) => canPress?.Invoke() == true ? PointerCursor.Hand : PointerCursor.Arrow;

    SceneObject? IMovesOthers.FarthestMoved => farthestMoved?.Invoke();

    SceneObject? IKnowsNeighbours.Beside(Vector2 way) => neighbour?.Invoke(way);

    public void OnPointerClick(PointerEvent e) => onClick?.Invoke();

    public void OnPointerDown(PointerEvent e) => onPointerDown?.Invoke(e);

    public void OnPointerUp(PointerEvent e) => onPointerUp?.Invoke(e);

    public void OnPointerEnter(PointerEvent e) => onPointerEnter?.Invoke(e);

    public void OnPointerExit(PointerEvent e) => onPointerExit?.Invoke(e);

    public void OnBeginDrag(PointerEvent e) => onBeginDrag?.Invoke(e);

    public void OnDrag(PointerEvent e) => onDrag?.Invoke(e);

    public void OnEndDrag(PointerEvent e) => onEndDrag?.Invoke(e);

    public void OnSelect(bool selected)
    {
        this.selected = selected;
        if (selected)
            onSelect?.Invoke(Object);
    }

    protected override void OnUpdate()
    {
        if (selected)
            onUpdateSelect?.Invoke(Object);
    }

    protected override void OnDestroy()
    {
        onClick = null;
        onSelect = onUpdateSelect = null;
        onPointerDown = onPointerEnter = onPointerExit = onPointerUp = onBeginDrag = onEndDrag = onDrag = null;
    }
}
