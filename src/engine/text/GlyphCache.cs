using System.Runtime.InteropServices;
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
        using var surface = Rasterise(key, out int x, out int y);
        if (surface == null)
            return default;
        using var pixels = surface.PeekPixels();
        return new(
            Engine.Atlas.Place(pixels.Width, pixels.Height, pixels.GetPixelSpan(), pixels.RowBytes),
            (short)x,
            (short)-y,
            (short)pixels.Width,
            (short)pixels.Height
        );
    }

    /// <summary>Returns whether a glyph that is drawn in white has other colours, as emoji do.</summary>
    public static bool HasColours(FontFace face, ushort glyph)
    {
        const int size = 16 * 4;
        using var surface = Rasterise(new(face, glyph, size, Shift: 0), out _, out _);
        if (surface == null)
            return false;
        using var pixels = surface.PeekPixels();
        foreach (uint pixel in MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()))
            if (pixel != (pixel & 0xff) * 0x01010101)
                return true;
        return false;
    }

    /// <summary>Draws a glyph in white. The result is null for one without a picture, such as a space.</summary>
    /// <param name="x">The pixels from the pen position to the left edge.</param>
    /// <param name="y">The pixels from the baseline down to the upper edge.</param>
    static SKSurface? Rasterise(in Key key, out int x, out int y)
    {
        using var font = new SKFont(key.Face.Typeface, key.Size / 4f)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
        };
        // The glyphs of emoji fonts are pictures or coloured layers, of which there is no path.
        using var path = key.Face.HasPictures ? null : font.GetGlyphPath(key.Id);
        var box = path?.Bounds ?? default;
        if (key.Face.HasPictures)
            font.MeasureText([key.Id], out box);
        const int margin = 1;
        x = (int)MathF.Floor(box.Left - margin);
        y = (int)MathF.Floor(box.Top - margin);
        if (box.IsEmpty)
            return null;
        int width = (int)MathF.Ceiling(box.Right + margin + 1) - x,
            height = (int)MathF.Ceiling(box.Bottom + margin) - y;
        var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(-x + key.Shift / 4f, -y);
        using (var paint = new SKPaint { IsAntialias = true, Color = SKColors.White })
            if (path != null)
                surface.Canvas.DrawPath(path, paint);
            else
            {
                using var glyph = SKTextBlob.Create(MemoryMarshal.AsBytes([key.Id]), SKTextEncoding.GlyphId, font);
                surface.Canvas.DrawText(glyph, 0, 0, paint);
            }
        surface.Flush();
        return surface;
    }
}
