using SkiaSharp;

namespace Pelvane;

/// <summary>Draws shaped text on a Skia canvas, for images that are made on the CPU.</summary>
public static class TextOutline
{
    /// <summary>Draws the glyph outlines of the first line. The baseline starts at the origin, and y points down.</summary>
    public static void DrawLine(this SKCanvas canvas, TextBlock block, SKPaint paint)
    {
        float pen = 0;
        for (int i = block.Lines[0].From; i < block.Lines[0].To; i++)
        {
            var glyph = block.Placed[i];
            if (glyph.Face != null)
            {
                using var font = new SKFont(glyph.Face.Typeface, block.Size) { Hinting = SKFontHinting.None };
                using var outline = font.GetGlyphPath(glyph.Id);
                outline?.Offset(pen + glyph.Dx * block.Size, -glyph.Dy * block.Size);
                if (outline != null)
                    canvas.DrawPath(outline, paint);
            }
            pen += glyph.Advance * block.Size;
        }
    }
}
