using HarfBuzzSharp;
using SkiaSharp;

namespace Pelvane;

/// <summary>One typeface, known to Skia (drawing) and HarfBuzz (shaping) from the same mapped file.</summary>
public sealed class FontFace
{
    static int opened;
    readonly SKFont font;
    readonly SKStreamAsset stream; // HarfBuzz reads its memory: it must stay alive

    internal SKTypeface Typeface { get; }
    internal Font Shaper { get; }

    /// <summary>Shaping units of one text size.</summary>
    internal float Em { get; }
    internal int Number { get; } = Interlocked.Increment(ref opened);

    public FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        font = new SKFont(typeface);
        stream = typeface.OpenStream(out int index); // one file may hold Japanese, Korean and Chinese
        using var blob = new Blob(stream.GetMemoryBase(), (int)stream.Length, MemoryMode.ReadOnly);
        using var face = new HarfBuzzSharp.Face(blob, index);
        Em = face.UnitsPerEm;
        Shaper = new Font(face);
        Shaper.SetFunctionsOpenType();
    }

    public bool Has(int codepoint) => font.ContainsGlyph(codepoint);
}
