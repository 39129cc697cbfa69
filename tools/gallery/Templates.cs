namespace Pelvane.Gallery;

/// <summary>Gives templates as their authors have just written them, and everything else as the game has it.</summary>
sealed class Templates(IAssetSource game) : IAssetSource
{
    /// <summary>What people write, and the sheets that show the shared pieces.</summary>
    static readonly string[] sources = ["content", Path.Combine("tools", "gallery")];

    public Thing? Load(Type kind, string path, string? bundle)
    {
        if ((kind == typeof(SceneObject) || kind == typeof(TextAsset)) && FileOf(path) is { } file)
        {
            byte[] bytes = File.ReadAllBytes(file);
            return kind == typeof(TextAsset) ? new TextAsset(bytes, path) : TemplateReader.Read(AssetPath.WithoutExtension(path), bytes);
        }
        return game.Load(kind, path, bundle);
    }

    static string? FileOf(string path) =>
        sources.Select(source => Path.Combine(source, AssetPath.WithoutExtension(path) + ".xml")).FirstOrDefault(File.Exists);

    /// <summary>All that can be looked at alone.</summary>
    public static string[] All() =>
        [
            .. sources
                .Where(Directory.Exists)
                .SelectMany(static source =>
                    Directory
                        .GetFiles(source, "*.xml", SearchOption.AllDirectories)
                        .Where(static f => File.ReadAllText(f) is var text && !TemplateReader.IsPart(text) && !ClipReader.IsClip(text))
                        .Select(f => Path.GetRelativePath(source, f))
                )
                .Select(static f => AssetPath.WithoutExtension(f.Replace('\\', '/')))
                .Order(StringComparer.Ordinal),
        ];
}
