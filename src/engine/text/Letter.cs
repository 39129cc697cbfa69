using System.Numerics;

namespace Pelvane;

/// <summary>One letter of a text, which can be moved and coloured on its own until the text changes.</summary>
public sealed class Letter
{
    /// <summary>Whether the letter draws anything. It is false for spaces and line breaks.</summary>
    public bool IsVisible { get; init; }

    /// <summary>The colour that the text and its tags give the letter.</summary>
    public Color BaseColor { get; init; }
    public Vector2 Shift { get; set; }
    public Color? Color { get; set; }
}
