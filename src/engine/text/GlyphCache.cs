using SkiaSharp;

namespace Pelvane;

/// <summary>Rasterises glyphs into the atlas, once for each pixel size and subpixel offset.</summary>
static class GlyphCache
{
    /// <summary>The cache key of a glyph. Size and shift are in quarter pixels.</summary>
    public readonly record struct Key(FontFace Face, ushort Id, int Size, int Shift)
    {
        // The key is packed into one number, because it is looked up thousands of times a frame.
        public ulong Packed => (ulong)Face.Number << 56 | (ulong)Id << 40 | (ulong)(Size & 0x3fff) << 2 | (uint)Shift;
    }

    /// <summary>A rasterised glyph. Left and Top are the pixels from the pen position to its upper left corner.</summary>
    public readonly record struct Drawn(Region Region, short Left, short Top, short Width, short Height);

    static readonly Dictionary<ulong, Drawn> glyphs = [];
    static (Atlas? Atlas, int Age) kept;

    public static Drawn Find(in Key key)
    {
        if (kept != (Engine.Atlas, Engine.Atlas.Generation))
        {
            glyphs.Clear();
            kept = (Engine.Atlas, Engine.Atlas.Generation);
        }
        return glyphs.TryGetValue(key.Packed, out var glyph) ? glyph : glyphs[key.Packed] = Draw(key);
    }

    static Drawn Draw(in Key key)
    {
        using var font = new SKFont(key.Face.Typeface, key.Size / 4f)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
        };
        using var path = font.GetGlyphPath(key.Id);
        if (path == null || path.IsEmpty)
            return default;
        const int margin = 1;
        var box = path.Bounds;
        int x = (int)MathF.Floor(box.Left - margin),
            y = (int)MathF.Floor(box.Top - margin);
        int width = (int)MathF.Ceiling(box.Right + margin + 1) - x,
            height = (int)MathF.Ceiling(box.Bottom + margin) - y;
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(-x + key.Shift / 4f, -y);
        using (var paint = new SKPaint { IsAntialias = true, Color = SKColors.White })
            surface.Canvas.DrawPath(path, paint);
        surface.Flush();
        using var pixels = surface.PeekPixels();
        return new(
            Engine.Atlas.Place(width, height, pixels.GetPixelSpan(), pixels.RowBytes),
            (short)x,
            (short)-y,
            (short)width,
            (short)height
        );
    }
}
