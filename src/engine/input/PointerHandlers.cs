namespace Pelvane;

// Components implement these interfaces to receive pointer events. An event bubbles up to the nearest object that handles it.

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent e);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent e);
}

/// <summary>Called on the drag target at the press, before any movement, so that a moving list can stop under the finger.</summary>
public interface IDragPress
{
    void OnDragPress(PointerEvent e);
}

public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent e);
}

public interface IDrag
{
    void OnDrag(PointerEvent e);
}

public interface IEndDrag
{
    void OnEndDrag(PointerEvent e);
}

public interface IWheel
{
    void OnWheel(PointerEvent e);
}

/// <summary>Hears a wheel that is tilted to the side, and two fingers that move there on a touchpad.</summary>
public interface IWheelAcross
{
    void OnWheelAcross(PointerEvent e);
}
