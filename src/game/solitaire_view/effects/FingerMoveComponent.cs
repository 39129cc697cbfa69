namespace Zanth;

/// <summary>Lets the player drag a UI element around on its parent.</summary>
public sealed class FingerMoveComponent : Component, IDrag
{
    public void OnDrag(PointerEvent e)
    {
        if (Rect.Parent is RectTransform parent)
            Rect.LocalPosition = new(e.In(parent), Rect.LocalPosition.Z);
    }
}
