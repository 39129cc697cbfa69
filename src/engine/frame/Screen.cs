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

    /// <summary>In screen points: the reference always fits in.</summary>
    public Vector2 Size { get; internal set; }
    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>How much of the edges a phone's shape would take; developers can try it.</summary>
    public Border SafeArea { get; set; }

    /// <summary>Pixels of the window for one screen point: text is drawn at this size.</summary>
    public float PixelsPerPoint { get; internal set; } = 1;

    internal Screen(Vector2 shape) => Size = SizeOf(shape);

    /// <summary>The screen that a shape makes: 9:16, 9:20.</summary>
    public static Vector2 SizeOf(Vector2 shape)
    {
        float wanted = Math.Clamp(shape.X / shape.Y, Tallest, Widest),
            reference = Reference.X / Reference.Y;
        return wanted > reference
            ? new(MathF.Round(Reference.Y * wanted), Reference.Y)
            : new(Reference.X, MathF.Round(Reference.X / wanted));
    }
}
