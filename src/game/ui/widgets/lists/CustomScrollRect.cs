namespace Tovak.Common;

/// <summary>A scroll view with callbacks for the start and end of a drag.</summary>
public sealed class CustomScrollRect : ScrollView
{
    Action<PointerEvent>? onBeginDragCall,
        onEndDragCall;

    [Unused]
    public void SetOnBeginDragCall(Action<PointerEvent>? callback) => onBeginDragCall = callback;

    [Unused]
    public void SetOnEndDragCall(Action<PointerEvent>? callback) => onEndDragCall = callback;

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        onBeginDragCall?.Invoke(e);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        onEndDragCall?.Invoke(e);
    }
}
