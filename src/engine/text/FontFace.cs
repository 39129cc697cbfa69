using HarfBuzzSharp;
using SkiaSharp;

namespace Pelvane;

/// <summary>A typeface that Skia (rasterising) and HarfBuzz (shaping) share from one memory-mapped file.</summary>
public sealed class FontFace
{
    /// <summary>The tables of the formats in which fonts hold coloured glyphs.</summary>
    static readonly uint[] pictureTables = [Tag.Parse("CBDT"), Tag.Parse("COLR"), Tag.Parse("sbix"), Tag.Parse("SVG ")];

    static int opened;
    readonly SKFont font;
    readonly Dictionary<ushort, bool> pictures = [];
    readonly SKStreamAsset stream; // The stream must stay alive, because HarfBuzz reads its memory.

    internal SKTypeface Typeface { get; }
    internal Font Shaper { get; }

    /// <summary>The font units per em.</summary>
    internal float Em { get; }
    internal int Number { get; } = ++opened;

    /// <summary>Whether glyphs may be pictures, as those of emoji are.</summary>
    internal bool HasPictures { get; }

    public FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        HasPictures = typeface.TryGetTableTags(out uint[]? tables) && tables.Intersect(pictureTables).Any();
        font = new SKFont(typeface);
        stream = typeface.OpenStream(out int index); // One font collection may hold Japanese, Korean and Chinese faces.
        using var blob = new Blob(stream.GetMemoryBase(), (int)stream.Length, MemoryMode.ReadOnly);
        using var face = new HarfBuzzSharp.Face(blob, index);
        Em = face.UnitsPerEm;
        Shaper = new Font(face);
        Shaper.SetFunctionsOpenType();
    }

    public bool Has(int codepoint) => font.ContainsGlyph(codepoint);

    /// <summary>Returns whether a glyph has colours of its own.</summary>
    internal bool IsPicture(ushort glyph) =>
        pictures.TryGetValue(glyph, out bool isPicture) ? isPicture : pictures[glyph] = GlyphCache.HasColours(this, glyph);
}
