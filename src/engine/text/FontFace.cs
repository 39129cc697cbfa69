using HarfBuzzSharp;
using SkiaSharp;

namespace Pelvane;

/// <summary>A typeface that Skia (rasterising) and HarfBuzz (shaping) share from one memory-mapped file.</summary>
public sealed class FontFace
{
    static int opened;
    readonly SKFont font;
    readonly SKStreamAsset stream; // The stream must stay alive, because HarfBuzz reads its memory.

    internal SKTypeface Typeface { get; }
    internal Font Shaper { get; }

    /// <summary>The font units per em.</summary>
    internal float Em { get; }
    internal int Number { get; } = ++opened;

    public FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        font = new SKFont(typeface);
        stream = typeface.OpenStream(out int index); // One font collection may hold Japanese, Korean and Chinese faces.
        using var blob = new Blob(stream.GetMemoryBase(), (int)stream.Length, MemoryMode.ReadOnly);
        using var face = new HarfBuzzSharp.Face(blob, index);
        Em = face.UnitsPerEm;
        Shaper = new Font(face);
        Shaper.SetFunctionsOpenType();
    }

    public bool Has(int codepoint) => font.ContainsGlyph(codepoint);
}
