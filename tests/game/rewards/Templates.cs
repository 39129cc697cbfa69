/*
 * Turns the chosen files of the source content folder into asset paths, kinds and bytes. Files
 * picks them by folder and pattern, Read sorts them by ending and content, and All keeps the
 * outcome for the whole test run.
 */
namespace Pelvane.Tests;

/// <summary>The real templates of the interface and of the card table. All their pictures are the same small square.</summary>
static class Templates
{
    static IEnumerable<string> Files =>
        [
            .. FilesIn("common", "*.xml"),
            .. FilesIn("common", "*.svg"),
            .. FilesIn("common", "glyphs.json"),
            .. FilesIn("truck", "*.xml"),
            .. FilesIn("garage_1"),
            .. FilesIn("cargo"),
            .. FilesIn("block", "block_*.svg"),
            .. FilesIn("card"),
            .. FilesIn("card_face_1"),
            .. FilesIn("scenes", "KlondikeGame.xml"),
            .. FilesIn("font", "styles.json"),
        ];

    /// <summary>
    /// The spread runs Read to its end when the class is initialised, so later readers get a
    /// finished list and the disk is not read again.
    /// </summary>
    public static IEnumerable<(string Path, AssetKind Kind, byte[] Bytes)> All { get; } = [.. Read()];

    static string[] FilesIn(string folder, string pattern = "*") =>
        Directory.GetFiles(SourceContent.PathOf(folder), pattern, SearchOption.AllDirectories);

    static IEnumerable<(string, AssetKind, byte[])> Read()
    {
        byte[] square = Shipping.Picture();
        foreach (string file in Files)
        {
            string path = AssetPath.WithoutExtension(Path.GetRelativePath(SourceContent.Folder, file).Replace('\\', '/'));
            // An svg is not opened at all. Of the rest, json is settled by its ending, so just the
            // remaining files are read as text to tell a clip from a template.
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
