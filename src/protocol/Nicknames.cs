using System.Globalization;

namespace Zanth;

/// <summary>The rules for nicknames, which the game applies while the player types and the server applies again.</summary>
public static class Nicknames
{
    public const int MaxWidth = 15;

    /// <summary>These count as letters or symbols, but nothing is seen of them: the fillers of Hangul and the empty Braille cell.</summary>
    const string Blanks = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>
    /// Removes control characters and everything outside the basic multilingual plane, such as emoji. Nothing remains of a text in which
    /// nothing can be seen.
    /// </summary>
    public static string Clean(string text)
    {
        string clean = Filter(text);
        return clean.Any(IsVisible) ? clean : "";
    }

    /// <summary>Returns what may be added to the rest of a name, which keeps its own letters.</summary>
    public static string Fit(string added, string rest) => Truncate(Filter(added), MaxWidth - Width(rest));

    static string Filter(string text) => string.Concat(text.Where(static c => !char.IsSurrogate(c) && !char.IsControl(c)));

    static bool IsVisible(char c) =>
        !Blanks.Contains(c)
        && char.GetUnicodeCategory(c)
            is not (
                UnicodeCategory.Format
                or UnicodeCategory.NonSpacingMark
                or UnicodeCategory.SpaceSeparator
                or UnicodeCategory.LineSeparator
                or UnicodeCategory.ParagraphSeparator
                or UnicodeCategory.PrivateUse
                or UnicodeCategory.OtherNotAssigned
            );

    /// <summary>Counts a Chinese character as 2 and every other character as 1.</summary>
    public static int Width(string text) => text.Sum(WidthOf);

    /// <summary>Returns the longest beginning of a text that fits the width.</summary>
    public static string Truncate(string text, int maxWidth = MaxWidth)
    {
        int width = 0;
        return string.Concat(text.TakeWhile(c => (width += WidthOf(c)) <= maxWidth));
    }

    static int WidthOf(char c) => c is >= '\u4E00' and <= '\u9FFF' ? 2 : 1;
}
