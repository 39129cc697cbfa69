using System.Numerics;

namespace Pelvane;

public enum InputKind
{
    PointerDown,
    PointerMove,
    PointerUp,
    PointerCancel,
    PointerLeave,
    Wheel,
    KeyDown,
    KeyUp,
    Text,
    Composing,
    FocusLost,
    FocusGained,
    Hidden,
    Shown,

    /// <summary>The computer has slept with the window in sight. It may have woken by itself.</summary>
    Woken,
}

public enum Key
{
    None,
    Escape,
    Enter,
    Tab,
    Space,
    LShift,
    Back,
    Delete,
    Insert,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
}

/// <param name="IsRepeated">Whether this is an auto-repeat of a held key.</param>
public readonly record struct KeyPress(Key Key, bool Shift = false, bool Control = false, bool IsRepeated = false)
{
    const string ControlName = "Ctrl";

    /// <summary>The direction of an arrow key, or zero for any other key.</summary>
    public Vector2 Direction =>
        Key switch
        {
            Key.Left => new(-1, 0),
            Key.Right => new(1, 0),
            Key.Up => new(0, 1),
            Key.Down => new(0, -1),
            _ => default,
        };

    /// <summary>Parses a key as templates write it, such as "Ctrl+Z".</summary>
    /// <exception cref="FormatException">There is no such key.</exception>
    public static KeyPress Parse(string text)
    {
        var names = text.Split('+');
        return Enum.TryParse(names[^1], out Key key) && names[..^1].All(static name => name is ControlName or nameof(Shift))
            ? new(key, names.Contains(nameof(Shift)), names.Contains(ControlName))
            : throw new FormatException($"\"{text}\": a key such as F2 or Ctrl+Z");
    }
}

/// <summary>One raw input event. Positions are screen points from the lower left.</summary>
/// <param name="WheelAcross">How far the wheel was tilted to the right, or two fingers have moved there on a touchpad.</param>
/// <param name="Clicks">The number of a press in a quick series at one place: 2 for the second press of a double click.</param>
/// <param name="Seconds">The window system's timestamp of a press.</param>
/// <param name="Shift">Whether the Shift key is held at a press.</param>
public readonly record struct InputEvent(
    InputKind Kind,
    Vector2 Position = default,
    long Pointer = 0,
    KeyPress Key = default,
    string Text = "",
    float Wheel = 0,
    float WheelAcross = 0,
    int Clicks = 1,
    double? Seconds = null,
    bool Shift = false
);
