using System.Numerics;

namespace Pelvane;

/// <summary>What one pointer does: the mouse is number 0, fingers count from 1. Positions are screen points.</summary>
public sealed class PointerEvent
{
    public long Id { get; internal init; }
    public Vector2 Position { get; internal set; }

    /// <summary>Since the last notice.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public float PressTime { get; internal set; }

    /// <summary>What lay under the pointer when it was pressed.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>What lies under it now.</summary>
    public SceneObject? Over { get; internal set; }
    public SceneObject? Dragged { get; internal set; }

    /// <summary>The camera of what was pressed; null on an overlay canvas.</summary>
    public Camera? Camera { get; internal set; }
    public float Wheel { get; internal set; }
    public bool IsDown { get; internal set; }

    /// <summary>The drag is more than a jittery tap: no click follows.</summary>
    public void Claim() => IsClaimed = true;

    public bool IsClaimed { get; private set; }

    /// <summary>Where it is in the rectangle's own space, however the canvas is seen.</summary>
    public Vector2 In(RectTransform rect)
    {
        if (Camera == null)
            return rect.ToLocal2D(Position);
        var world = Camera.FromScreen(new(Position, Camera.Transform.ToLocalPoint(rect.Position).Z));
        return rect.ToLocal2D(new(world.X, world.Y));
    }

    internal SceneObject? DownHandler,
        ClickHandler;
    internal bool DragBegun;

    internal void Reset()
    {
        IsClaimed = DragBegun = false;
        DownHandler = ClickHandler = Dragged = Pressed = null;
    }
}
