namespace Pelvane.Content;

/// <summary>A piece describes one asset to build: where it goes and how its bytes are made.</summary>
/// <param name="Source">The file that error messages name.</param>
/// <param name="Digest">The cache key: the same digest means the same bytes.</param>
public sealed record Piece(string Bundle, string Path, AssetKind Kind, string Source, string Digest, Func<byte[]> Make)
{
    public string? Info { get; init; }

    /// <summary>Whether the asset is slow to make, so that its bytes are cached between builds.</summary>
    public bool IsCached { get; init; }

    internal static Piece Of(SourceFile file, AssetKind kind, string bundle, string? path = null) =>
        new(bundle, path ?? file.AssetPath, kind, file.Path, file.Digest, () => file.Bytes);
}
