using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Pelvane;

/// <summary>
/// Turns a text into glyphs, in the order in which it is read. It is cut into runs of one style, font face and direction, and HarfBuzz shapes
/// each run.
/// </summary>
/// <param name="strong">The fonts of what stands in bold tags.</param>
sealed class TextShaper(RichText source, FontSet fonts, FontSet strong, TextAsset? spriteSheet)
{
    /// <summary>The room of an icon that is missing, as a fraction of the font size.</summary>
    const float MissingIconAdvance = 1.2f;

    static Buffer? shared;

    readonly string text = source.Plain;
    readonly List<TextBlock.Glyph> glyphs = [];
    int letters;

    public List<TextBlock.Glyph> Shape()
    {
        for (int at = 0; at < text.Length; )
        {
            var mark = source.At(at);
            if (text[at] == RichText.IconCharacter)
                AddWithoutFace(at++, mark, InlineIcons.Find(spriteSheet, mark.Icon)?.Advance ?? MissingIconAdvance);
            else if (text[at] == '\n')
                AddWithoutFace(at++, mark, advance: 0);
            else
            {
                var set = mark.Bold ? strong : fonts;
                var (face, end) = FindRun(at, mark, set);
                ShapeRun(at, end, mark, face, set.Shaping);
                at = end;
            }
        }
        return glyphs;
    }

    void AddWithoutFace(int at, in TextMark mark, float advance) =>
        glyphs.Add(new(null, 0, 0, 0, advance * mark.Scale, at, letters++, IsRightToLeft: false, mark));

    /// <summary>Returns the face of the character at an index, and where the run ends that has the same face and style.</summary>
    (FontFace Face, int End) FindRun(int start, in TextMark mark, FontSet set)
    {
        FontFace? face = null;
        int end = start;
        while (
            end < text.Length
            && text[end] is not (RichText.IconCharacter or '\n')
            && source.At(end) == mark
            && IsRightToLeft(text[end]) == IsRightToLeft(text[start])
        )
        {
            bool isPair = char.IsHighSurrogate(text[end]) && end + 1 < text.Length && char.IsLowSurrogate(text[end + 1]);
            int length = isPair ? 2 : 1;
            bool isPicture = end + length < text.Length && text[end + length] == FontSet.PictureMark;
            var next = set.For(isPair ? char.ConvertToUtf32(text[end], text[end + 1]) : text[end], face, isPicture);
            if (face != null && next != face)
                break;
            face = next;
            end += length;
        }
        return (face!, end);
    }

    /// <summary>Whether a character belongs to a word in Hebrew, Arabic or a script like them. The game speaks none of these languages, but players have such names.</summary>
    static bool IsRightToLeft(char c) =>
        c is >= '\u0590' and <= '\u08ff' or >= '\ufb1d' and <= '\ufdff' or >= '\ufe70' and <= '\ufefc' && !char.IsDigit(c);

    void ShapeRun(int start, int end, in TextMark mark, FontFace face, Language language)
    {
        var buffer = shared ??= new();
        buffer.ClearContents();
        buffer.AddUtf16(text.AsSpan(), start, end - start); // The rest of the text is shaping context.
        buffer.GuessSegmentProperties();
        bool isRightToLeft = IsRightToLeft(text[start]);
        buffer.Direction = isRightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.Language = language; // It selects Japanese, Korean or Chinese glyph forms.
        face.Shaper.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        float unit = mark.Scale / face.Em;
        // HarfBuzz returns the glyphs from left to right in either case.
        int first = isRightToLeft ? infos.Length - 1 : 0,
            step = isRightToLeft ? -1 : 1;
        for (int i = first; i >= 0 && i < infos.Length; i += step)
        {
            if (i == first || infos[i].Cluster != infos[i - step].Cluster)
                letters++;
            ushort glyph = (ushort)infos[i].Codepoint;
            glyphs.Add(
                new(
                    face,
                    glyph,
                    places[i].XOffset * unit,
                    places[i].YOffset * unit,
                    places[i].XAdvance * unit,
                    (int)infos[i].Cluster,
                    letters - 1,
                    isRightToLeft,
                    face.HasPictures && face.IsPicture(glyph) ? mark with { Color = Color.White with { A = mark.Color?.A ?? 1 } } : mark
                )
            );
        }
    }
}
