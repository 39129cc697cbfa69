using SkiaSharp;

namespace Pelvane;

/// <summary>Words for pictures that are made without the graphics card.</summary>
public static class TextOutline
{
    /// <summary>The letters of the first line, from the origin to the right and standing on it; y runs down.</summary>
    public static void DrawLine(this SKCanvas canvas, TextBlock block, SKPaint paint)
    {
        float pen = 0;
        for (int i = block.Lines[0].From; i < block.Lines[0].To; i++)
        {
            var glyph = block.Glyphs[i];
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
