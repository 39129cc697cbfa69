using System.Collections.Concurrent;

namespace Pelvane.Content;

/// <summary>Keeps drawn pictures and composed sounds between builds, under the digest of what they are made from.</summary>
sealed class PieceStore(string folder)
{
    readonly ConcurrentDictionary<string, bool> used = [];

    public byte[] Take(Piece piece) => piece.IsKept ? Keep(piece.Digest, piece.Make) : piece.Make();

    public byte[] Keep(string digest, Func<byte[]> make)
    {
        string file = Path.Combine(folder, digest);
        used[file] = true;
        if (File.Exists(file))
            return File.ReadAllBytes(file);
        byte[] made = make();
        WholeFile.Write(file, made);
        return made;
    }

    /// <summary>Removes what this build had no use for.</summary>
    public void Tidy()
    {
        if (!Directory.Exists(folder))
            return;
        foreach (string file in Directory.GetFiles(folder))
            if (!used.ContainsKey(file))
                File.Delete(file);
    }
}
