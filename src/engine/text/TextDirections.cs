using System.Globalization;

namespace Pelvane;

/// <summary>
/// The writing directions in a text that has right-to-left letters, such as Hebrew or Arabic. They follow the Unicode bidirectional
/// algorithm, without its control characters.
/// </summary>
sealed class TextDirections
{
    enum Kind : byte
    {
        Neutral,
        Left,
        Right,

        /// <summary>A right-to-left letter after which European digits count as Arabic ones.</summary>
        Arabic,
        Digit,
        ArabicDigit,

        /// <summary>A plus or minus.</summary>
        Sign,

        /// <summary>A comma, full stop, colon or slash, which may stand inside a number.</summary>
        Separator,

        /// <summary>A sign such as % or €, which belongs to the number beside it.</summary>
        Unit,

        /// <summary>An accent, which goes with the letter before it.</summary>
        Mark,
    }

    readonly string text;
    readonly Kind[] kinds;

    /// <summary>
    /// The levels of the characters: odd ones run from right to left, and a higher one is embedded in a lower one. A line break, and the end of
    /// the text, have the level of the paragraph before them.
    /// </summary>
    readonly byte[] levels;

    /// <summary>Returns null for a text that runs from left to right only.</summary>
    public static TextDirections? Of(string text)
    {
        var letters = text.AsSpan();
        if (!letters.ContainsAnyExceptInRange('\0', '\u058f')) // One look is enough for the Latin, Greek and Cyrillic scripts.
            return null;
        return
            letters.ContainsAnyInRange('\u0590', '\u08ff')
            || letters.ContainsAnyInRange('\ufb1d', '\ufdff')
            || letters.ContainsAnyInRange('\ufe70', '\ufefc')
            || letters.ContainsAnyInRange('\ud802', '\ud803')
            || letters.ContainsAnyInRange('\ud83a', '\ud83b')
            ? new(text)
            : null;
    }

    TextDirections(string text)
    {
        this.text = text;
        kinds = new Kind[text.Length];
        levels = new byte[text.Length + 1];
        for (int start = 0, end; start <= text.Length; start = end + 1)
        {
            end = EndOfParagraph(start);
            for (int i = start; i < end; i++)
                kinds[i] = KindOf(i);
            // The first letter decides how a paragraph runs.
            int first = kinds.AsSpan(start, end - start).IndexOfAny(Kind.Left, Kind.Right, Kind.Arabic);
            var paragraph = first < 0 || kinds[start + first] == Kind.Left ? Kind.Left : Kind.Right;
            ResolveDigits(start, end, paragraph);
            ResolveBrackets(start, end, paragraph);
            ResolveNeutrals(start, end, paragraph);
            for (int i = start; i < end; i++)
                levels[i] = (byte)(
                    kinds[i] == Kind.Right ? 1
                    : kinds[i] == Kind.Left && paragraph == Kind.Left ? 0
                    : 2
                );
            levels[end] = (byte)(paragraph == Kind.Right ? 1 : 0);
        }
    }

    int EndOfParagraph(int at) => text.IndexOf('\n', at) is >= 0 and var end ? end : text.Length;

    public bool IsRightToLeft(int at) => levels[at] % 2 == 1;

    public bool IsParagraphRightToLeft(int at) => IsRightToLeft(EndOfParagraph(at));

    /// <summary>Returns where the run ends that has the same direction as the character at an index.</summary>
    public int EndOfRun(int at)
    {
        int length = levels.AsSpan(at, text.Length - at).IndexOfAnyExcept(levels[at]);
        return length < 0 ? text.Length : at + length;
    }

    /// <summary>Returns the glyphs' indices in the order in which they stand on their lines, from left to right.</summary>
    public int[] Arrange(List<TextBlock.Glyph> glyphs, List<TextBlock.Line> lines)
    {
        int[] order = [.. Enumerable.Range(0, glyphs.Count)];
        foreach (var line in lines)
            for (int level = 2; level > 0; level--)
            for (int i = line.From; i < line.To; i++)
            {
                int start = i;
                while (i < line.To && levels[glyphs[i].At] >= level)
                    i++;
                Array.Reverse(order, start, i - start);
            }
        return order;
    }

    /// <summary>Finds the numbers with what belongs to them, and lets accents follow their letters.</summary>
    void ResolveDigits(int start, int end, Kind paragraph)
    {
        var letter = paragraph;
        for (int i = start; i < end; i++)
        {
            if (kinds[i] == Kind.Mark)
                kinds[i] = i > start ? kinds[i - 1] : paragraph;
            if (kinds[i] is Kind.Left or Kind.Right or Kind.Arabic)
                letter = kinds[i];
            else if (kinds[i] == Kind.Digit && letter == Kind.Arabic)
                kinds[i] = Kind.ArabicDigit;
        }
        for (int i = start + 1; i < end - 1; i++)
            if (
                kinds[i - 1] == kinds[i + 1]
                && (kinds[i], kinds[i - 1]) is (Kind.Sign or Kind.Separator, Kind.Digit) or (Kind.Separator, Kind.ArabicDigit)
            )
                kinds[i] = kinds[i - 1];
        for (int i = start + 1; i < end; i++)
            if (kinds[i] == Kind.Unit && kinds[i - 1] == Kind.Digit)
                kinds[i] = Kind.Digit;
        for (int i = end - 2; i >= start; i--)
            if (kinds[i] == Kind.Unit && kinds[i + 1] == Kind.Digit)
                kinds[i] = Kind.Digit;
        letter = paragraph;
        for (int i = start; i < end; i++)
        {
            if (kinds[i] == Kind.Arabic)
                kinds[i] = Kind.Right;
            if (kinds[i] is Kind.Left or Kind.Right)
                letter = kinds[i];
            else if (kinds[i] == Kind.Digit && letter == Kind.Left)
                kinds[i] = Kind.Left;
        }
    }

    /// <summary>Gives both brackets of a pair the same direction, so that they stand around what is between them.</summary>
    void ResolveBrackets(int start, int end, Kind paragraph)
    {
        const string brackets = "([{)]}";
        List<int> opened = [];
        SortedList<int, int> pairs = [];
        for (int i = start; i < end; i++)
        {
            int type = brackets.IndexOf(text[i]);
            if (type is >= 0 and < 3)
                opened.Add(i);
            if (type < 3 || opened.FindLastIndex(at => text[at] == brackets[type - 3]) is not (>= 0 and var match))
                continue;
            pairs.Add(opened[match], i);
            opened.RemoveRange(match, opened.Count - match);
        }
        foreach (var (open, close) in pairs)
        {
            var inside = Sides(open + 1, close);
            if (inside.Any())
                kinds[open] = kinds[close] = inside.Contains(paragraph) ? paragraph : Sides(start, open).LastOrDefault(paragraph);
        }
    }

    IEnumerable<Kind> Sides(int start, int end) => kinds[start..end].Where(HasSide).Select(Side);

    /// <summary>Gives spaces and punctuation the direction of what stands on both sides, or else that of the paragraph.</summary>
    void ResolveNeutrals(int start, int end, Kind paragraph)
    {
        var before = paragraph;
        for (int i = start; i < end; i++)
        {
            int from = i;
            while (i < end && !HasSide(kinds[i]))
                i++;
            var after = i == end ? paragraph : Side(kinds[i]);
            kinds.AsSpan(from, i - from).Fill(before == after ? before : paragraph);
            before = after;
        }
    }

    static bool HasSide(Kind kind) => kind is Kind.Left or Kind.Right or Kind.Digit or Kind.ArabicDigit;

    static Kind Side(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    Kind KindOf(int at)
    {
        char c = text[at];
        if (char.IsLowSurrogate(c))
            return Kind.Mark;
        var category = CharUnicodeInfo.GetUnicodeCategory(text, at);
        switch (category)
        {
            case UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format:
                return c switch
                {
                    '\u200e' => Kind.Left,
                    '\u200f' => Kind.Right,
                    _ => Kind.Mark,
                };
            case UnicodeCategory.DecimalDigitNumber when c is <= '9' or >= '\u06f0' and <= '\u06f9' or >= '\uff10' and <= '\uff19':
                return Kind.Digit;
            case UnicodeCategory.DecimalDigitNumber when c is >= '\u0660' and <= '\u0669':
                return Kind.ArabicDigit;
            case UnicodeCategory.CurrencySymbol when c != '\u060b':
                return Kind.Unit;
        }
        return c switch
        {
            '+' or '-' or '\u2212' => Kind.Sign,
            ',' or '.' or ':' or '/' or '\u00a0' or '\u060c' or '\u202f' => Kind.Separator,
            '#' or '%' or '°' or '‰' or '\u066a' => Kind.Unit,
            >= '\u0600' and <= '\u07bf' or >= '\u0860' and <= '\u08ff' or >= '\ufb50' and <= '\ufdff' or >= '\ufe70' and <= '\ufefc' =>
                Kind.Arabic,
            >= '\u0590' and <= '\u08ff' or >= '\ufb1d' and <= '\ufb4f' or '\ud802' or '\ud803' or '\ud83a' or '\ud83b' => Kind.Right,
            _ => category <= UnicodeCategory.LetterNumber ? Kind.Left : Kind.Neutral,
        };
    }
}
