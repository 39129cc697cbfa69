using SkiaSharp;

namespace Pelvane.Content;

/// <summary>
/// The fonts that a published game brings along, so that it looks the same everywhere. They are this computer's own, from the packages that
/// tools/prepare names. Where one is missing, the game uses what it finds on the player's computer.
/// </summary>
static class ShippedFonts
{
    /// <summary>The packages and their fonts. Chinese, Japanese and Korean ones are cut down, since each weighs 20 MB.</summary>
    static readonly (string Package, bool IsCut, string[] Families)[] all =
    [
        ("fonts-noto-core", false, ["Noto Sans", "Noto Sans Devanagari"]),
        ("fonts-noto-cjk", true, ["Noto Sans CJK JP", "Noto Sans CJK KR", "Noto Sans CJK TC"]),
    ];

    /// <summary>What players type most, besides the characters of our texts: Latin letters and signs, kana, and full-width forms.</summary>
    static readonly (char First, char Last)[] always = [(' ', 'ɏ'), ('\u2010', '\u206f'), ('\u3000', 'ヿ'), ('\uff00', '\uffef')];

    /// <param name="sources">The folders whose texts the game can show.</param>
    public static int Write(string target, string[] sources)
    {
        Directory.CreateDirectory(target);
        var characters = Characters(sources);
        foreach (var (package, isCut, families) in all)
        {
            string licence = $"/usr/share/doc/{package}/copyright";
            if (!File.Exists(licence))
            {
                Console.WriteLine($"The game will depend on the player's fonts, since the package {package} is not installed here.");
                continue;
            }
            File.Copy(licence, Path.Combine(target, $"LICENSE-{package}.txt"), overwrite: true);
            foreach (string family in families)
            foreach (var style in new[] { SKFontStyle.Normal, SKFontStyle.Bold })
                AtomicFile.Update(Path.Combine(target, FontSet.FileOf(family, style)), Read(family, style, isCut ? characters : null));
        }
        return 0;
    }

    static byte[] Read(string family, SKFontStyle style, HashSet<char>? characters)
    {
        using var typeface =
            SKFontManager.Default.MatchFamily(family, style) ?? throw new InvalidOperationException($"The font {family} is not installed");
        using var font = typeface.OpenStream(out int index);
        return characters != null ? CutFont.Make(font.GetMemoryBase(), (int)font.Length, index, characters) : SKData.Create(font).ToArray();
    }

    static HashSet<char> Characters(string[] sources)
    {
        var found = new HashSet<char>();
        foreach (var (first, last) in always)
            for (int character = first; character <= last; character++)
                found.Add((char)character);
        foreach (string folder in sources)
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            if (Path.GetExtension(file) is ".json" or ".cs")
                found.UnionWith(File.ReadAllText(file));
        return found;
    }
}
