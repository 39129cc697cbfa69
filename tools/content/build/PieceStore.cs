using System.Collections.Concurrent;

namespace Pelvane.Content;

/// <summary>Keeps drawn pictures and composed sounds between builds, under the digest of what they are made from.</summary>
sealed class PieceStore(string folder)
{
    readonly ConcurrentDictionary<string, bool> used = [];

    public byte[] Take(Piece piece)
    {
        if (!piece.IsKept) return piece.Make();
        string file = Path.Combine(folder, piece.Digest);
        used[file] = true;
        if (File.Exists(file)) return File.ReadAllBytes(file);
        byte[] made = piece.Make();
        WholeFile.Write(file, made);
        return made;
    }

    /// <summary>Removes what this build had no use for.</summary>
    public void Tidy()
    {
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.GetFiles(folder))
            if (!used.ContainsKey(file)) File.Delete(file);
    }
}
