namespace Pelvane.Content;

/// <summary>An asset that is made.</summary>
public sealed record Asset(string Path, AssetKind Kind, byte[] Bytes);

/// <summary>Assets that come out of one long piece of work, which alone knows their names. They are kept between builds, all together.</summary>
/// <param name="Source">What their author knows them by.</param>
/// <param name="Digest">Stands for everything that they depend on.</param>
public sealed record Batch(string Source, string Digest, Func<IEnumerable<Asset>> Make)
{
    internal IEnumerable<Piece> Pieces(PieceStore store) =>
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
