using System.Numerics;

namespace Pelvane;

/// <summary>
/// The area that the game draws on, measured in points. It takes the window's shape, from <see cref="Tallest"/> to
/// <see cref="Widest"/>, and always contains the <see cref="Reference"/> area. <see cref="Engine.Resize"/> changes it.
/// </summary>
public sealed class Screen
{
    public static readonly Vector2 Reference = new(1080, 1920);

    /// <summary>
    /// The limits of width divided by height. A window beyond them shows black bars. The widest is a maximised one on a monitor of 3440 x 1440.
    /// </summary>
    public const float Tallest = 9 / 21f,
        Widest = 64 / 25f;

    /// <summary>The width in points at which layouts change from upright to wide, about 11:10.</summary>
    const float WideFrom = 2100;

    /// <summary>
    /// The width in points that wide layouts keep to, so that tools stay near what they are for. It is that of a 16:9 window with a footer.
    /// </summary>
    public const float WidestLayout = 3600;

    /// <summary>The size in screen points. It always contains <see cref="Reference"/>.</summary>
    public Vector2 Size { get; internal set; }

    /// <summary>
    /// Whether screens show their wide layout, which has things beside each other that stand below each other in an upright window.
    /// Templates follow it with <see cref="WidePlace"/> and <see cref="WideChoice"/>.
    /// </summary>
    public bool IsWide => WidthWithoutFooter >= WideFrom;

    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>
    /// The width that the screen has without a <see cref="Footer"/>. Whatever chooses between layouts looks at it, so that none changes when a
    /// footer comes or goes.
    /// </summary>
    public float WidthWithoutFooter => SizeOf(Pixels).X;

    /// <summary>The insets that a phone's notch and corners would cover. Developers can set them to test layouts.</summary>
    public Border SafeArea { get; set; }

    /// <summary>The window pixels per screen point. Glyphs are rasterised at this scale.</summary>
    public float PixelsPerPoint { get; internal set; } = 1;

    /// <summary>
    /// The height in points of a strip of the window below the screen. The screen shrinks to make room, so what is drawn there, at
    /// negative heights, covers nothing. The strip takes no pointer input. <see cref="Engine.ReserveFooter"/> changes it.
    /// </summary>
    public float Footer { get; internal set; }

    /// <summary>The screen and its footer, which together fill the window's picture.</summary>
    public Rect WithFooter => new(0, -Footer, Width, Height + Footer);

    /// <summary>The size of the window's picture in pixels.</summary>
    internal Vector2 Pixels { get; set; }

    internal Screen(Vector2 shape) => Pixels = Size = SizeOf(shape);

    /// <summary>Returns the screen size that leaves a footer free in a picture of this shape.</summary>
    internal static Vector2 SizeAbove(float footer, Vector2 shape)
    {
        var whole = SizeOf(shape);
        float height = Math.Max(Reference.Y, whole.Y - footer);
        return new(MathF.Round(whole.X * (height + footer) / whole.Y), height);
    }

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
