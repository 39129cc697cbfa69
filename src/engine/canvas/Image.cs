using System.Numerics;

namespace Pelvane;

/// <summary>
/// Draws a sprite in its rectangle, or a plain colour without one. The sprite's shadow margin extends beyond the rectangle.
/// </summary>
public class Image : Graphic, IShowsTexture
{
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            this.ExpectTexture();
        }
    }

    Texture? IShowsTexture.Shown => Sprite?.Texture;

    /// <summary>A temporary sprite that is drawn instead of <see cref="Sprite"/>, such as the face of a pressed button.</summary>
    [Runtime]
    public Sprite? SpriteOverride { get; set; }

    /// <summary>Whether the sprite keeps its aspect ratio and is fitted inside the rectangle.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>
    /// Whether the sprite keeps its aspect ratio and covers the rectangle. What reaches beyond is cut off, as evenly as possible around the
    /// sprite's pivot.
    /// </summary>
    public bool Covers { get; set; }

    /// <summary>Whether the middle between the sprite's borders is left out.</summary>
    public bool IsHollow { get; set; }

    public void SetNativeSize()
    {
        if (Sprite != null)
            Rect.Size =
                Sprite.Size
                - new Vector2(Sprite.Margin.Left + Sprite.Margin.Right, Sprite.Margin.Top + Sprite.Margin.Bottom) / Sprite.Density;
    }

    protected internal override void Draw(in Brush brush)
    {
        var area = Rect.Area;
        var shown = SpriteOverride ?? Sprite;
        if (shown is not { Destroyed: false, Texture.Destroyed: false } sprite)
        {
            if (shown == null)
                brush.Fill(Visible(area, brush.PixelsOf(area.Size)), Engine.Atlas.White, DrawColor);
            return;
        }
        var region = Engine.Atlas.Place(sprite);
        float density = sprite.Density;
        var m = sprite.Margin;
        if (KeepAspect)
        {
            var shape = sprite.Size - new Vector2(m.Left + m.Right, m.Top + m.Bottom) / density;
            var size = shape * Math.Min(area.Width / shape.X, area.Height / shape.Y);
            area = new(area.Centre - size / 2, size);
        }
        if (sprite.Border != default)
        {
            DrawSliced(
                brush,
                sprite,
                area.Shrink(new(-m.Left / density, -m.Top / density, -m.Right / density, -m.Bottom / density)),
                region
            );
            return;
        }
        if (m != default)
        {
            var scale = area.Size / (new Vector2(sprite.Width, sprite.Height) - new Vector2(m.Left + m.Right, m.Top + m.Bottom));
            area = area.Shrink(new(-m.Left * scale.X, -m.Top * scale.Y, -m.Right * scale.X, -m.Bottom * scale.Y));
        }
        if (!brush.IsSeen(area))
            return; // Its texture would be loaded for nothing, such as the wood beside a table that only very wide windows show.
        var shownPart = Covers ? Cut(region, sprite, area.Size) : region;
        brush.Fill(area, shownPart, DrawColor);
        if (brush.IsTurned)
            brush.FadeEdges(area, shownPart, DrawColor);
    }

    /// <summary>Widens a line that is a little thinner than a pixel in a small window. It would otherwise fall between two.</summary>
    static Rect Visible(Rect area, Vector2 pixels)
    {
        var size = area.Size / new Vector2(PartOfPixel(pixels.X), PartOfPixel(pixels.Y));
        return new(area.Centre - size / 2, size);
    }

    static float PartOfPixel(float length) => length is >= .5f and < 1 ? length : 1;

    /// <summary>Returns the part of a sprite that has the shape of its room.</summary>
    static Region Cut(in Region region, Sprite sprite, Vector2 room)
    {
        var size = sprite.Size;
        var part = room / (size * Math.Max(room.X / size.X, room.Y / size.Y));
        var corner = Vector2.Clamp(new Vector2(sprite.Pivot.X, 1 - sprite.Pivot.Y) - part / 2, Vector2.Zero, Vector2.One - part);
        return region.SubRegion(corner.X, corner.Y, corner.X + part.X, corner.Y + part.Y);
    }

    void DrawSliced(in Brush brush, Sprite sprite, Rect area, in Region region)
    {
        var b = sprite.Border;
        float density = sprite.Density;
        // Where the upper and the lower border meet, the ends are round, and stay so at every height.
        float ends = b.Top + b.Bottom >= sprite.Height ? area.Height * density / sprite.Height : 1;
        float wide = (b.Left + b.Right) / density * ends,
            high = (b.Top + b.Bottom) / density * ends;
        float shrinkX = wide > area.Width ? ends * area.Width / wide : ends,
            shrinkY = high > area.Height ? ends * area.Height / high : ends; // The borders shrink when the rectangle is too small for them.
        Span<float> xs = [area.Min.X, area.Min.X + b.Left / density * shrinkX, area.Max.X - b.Right / density * shrinkX, area.Max.X];
        Span<float> ys = [area.Max.Y, area.Max.Y - b.Top / density * shrinkY, area.Min.Y + b.Bottom / density * shrinkY, area.Min.Y];
        var (u0, u1) = Middle(b.Left / sprite.Width, 1 - b.Right / sprite.Width, (xs[2] - xs[1]) * density / sprite.Width);
        var (v0, v1) = Middle(b.Top / sprite.Height, 1 - b.Bottom / sprite.Height, (ys[1] - ys[2]) * density / sprite.Height);
        Span<(float From, float To)> us = [(0, b.Left / sprite.Width), (u0, u1), (1 - b.Right / sprite.Width, 1)];
        Span<(float From, float To)> vs = [(0, b.Top / sprite.Height), (v0, v1), (1 - b.Bottom / sprite.Height, 1)];
        for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
        {
            float left = xs[column],
                right = xs[column + 1];
            if (right <= left || ys[row] <= ys[row + 1] || (IsHollow && row == 1 && column == 1))
                continue;
            var (from, to) = us[column];
            brush.Fill(
                new(left, ys[row + 1], right - left, ys[row] - ys[row + 1]),
                region.SubRegion(from, vs[row].From, to, vs[row].To),
                DrawColor
            );
        }
    }

    /// <summary>Crops the middle slice when it is longer than its room. Squeezing it would sample a smaller mipmap and blur it.</summary>
    static (float From, float To) Middle(float from, float to, float room)
    {
        float less = Math.Max(0, to - from - room) / 2;
        return (from + less, to - less);
    }
}
