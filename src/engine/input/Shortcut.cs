using System.Numerics;

namespace Pelvane;

/// <summary>
/// Lets keys press its object. Such a key does what a click on the object does, so it does nothing while the object is covered or hidden.
/// </summary>
public sealed class Shortcut : Component
{
    public List<KeyPress> Keys { get; set; } = [];

    /// <summary>
    /// Returns the point that a key presses, or null when nothing on the screen has this key. Of several objects, such as the buttons of a
    /// list, the uppermost is pressed.
    /// </summary>
    internal static Vector2? PointFor(KeyPress key) =>
        Engine
            .Objects.FindAll<Shortcut>()
            .Where(shortcut => shortcut.Keys.Contains(key))
            .Select(static shortcut => ScreenPlace.PointOn(shortcut.Object, out _))
            .MaxBy(static point => point?.Y);
}
