namespace Pelvane;

/// <summary>
/// Breaks shaped text into lines. A line ends between two phrases if it can, else at any place where the language allows a break, and only
/// then within a word.
/// </summary>
sealed class LineBreaker(string text, List<TextBlock.Glyph> glyphs, string language)
{
    /// <param name="Next">The first glyph of the next line.</param>
    /// <param name="Width">The line's width without trailing spaces.</param>
    readonly record struct LineEnd(int Next, float Width);

    /// <summary>The first glyph of the line that is being filled.</summary>
    int start;

    /// <summary>The line's width so far, with and without trailing spaces.</summary>
    float width,
        solidWidth;

    /// <summary>The last places where the line may end: between two phrases, and at all.</summary>
    LineEnd? phraseEnd,
        anyEnd;

    public List<TextBlock.Line> Lines { get; } = [];

    /// <summary>How many lines end inside a phrase or a word.</summary>
    public int SplitPhrases { get; private set; }

    /// <param name="limit">The longest line, in the unit of the glyphs' advances.</param>
    /// <param name="splitsWords">Whether a word that is longer than a line is broken. Otherwise it sticks out.</param>
    /// <returns>The width of the widest line.</returns>
    public float Break(float limit, bool splitsWords)
    {
        Lines.Clear();
        SplitPhrases = 0;
        BeginLine(0);
        for (int i = 0; i < glyphs.Count; i++)
        {
            if (text[glyphs[i].At] == '\n')
            {
                EndLine(i, solidWidth);
                BeginLine(i + 1);
                continue;
            }
            NoteLineEnds(i);
            if (splitsWords && anyEnd == null && IsLetterTooMany(i, limit))
            {
                SplitPhrases++;
                EndLine(i, solidWidth);
                BeginLine(i);
            }
            Add(glyphs[i]);
            if (solidWidth <= limit || (phraseEnd ?? anyEnd) is not { } end)
                continue;
            if (phraseEnd == null)
                SplitPhrases++;
            EndLine(end.Next, end.Width);
            BeginLine(end.Next);
            i = end.Next - 1; // The rest is measured again, since the new line may have to end within it.
        }
        EndLine(glyphs.Count, solidWidth);
        return Lines.Max(static line => line.Width);
    }

    void BeginLine(int glyph)
    {
        start = glyph;
        width = solidWidth = 0;
        phraseEnd = anyEnd = null;
    }

    void EndLine(int next, float width) => Lines.Add(new(start, next, width));

    /// <summary>Notes whether the line may end before a glyph.</summary>
    void NoteLineEnds(int i)
    {
        int at = glyphs[i].At;
        if (i == start || at == glyphs[i - 1].At || !LineBreaks.Allowed(text, at, language))
            return;
        anyEnd = new(i, solidWidth);
        if (LineBreaks.EndsPhrase(text, at, language))
            phraseEnd = anyEnd;
    }

    bool IsLetterTooMany(int i, float limit) =>
        i > start
        && glyphs[i].Letter != glyphs[i - 1].Letter
        && !LineBreaks.IsSpace(text[glyphs[i].At])
        && width + glyphs[i].Advance > limit;

    void Add(in TextBlock.Glyph glyph)
    {
        width += glyph.Advance;
        if (!LineBreaks.IsSpace(text[glyph.At]))
            solidWidth = width;
    }
}
