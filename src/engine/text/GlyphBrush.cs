using System.Numerics;

namespace Pelvane;

/// <summary>
/// Draws glyphs from the atlas. In a text that is neither rotated nor scaled, they snap to whole pixels vertically and to quarter pixels
/// horizontally, for crisp stems and even spacing.
/// </summary>
readonly struct GlyphBrush
{
    /// <summary>
    /// An object that is enlarged by more than this gets larger glyphs, in a few steps. Panels and buttons that spring a little further keep
    /// theirs, since new ones take time.
    /// </summary>
    const float Enlarged = 1.15f,
        StepsPerPoint = 8;

    readonly Brush brush;
    readonly Vector2 origin;
    readonly float size,
        scale,
        pixel;
    readonly bool snaps;

    /// <param name="size">The font size in points.</param>
    public GlyphBrush(in Brush brush, float size)
    {
        this.brush = brush;
        this.size = size;
        scale = Engine.Screen.PixelsPerPoint * (brush.Scale > Enlarged ? MathF.Ceiling(brush.Scale * StepsPerPoint) / StepsPerPoint : 1);
        pixel = 1 / scale;
        snaps = brush.IsAxisAligned;
        origin = snaps ? brush.ToScreen(0, 0) : Vector2.Zero;
    }

    /// <summary>Returns the height of the baseline that lies nearest to a pixel row.</summary>
    public float Snap(float baseline) => snaps ? MathF.Round((baseline + origin.Y) * scale) * pixel - origin.Y : baseline;

    /// <param name="pen">The start of the glyph on the baseline.</param>
    /// <param name="moved">The shift of the letter, which is not snapped, so that it moves smoothly.</param>
    public void Fill(in TextBlock.Glyph glyph, Vector2 pen, Vector2 moved, Color colour)
    {
        const int quarters = 4;
        float x = (pen.X + glyph.Dx * size + origin.X) * scale,
            wholeX = MathF.Floor(x);
        int quarterSize = (int)MathF.Round(size * glyph.Mark.Scale * scale * quarters),
            quarterShift = snaps ? (int)((x - wholeX) * quarters) : 0;
        var drawn = GlyphCache.Find(new(glyph.Face!, glyph.Id, quarterSize, quarterShift));
        if (drawn.Width == 0)
            return;
        float left = ((snaps ? wholeX : x) + drawn.Left) * pixel - origin.X,
            bottom = pen.Y + glyph.Dy * size + (drawn.Top - drawn.Height) * pixel;
        brush.Fill(new(left + moved.X, bottom + moved.Y, drawn.Width * pixel, drawn.Height * pixel), drawn.Region, colour);
    }
}
