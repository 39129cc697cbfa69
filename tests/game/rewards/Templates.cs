namespace Pelvane.Tests;

/// <summary>The real templates of the interface and of the card table. All their pictures are the same small square.</summary>
static class Templates
{
    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "templates");

    public static IEnumerable<(string Path, AssetKind Kind, byte[] Bytes)> All { get; } = [.. Read()];

    static IEnumerable<(string, AssetKind, byte[])> Read()
    {
        byte[] square = Shipping.Picture();
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            string path = AssetPath.WithoutExtension(Path.GetRelativePath(folder, file).Replace('\\', '/'));
            if (file.EndsWith(".svg"))
                yield return (path, AssetKind.Texture, square);
            else
                yield return (
                    path,
                    file.EndsWith(".json") ? AssetKind.Text
                    : ClipReader.IsClip(File.ReadAllText(file)) ? AssetKind.Clip
                    : AssetKind.Template,
                    File.ReadAllBytes(file)
                );
        }
    }
}
