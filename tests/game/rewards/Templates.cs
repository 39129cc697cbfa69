namespace Pelvane.Tests;

/// <summary>The interface's real templates. All their pictures are the same small square.</summary>
static class Templates
{
    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "templates");

    public static IEnumerable<(string Path, AssetKind Kind, byte[] Bytes)> All { get; } = [.. Read()];

    static IEnumerable<(string, AssetKind, byte[])> Read()
    {
        yield return ("font/styles", AssetKind.Text, File.ReadAllBytes(Path.Combine(folder, "font/styles.json")));
        byte[] square = Shipping.Picture();
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            string path = AssetPath.WithoutExtension(Path.GetRelativePath(folder, file).Replace('\\', '/'));
            if (file.EndsWith(".svg")) yield return (path, AssetKind.Texture, square);
            else if (file.EndsWith(".xml")) yield return (path, ClipReader.IsClip(File.ReadAllText(file)) ? AssetKind.Clip : AssetKind.Template, File.ReadAllBytes(file));
        }
    }
}
