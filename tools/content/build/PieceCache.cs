using System.Collections.Concurrent;

namespace Pelvane.Content;

/// <summary>This cache keeps rendered pictures, meshes and sounds between builds, keyed by the digest of their inputs.</summary>
sealed class PieceCache(string folder)
{
    readonly ConcurrentDictionary<string, bool> used = [];

    public byte[] Take(Piece piece) => piece.IsCached ? Keep(piece.Digest, piece.Make) : piece.Make();

    public byte[] Keep(string digest, Func<byte[]> make)
    {
        string file = Path.Combine(folder, digest);
        used[file] = true;
        if (File.Exists(file))
            return File.ReadAllBytes(file);
        byte[] made = make();
        AtomicFile.Write(file, made);
        return made;
    }

    /// <summary>Deletes the cache entries that this build did not use.</summary>
    public void DeleteUnused()
    {
        if (!Directory.Exists(folder))
            return;
        foreach (string file in Directory.GetFiles(folder))
            if (!used.ContainsKey(file))
                File.Delete(file);
    }
}
