namespace Pelvane;

/// <summary>
/// Shaped text. Shaping happens once, in em units, so wrapping and fitting only add up advances and can try many sizes cheaply. It needs no
/// GPU.
/// </summary>
public sealed class TextBlock
{
    /// <param name="At">The index of the glyph's character in the plain text.</param>
    /// <param name="Letter">The index of the glyph's shaping cluster, which a reader sees as one letter.</param>
    public readonly record struct Glyph(
        FontFace? Face,
        ushort Id,
        float Dx,
        float Dy,
        float Advance,
        int At,
        int Letter,
        bool IsRightToLeft,
        TextMark Mark
    );

    public readonly record struct Line(int From, int To, float Width);

    const float Smallest = 4;

    readonly FontSet fonts;
    readonly LineBreaker breaker;
    readonly bool isLabel;

    public RichText Source { get; }

    /// <summary>The glyphs in the order in which they are read.</summary>
    public List<Glyph> Glyphs { get; }
    public int LetterCount => Glyphs.Count == 0 ? 0 : Glyphs[^1].Letter + 1;
    public List<Line> Lines => breaker.Lines;

    /// <summary>The glyphs as they stand along each line from left to right.</summary>
    internal List<Glyph> Placed { get; private set; }
    public float Size { get; private set; }
    public float Width { get; private set; }
    public float LineHeight => Size * fonts.LineHeight * Spacing;
    public float Height => Lines.Count * LineHeight;
    public float Drop => fonts.Drop * Size;

    /// <summary>The factor on the line height.</summary>
    public float Spacing { get; set; } = 1;

    /// <param name="tags">Whether <see cref="RichText"/> tags are parsed.</param>
    public TextBlock(string marked, string language, bool bold, bool tags = true, TextAsset? spriteSheet = null)
    {
        fonts = FontSet.For(language, bold);
        isLabel = bold;
        Source = new(marked, tags);
        Placed = Glyphs = new TextShaper(Source, fonts, FontSet.For(language, bold: true), spriteSheet).Shape();
        breaker = new(Source.Plain, Glyphs, fonts.Language);
    }

    /// <summary>Wraps the text at a font size and a maximum width.</summary>
    /// <param name="balanced">Whether the lines should have about the same length.</param>
    /// <param name="anywhere">Whether a word that is too long for a line may be broken.</param>
    public TextBlock Wrap(float size, float width = float.MaxValue, bool balanced = false, bool anywhere = false)
    {
        Size = size;
        Width = Break(width / size, anywhere) * size;
        if (!balanced || Lines.Count < 2)
            return this;
        int lines = Lines.Count,
            split = breaker.SplitPhrases;
        float low = Width / size / 2,
            high = width / size; // A binary search finds the narrowest width that needs no more lines and splits no more phrases.
        for (int i = 0; i < 8; i++)
        {
            float middle = (low + high) / 2;
            breaker.Break(middle, anywhere);
            if (Lines.Count <= lines && breaker.SplitPhrases <= split)
                high = middle;
            else
                low = middle;
        }
        Width = Break(high, anywhere) * size;
        return this;
    }

    float Break(float limit, bool anywhere)
    {
        float width = breaker.Break(limit, anywhere);
        if (Glyphs.Exists(static glyph => glyph.IsRightToLeft))
            Placed = TurnWords();
        return width;
    }

    /// <summary>Turns round the words that run from right to left. What stands beside them stays, but such words in a row are turned together.</summary>
    List<Glyph> TurnWords()
    {
        List<Glyph> placed = [.. Glyphs];
        foreach (var line in Lines)
            for (int start = line.From, end; start < line.To; start = end)
            {
                end = start + 1;
                for (int i = end; placed[start].IsRightToLeft && i < line.To; i++)
                    if (placed[i].IsRightToLeft)
                        end = i + 1;
                    else if (!LineBreaks.IsSpace(Source.Plain[placed[i].At]))
                        break;
                placed.Reverse(start, end - start);
            }
        return placed;
    }

    /// <summary>The smallest fraction of its font size to which a label shrinks before it wraps.</summary>
    const float MinShrink = .8f;

    /// <summary>
    /// Fits the text into a box without truncating it, on as many lines as give the largest letters. A bold text is a label: it rather
    /// shrinks to 80 % than take a second line.
    /// </summary>
    /// <param name="keepsSize">Whether a bold text takes a second line as others do, so that headings of a list look alike.</param>
    public TextBlock Fit(float size, float width, float height, bool wraps, bool keepsSize = false)
    {
        // The leading above the first line and below the last may overflow the box.
        bool Fits() => Width <= width + .01f && Height - LineHeight + Size <= height + .01f;
        Wrap(size);
        if (Fits())
            return this;
        float unwrapped = size * Math.Min(width / Width, height / (Height - LineHeight + Size));
        if (!wraps || (isLabel && !keepsSize && unwrapped >= size * MinShrink))
            return Wrap(unwrapped);
        for (float s = size; ; s *= .96f)
        {
            if (unwrapped >= s)
                return Wrap(unwrapped);
            bool anywhere = s < size / 2; // Breaking a long word is better than making it unreadable.
            Wrap(s, width, anywhere: anywhere);
            if (Fits() || s < Smallest)
                return Wrap(s, width, balanced: true, anywhere);
        }
    }

    /// <summary>Wraps the text at a font size. What does not fit on the given number of lines makes way for dots.</summary>
    public TextBlock Cut(float size, float width, int lines)
    {
        if (Wrap(size, width, balanced: true, anywhere: true).Lines.Count <= lines)
            return this;
        TextBlock shown = this;
        int most = LetterCount - 1;
        for (int least = 0; least <= most; )
        {
            int letters = (least + most) / 2;
            string start = Source.Plain[..Glyphs.Find(glyph => glyph.Letter == letters).At].TrimEnd();
            var shorter = new TextBlock(start + "…", fonts.Language, isLabel, tags: false) { Spacing = Spacing }.Wrap(
                size,
                width,
                anywhere: true
            );
            if (shorter.Lines.Count > lines)
            {
                most = letters - 1;
                continue;
            }
            shown = shorter;
            least = letters + 1;
        }
        return shown;
    }

    /// <summary>Returns whether the text takes more than one line at this size and width.</summary>
    public bool NeedsLines(float size, float width, bool keepsSize = false) =>
        Wrap(size).Width * (isLabel && !keepsSize ? MinShrink : 1) > width;
}
