using HarfBuzzSharp;
using SkiaSharp;

namespace Pelvane;

/// <summary>The system's typefaces in the order in which a language wants them.</summary>
public sealed class FontSet
{
    static readonly Dictionary<string, string> regional = new()
    {
        ["ja"] = "Noto Sans CJK JP",
        ["ko"] = "Noto Sans CJK KR",
        ["zh-TW"] = "Noto Sans CJK TC",
        ["zh-CN"] = "Noto Sans CJK SC",
        ["hi"] = "Noto Sans Devanagari",
    };

    static readonly Dictionary<(string, int), FontFace?> opened = [];
    static readonly Dictionary<(string, bool), FontSet> sets = [];

    readonly List<FontFace> faces = [];
    readonly SKFontStyle style;
    readonly Dictionary<int, FontFace?> found = [];

    public string Language { get; }
    internal Language Shaping { get; }

    /// <summary>How far the baseline lies below the middle of a line, in text sizes: capitals then sit in the middle.</summary>
    public float Drop =>
        Language switch
        {
            "ja" => .375f,
            "hi" => .335f,
            _ => .357f,
        };
    public float LineHeight => Language == "hi" ? 1.5f : 1.32f;

    /// <param name="language">"en", "pt-BR", "zh-TW".</param>
    public static FontSet For(string language, bool bold)
    {
        lock (sets)
            return sets.TryGetValue((language, bold), out var set)
                ? set
                : sets[(language, bold)] = new(language, bold ? SKFontStyle.Bold : SKFontStyle.Normal);
    }

    FontSet(string language, SKFontStyle style)
    {
        (Language, this.style, Shaping) = (language, style, new(language));
        string? own = regional.GetValueOrDefault(language);
        // There, Latin letters and digits must match the ideographs.
        string?[] wanted =
            own?.Contains("CJK") == true
                ? [own, "Noto Sans", "Noto Sans Devanagari"]
                : ["Noto Sans", own, "Noto Sans Devanagari", "Noto Sans CJK JP"];
        foreach (var family in wanted.Distinct())
            if (family != null && Open(family, style) is { } face)
                faces.Add(face);
        if (faces.Count == 0)
            faces.Add(new FontFace(SKTypeface.Default));
    }

    static FontFace? Open(string family, SKFontStyle style)
    {
        var key = (family, style.Weight);
        if (opened.TryGetValue(key, out var face))
            return face;
        var typeface = SKFontManager.Default.MatchFamily(family, style); // null when it is not installed
        return opened[key] = typeface == null ? null : new FontFace(typeface);
    }

    public bool Has(int codepoint) => For(codepoint, null).Has(codepoint);

    /// <summary>The face for a character; spaces and marks stay with the text around them, so that shaping sees whole words.</summary>
    internal FontFace For(int codepoint, FontFace? current)
    {
        if (current != null && !char.IsLetterOrDigit((char)Math.Min(codepoint, 0xffff)) && current.Has(codepoint))
            return current;
        foreach (var f in faces)
            if (f.Has(codepoint))
                return f;
        if (!found.TryGetValue(codepoint, out var other))
        {
            var typeface = SKFontManager.Default.MatchCharacter(null, style, [Language], codepoint); // anything a player's name may hold
            found[codepoint] = other = typeface == null ? null : Open(typeface.FamilyName, style);
        }
        return other ?? current ?? faces[0];
    }
}
