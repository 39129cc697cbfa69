namespace Pelvane.Content;

/// <summary>One asset on its way into a bundle.</summary>
/// <param name="Source">The file that its author knows it by.</param>
/// <param name="Digest">Stands for everything that its bytes depend on: the same digest means the same bytes.</param>
public sealed record Piece(string Bundle, string Path, AssetKind Kind, string Source, string Digest, Func<byte[]> Make)
{
    public string? Info { get; init; }

    /// <summary>Making it takes time, so its bytes are kept between builds.</summary>
    public bool IsKept { get; init; }

    internal static Piece Of(SourceFile file, AssetKind kind, string bundle, string? path = null) =>
        new(bundle, path ?? file.AssetPath, kind, file.Path, file.Digest, () => file.Bytes);
}
