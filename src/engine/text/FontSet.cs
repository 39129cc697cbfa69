using HarfBuzzSharp;
using SkiaSharp;

namespace Pelvane;

/// <summary>The font fallback chain for one language and weight.</summary>
public sealed class FontSet
{
    // Each list names the same role on Linux, Windows and macOS. The first family that is installed is used.
    static readonly string[] latin = ["Noto Sans", "Segoe UI", "Helvetica Neue", "Arial", "Liberation Sans", "DejaVu Sans"],
        devanagari = ["Noto Sans Devanagari", "Nirmala UI", "Kohinoor Devanagari"];

    static readonly Dictionary<string, string[]> ideographic = new()
    {
        ["ja"] = ["Noto Sans CJK JP", "Yu Gothic UI", "Hiragino Sans"],
        ["ko"] = ["Noto Sans CJK KR", "Malgun Gothic", "Apple SD Gothic Neo"],
        ["zh-TW"] = ["Noto Sans CJK TC", "Microsoft JhengHei UI", "PingFang TC"],
        ["zh-CN"] = ["Noto Sans CJK SC", "Microsoft YaHei UI", "PingFang SC"],
    };

    static readonly string shipped = Path.Combine(AppContext.BaseDirectory, "fonts");
    static readonly Dictionary<(string, int), FontFace?> opened = [],
        installed = [];
    static readonly Dictionary<(string, bool), FontSet> sets = [];

    const int ZeroWidthJoiner = 0x200d,
        FirstEmoji = 0x1f000,
        LastEmoji = 0x1ffff;

    /// <summary>It follows a sign that is meant as an emoji, though text fonts have it too, such as a heart.</summary>
    internal const char PictureMark = '\ufe0f';

    /// <summary>The language that emoji fonts declare. It finds them before other fonts, which draw emoji as black signs.</summary>
    const string EmojiLanguage = "und-zsye";

    readonly List<FontFace> faces = [];
    readonly SKFontStyle style;
    readonly Dictionary<int, FontFace?> found = [],
        pictures = [];

    public string Language { get; }
    internal Language Shaping { get; }

    /// <summary>
    /// The distance from a line's middle down to its baseline, as a fraction of the font size. It centres capitals vertically.
    /// </summary>
    public float Drop =>
        Language switch
        {
            "ja" => .375f,
            "hi" => .335f,
            _ => .357f,
        };
    public float LineHeight => Language == "hi" ? 1.5f : 1.32f;

    /// <param name="language">A language code such as "en", "pt-BR" or "zh-TW".</param>
    public static FontSet For(string language, bool bold) =>
        sets.TryGetValue((language, bold), out var set)
            ? set
            : sets[(language, bold)] = new(language, bold ? SKFontStyle.Bold : SKFontStyle.Normal);

    FontSet(string language, SKFontStyle style)
    {
        Language = language;
        this.style = style;
        Shaping = new(language);
        // CJK languages try their own font first, so that Latin letters and digits match the ideographs.
        string[][] roles = ideographic.TryGetValue(language, out var own)
            ? [own, latin, devanagari]
            : [latin, devanagari, ideographic["ja"]];
        foreach (string[] families in roles)
            if (families.Select(family => Open(family, style)).FirstOrDefault(static face => face != null) is { } face)
                faces.Add(face);
            else if (families == latin)
                faces.Add(OpenInstalled(SKTypeface.Default.FamilyName, style) ?? new(SKTypeface.Default));
    }

    /// <summary>The name of the file with which a published game brings a font along.</summary>
    public static string FileOf(string family, SKFontStyle style) =>
        $"{family.Replace(" ", "")}-{(style.Weight == SKFontStyle.Bold.Weight ? "Bold" : "Regular")}.otf";

    /// <summary>Opens the game's own font, which may lack characters that our texts do not have, or else the installed one.</summary>
    static FontFace? Open(string family, SKFontStyle style)
    {
        var key = (family, style.Weight);
        if (opened.TryGetValue(key, out var face))
            return face;
        string file = Path.Combine(shipped, FileOf(family, style));
        var own = File.Exists(file) ? SKTypeface.FromFile(file) : null;
        return opened[key] = own == null ? OpenInstalled(family, style) : new FontFace(own);
    }

    static FontFace? OpenInstalled(string family, SKFontStyle style)
    {
        var key = (family, style.Weight);
        if (installed.TryGetValue(key, out var face))
            return face;
        var typeface = SKFontManager.Default.MatchFamily(family, style); // The result is null when the font is not installed.
        return installed[key] = typeface == null ? null : new FontFace(typeface);
    }

    /// <summary>Picks the face for a character. Spaces and marks keep the current face, so that shaping sees whole words.</summary>
    /// <param name="isPicture">Whether a <see cref="PictureMark"/> follows.</param>
    internal FontFace For(int codepoint, FontFace? current, bool isPicture = false)
    {
        if ((isPicture || codepoint is >= FirstEmoji and <= LastEmoji) && PictureFaceFor(codepoint) is { } emoji)
            return emoji;
        if (codepoint == PictureMark && current != null)
            return current;
        if (
            current != null
            && !char.IsLetterOrDigit((char)Math.Min(codepoint, 0xffff))
            && (codepoint >= ZeroWidthJoiner || !current.HasPictures) // An emoji font has spaces and signs too, which are wide.
            && current.Has(codepoint)
        )
            return current;
        foreach (var f in faces)
            if (f.Has(codepoint))
                return f;
        if (!found.TryGetValue(codepoint, out var other))
            found[codepoint] = other = InstalledFor(codepoint, Language); // Player names may need any installed font.
        return other ?? current ?? faces[0];
    }

    /// <summary>Returns the installed font that draws a sign as a picture, or null when there is none.</summary>
    FontFace? PictureFaceFor(int codepoint)
    {
        if (!pictures.TryGetValue(codepoint, out var face))
            pictures[codepoint] = face = InstalledFor(codepoint, EmojiLanguage) is { HasPictures: true } emoji ? emoji : null;
        return face;
    }

    FontFace? InstalledFor(int codepoint, string language)
    {
        var typeface = SKFontManager.Default.MatchCharacter(null, style, [language], codepoint);
        return typeface == null ? null : OpenInstalled(typeface.FamilyName, style);
    }
}
