using System.Numerics;

namespace Pelvane;

/// <summary>
/// The picture that the game believes in. Its shape is chosen once; the window shows it as large as fits, so that no fact about
/// the screen changes when a player resizes the window.
/// </summary>
public sealed class Screen
{
    public static readonly Vector2 Reference = new(1080, 1920);

    /// <summary>In screen points: the reference always fits in.</summary>
    public Vector2 Size { get; }
    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>How much of the edges a phone's shape would take; developers can try it.</summary>
    public Border SafeArea { get; set; }

    /// <summary>Pixels of the window for one screen point: text is drawn at this size.</summary>
    public float PixelsPerPoint { get; set; } = 1;

    internal Screen(Vector2 shape) => Size = SizeOf(shape);

    /// <summary>The screen that a shape makes: 9:16, 9:20.</summary>
    public static Vector2 SizeOf(Vector2 shape)
    {
        float wanted = shape.X / shape.Y,
            reference = Reference.X / Reference.Y;
        return wanted > reference
            ? new(MathF.Round(Reference.Y * wanted), Reference.Y)
            : new(Reference.X, MathF.Round(Reference.X / wanted));
    }
}
