namespace Pelvane.Content;

/// <summary>An asset is one built file of a bundle.</summary>
public sealed record Asset(string Path, AssetKind Kind, byte[] Bytes);

/// <summary>A batch is a group of assets that one slow job produces and names. The batch is cached as a whole between builds.</summary>
/// <param name="Source">The name that error messages give for the batch.</param>
/// <param name="Digest">The cache key: a hash of everything that the assets depend on.</param>
public sealed record Batch(string Source, string Digest, Func<IEnumerable<Asset>> Make)
{
    internal IEnumerable<Piece> Pieces(PieceCache store) =>
        Unpack(store.Keep(Digest, Pack))
            .Select(asset => new Piece(AssetPath.BundleOf(asset.Path), asset.Path, asset.Kind, Source, Digest, () => asset.Bytes));

    byte[] Pack()
    {
        var packed = new MemoryStream();
        var to = new BinaryWriter(packed);
        foreach (var (path, kind, bytes) in Make())
        {
            to.Write(path);
            to.Write((byte)kind);
            to.Write(bytes.Length);
            to.Write(bytes);
        }
        return packed.ToArray();
    }

    static IEnumerable<Asset> Unpack(byte[] packed)
    {
        var from = new BinaryReader(new MemoryStream(packed));
        while (from.BaseStream.Position < packed.Length)
            yield return new(from.ReadString(), (AssetKind)from.ReadByte(), from.ReadBytes(from.ReadInt32()));
    }
}
