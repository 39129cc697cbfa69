using System.Numerics;

namespace Pelvane;

/// <summary>The state of one pointer. The mouse has id 0 and fingers count from 1. Positions are screen points.</summary>
public sealed class PointerEvent
{
    public long Id { get; internal init; }

    /// <summary>Whether it is a key that clicks what the keyboard has chosen.</summary>
    public bool IsKeyboard => Id == Input.KeyboardPointer;

    public Vector2 Position { get; internal set; }

    /// <summary>The screen's size at the last event.</summary>
    internal Vector2 Screen { get; set; }

    /// <summary>The movement since the last event.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public float PressTime { get; internal set; }

    /// <summary>Whether the press is meant for what it hits. Otherwise it may begin a drag, but clicks nothing (<see cref="PressSeries"/>).</summary>
    public bool Counts { get; internal set; }

    /// <summary>Whether the Shift key was held at the press.</summary>
    public bool Shift { get; internal set; }

    /// <summary>Whether the pointer is still where it was pressed, give or take a trembling hand.</summary>
    public bool IsAtPress => Vector2.Distance(Position, PressPosition) < Input.DragDistance;

    /// <summary>The object that was under the pointer when it was pressed.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that is under the pointer now.</summary>
    public SceneObject? Over { get; internal set; }
    public SceneObject? Dragged { get; internal set; }

    /// <summary>The camera of the pressed object, or null on an overlay canvas.</summary>
    public Camera? Camera { get; internal set; }
    public float Wheel { get; internal set; }
    public float WheelAcross { get; internal set; }
    public bool IsDown { get; internal set; }

    /// <summary>Marks the gesture as a real drag, so that no click follows.</summary>
    public void Claim() => IsClaimed = true;

    public bool IsClaimed { get; private set; }

    /// <summary>
    /// Whether the press ends without the player's will, because the window has lost the focus or the system has taken the touch. What was
    /// held then goes back to where it came from.
    /// </summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>Returns the pointer's position in a rectangle's local space, on overlay and camera canvases alike.</summary>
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
        IsClaimed = IsCancelled = DragBegun = false;
        DownHandler = ClickHandler = Dragged = Pressed = null;
    }
}
