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
        if (!ofLanguage.TryGetValue(language, out string[]? articles))
            return false;
        text = text.TrimEnd(' ');
        var last = text[(text.LastIndexOfAny(' ', '\n') + 1)..];
        foreach (string article in articles)
            if (last.Equals(article, StringComparison.OrdinalIgnoreCase))
                return true;
        return false;
    }
}
