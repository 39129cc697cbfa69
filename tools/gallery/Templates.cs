namespace Pelvane.Gallery;

/// <summary>This asset source reads templates straight from their source files and everything else from the built bundles.</summary>
sealed class Templates(IAssetSource game) : IAssetSource
{
    /// <summary>Templates are looked up in the content sources and among the gallery's sample sheets.</summary>
    static readonly string[] sources = ["content", Path.Combine("tools", "gallery")];

    public EngineObject? Load(Type kind, string path, string? bundle)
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

    /// <summary>Lists the templates that can be opened on their own.</summary>
    public static string[] All() =>
        [
            .. sources
                .Where(Directory.Exists)
                .SelectMany(static source =>
                    Directory
                        .GetFiles(source, "*.xml", SearchOption.AllDirectories)
                        .Where(static f =>
                            File.ReadAllText(f) is var text && !TemplateReader.HasRequiredParameters(text) && !ClipReader.IsClip(text)
                        )
                        .Select(f => Path.GetRelativePath(source, f))
                )
                .Select(static f => AssetPath.WithoutExtension(f.Replace('\\', '/')))
                .Order(StringComparer.Ordinal),
        ];
}
