using System.Numerics;

namespace Pelvane;

/// <summary>One letter of a text, to be moved, coloured or hidden by itself until the text says something else.</summary>
public sealed class Letter
{
    /// <summary>False for blanks and line ends.</summary>
    public bool IsVisible { get; init; }

    /// <summary>What the text and its tags give it.</summary>
    public Color BaseColor { get; init; }
    public Vector2 Shift { get; set; }
    public Color? Color { get; set; }
}
