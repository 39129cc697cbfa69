using System.Text;

namespace Pelvane.Content;

/// <summary>A source file is identified by its path below content/.</summary>
sealed class SourceFile(string path, byte[] bytes)
{
    string? text;

    public string Path { get; } = path;
    public byte[] Bytes { get; } = bytes;
    public string Digest { get; } = Content.Digest.Of(bytes);
    public string Text => text ??= Encoding.UTF8.GetString(Bytes);

    /// <summary>The game loads the asset made from this file by this path.</summary>
    public string AssetPath { get; } = Pelvane.AssetPath.WithoutExtension(path);
    public string Extension { get; } = System.IO.Path.GetExtension(path).ToLowerInvariant();
    public string TopFolder => Path[..Math.Max(0, Path.IndexOf('/'))];

    public static SourceFile[] ReadAll(string root)
    {
        var files = Directory.GetFiles(root, "*", SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);
        return files
            .AsParallel()
            .AsOrdered()
            .Select(f => new SourceFile(System.IO.Path.GetRelativePath(root, f).Replace('\\', '/'), File.ReadAllBytes(f)))
            .ToArray();
    }
}
