using System.Numerics;

namespace Pelvane;

/// <summary>
/// The area that the game draws on, measured in points. It takes the window's shape, from <see cref="Tallest"/> to
/// <see cref="Widest"/>, and always contains the <see cref="Reference"/> area. <see cref="Engine.Resize"/> changes it.
/// </summary>
public sealed class Screen
{
    public static readonly Vector2 Reference = new(1080, 1920);

    /// <summary>The limits of width divided by height. A window beyond them shows black bars.</summary>
    public const float Tallest = 9 / 21f,
        Widest = 21 / 9f;

    /// <summary>The size in screen points. It always contains <see cref="Reference"/>.</summary>
    public Vector2 Size { get; internal set; }
    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>The insets that a phone's notch and corners would cover. Developers can set them to test layouts.</summary>
    public Border SafeArea { get; set; }

    /// <summary>The window pixels per screen point. Glyphs are rasterised at this scale.</summary>
    public float PixelsPerPoint { get; internal set; } = 1;

    internal Screen(Vector2 shape) => Size = SizeOf(shape);

    /// <summary>Returns the screen size for an aspect ratio such as 9:16 or 9:20.</summary>
    public static Vector2 SizeOf(Vector2 shape)
    {
        float wanted = Math.Clamp(shape.X / shape.Y, Tallest, Widest),
            reference = Reference.X / Reference.Y;
        return wanted > reference
            ? new(MathF.Round(Reference.Y * wanted), Reference.Y)
            : new(Reference.X, MathF.Round(Reference.X / wanted));
    }
}
