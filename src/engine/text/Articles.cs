using System.Collections.Frozen;

namespace Pelvane;

/// <summary>The articles of the languages that have any. A reader does not part them from their noun.</summary>
static class Articles
{
    static readonly FrozenDictionary<string, string[]> ofLanguage = new Dictionary<string, string[]>
    {
        ["en"] = ["a", "an", "the"],
        ["fr"] = ["le", "la", "les", "un", "une", "du", "des"],
        ["de"] = ["der", "die", "das", "den", "dem", "des", "ein", "eine", "einen", "einem", "einer", "eines"],
        ["es"] = ["el", "la", "los", "las", "un", "una"],
        ["pt"] = ["o", "a", "os", "as", "um", "uma"],
        ["it"] = ["il", "lo", "la", "i", "gli", "le", "un", "uno", "una"],
        ["hu"] = ["a", "az", "egy"],
    }.ToFrozenDictionary();

    /// <summary>Whether a text ends with an article, and maybe a space after it.</summary>
    public static bool End(ReadOnlySpan<char> text, string language)
    {
        text = text.TrimEnd(' ');
        return IsOne(text[(text.LastIndexOfAny(' ', '\n') + 1)..], language);
    }

    public static bool Begin(ReadOnlySpan<char> text, string language) =>
        text.IndexOf(' ') is > 0 and var end && IsOne(text[..end], language);

    static bool IsOne(ReadOnlySpan<char> word, string language)
    {
        foreach (string article in ofLanguage.GetValueOrDefault(language) ?? [])
            if (word.Equals(article, StringComparison.OrdinalIgnoreCase))
                return true;
        return false;
    }
}
