using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Pelvane;

/// <summary>
/// Text as glyphs. It is shaped once, in units of its size; breaking it into lines and fitting it to a box are then sums over
/// the shaped glyphs, so trying twenty sizes costs microseconds. Needs no window.
/// </summary>
public sealed class TextBlock
{
    /// <param name="At">Index of its character in the plain text; several glyphs of one cluster share it.</param>
    public readonly record struct Glyph(Face? Face, ushort Id, float Dx, float Dy, float Advance, int At, TextMark Mark);
    public readonly record struct Line(int From, int To, float Width);

    const float IconAdvance = 1.2f;
    [ThreadStatic] static Buffer? shared;

    readonly FontSet fonts;
    readonly string text;

    public RichText Source { get; }
    public List<Glyph> Glyphs { get; } = [];
    public List<Line> Lines { get; } = [];
    public float Size { get; private set; }
    public float Width { get; private set; }
    public float LineHeight => Size * fonts.LineHeight * Spacing;
    public float Height => Lines.Count * LineHeight;
    public float Drop => fonts.Drop * Size;
    /// <summary>Lines further apart than usual.</summary>
    public float Spacing { get; set; } = 1;

    public TextBlock(string marked, string language, bool bold)
    {
        fonts = FontSet.For(language, bold);
        Source = new(marked);
        text = Source.Plain;
        Shape(FontSet.For(language, true));
    }

    void Shape(FontSet strong)
    {
        for (int i = 0; i < text.Length;)
        {
            var mark = Source.At(i);
            if (text[i] == RichText.IconCharacter) { Glyphs.Add(new(null, 0, 0, 0, (InlineIcons.Find(mark.Icon)?.Advance ?? IconAdvance) * mark.Scale, i++, mark)); continue; }
            if (text[i] == '\n') { Glyphs.Add(new(null, 0, 0, 0, 0, i++, mark)); continue; }
            var set = mark.Bold ? strong : fonts;
            Face? face = null;
            int end = i;
            while (end < text.Length && text[end] is not (RichText.IconCharacter or '\n') && Source.At(end) == mark)
            {
                int codepoint = char.IsHighSurrogate(text[end]) && end + 1 < text.Length && char.IsLowSurrogate(text[end + 1]) ? char.ConvertToUtf32(text[end], text[end + 1]) : text[end];
                var next = set.For(codepoint, face);
                if (face != null && next != face) break;
                face = next;
                end += codepoint > 0xffff ? 2 : 1;
            }
            var buffer = shared ??= new();
            buffer.ClearContents();
            buffer.AddUtf16(text.AsSpan(), i, end - i);         // the rest of the text is context
            buffer.GuessSegmentProperties();
            buffer.Direction = Direction.LeftToRight;
            buffer.Language = set.Shaping;                      // chooses Japanese, Korean or Chinese forms
            face!.Shaper.Shape(buffer);
            var infos = buffer.GetGlyphInfoSpan();
            var places = buffer.GetGlyphPositionSpan();
            float unit = mark.Scale / face.Em;
            for (int g = 0; g < infos.Length; g++)
                Glyphs.Add(new(face, (ushort)infos[g].Codepoint, places[g].XOffset * unit, places[g].YOffset * unit, places[g].XAdvance * unit, (int)infos[g].Cluster, mark));
            i = end;
        }
    }

    /// <summary>Breaks into lines no wider than this.</summary>
    public TextBlock Wrap(float size, float width = float.MaxValue, bool balanced = false)
    {
        Size = size;
        Width = Break(width / size) * size;
        if (!balanced || Lines.Count < 2) return this;
        int lines = Lines.Count;
        float low = Width / size / 2, high = width / size;      // the narrowest box with as many lines: no lonely last word
        for (int i = 0; i < 8; i++)
        {
            float middle = (low + high) / 2;
            Break(middle);
            if (Lines.Count <= lines) high = middle; else low = middle;
        }
        Width = Break(high) * size;
        return this;
    }

    /// <summary>The largest size at which the text fits the box: first one line down to 80 %, then more lines, then smaller still. Never cut.</summary>
    public TextBlock Fit(float size, float width, float height, bool wraps)
    {
        for (float s = size; s >= size * .8f; s *= .97f)
            if (Wrap(s).Width <= width && Height <= Math.Max(height, LineHeight)) return this;
        for (float s = wraps ? size : size * .8f; ; s *= .96f)
        {
            Wrap(s, wraps ? width : float.MaxValue);
            if (s < 8 || Width <= width && (Height <= height || !wraps)) return wraps ? Wrap(s, width, balanced: true) : this;
        }
    }

    float Break(float limit)
    {
        Lines.Clear();
        float widest = 0, x = 0, solid = 0, solidAtBreak = 0, xAtBreak = 0;
        int start = 0, lastBreak = -1;
        void End(int to, float width) { Lines.Add(new(start, to, width)); widest = Math.Max(widest, width); }
        for (int i = 0; i < Glyphs.Count; i++)
        {
            var g = Glyphs[i];
            if (text[g.At] == '\n')
            {
                End(i, solid);
                start = i + 1;
                (x, solid, lastBreak) = (0, 0, -1);
                continue;
            }
            if (i > start && g.At != Glyphs[i - 1].At && LineBreaks.Allowed(text, g.At, fonts.Language)) (lastBreak, xAtBreak, solidAtBreak) = (i, x, solid);
            x += g.Advance;
            if (text[g.At] != ' ') solid = x;                   // spaces at the end of a line take no room
            if (solid <= limit || lastBreak < 0) continue;
            End(lastBreak, solidAtBreak);
            start = lastBreak;
            (x, solid, lastBreak) = (x - xAtBreak, solid - xAtBreak, -1);
        }
        End(Glyphs.Count, solid);
        return widest;
    }
}
