using SkiaSharp;

namespace Pelvane;

/// <summary>Pictures of letters. Each is drawn once for each size, at the true pixel size.</summary>
static class GlyphCache
{
    /// <summary>Lengths are quarter pixels.</summary>
    public readonly record struct Key(FontFace Face, ushort Id, int Size, int Shift)
    {
        // Asked thousands of times a frame: one number is the fastest key.
        public ulong Packed => (ulong)Face.Number << 56 | (ulong)Id << 40 | (ulong)(Size & 0x3fff) << 2 | (uint)Shift;
    }

    /// <summary>Pixels from the pen: right and up to the upper left corner.</summary>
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
