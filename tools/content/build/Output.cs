using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Pelvane.Content;

/// <summary>A bundle as the game can check it after a download.</summary>
sealed record ShippedBundle(string Name, string Md5, int Size);

/// <summary>The folder that the game and its server read. Only what differs is written.</summary>
sealed class Output(string folder)
{
    readonly ConcurrentDictionary<string, bool> written = [];

    public string Bundles { get; } = Path.Combine(folder, "AssetBundles");
    string Configs { get; } = Path.Combine(folder, "config");

    public ShippedBundle WriteBundle(string name, IEnumerable<(Piece Piece, byte[] Bytes)> assets)
    {
        byte[] bytes = Bundle.Pack(assets.OrderBy(static a => a.Piece.Path, StringComparer.Ordinal).ThenBy(static a => a.Piece.Kind).Select(static a => (new BundleEntry(a.Piece.Path, a.Piece.Kind, 0, 0, a.Piece.Info), a.Bytes)));
        Write(Path.Combine(Bundles, name), bytes);
        return new(name, Convert.ToHexStringLower(MD5.HashData(bytes)), bytes.Length);
    }

    /// <summary>The server hands configs out as they are.</summary>
    public void WriteConfig(string name, byte[] bytes) => Write(Path.Combine(Configs, name + ".json"), bytes);

    /// <summary>What only the server reads.</summary>
    public void WriteForServer(SourceFile file) => Write(Path.Combine(folder, Path.GetFileName(file.Path)), file.Bytes);

    void Write(string path, byte[] bytes)
    {
        written[path] = true;
        WholeFile.Update(path, bytes);
    }

    /// <summary>Removes what earlier builds wrote and this one did not.</summary>
    public void Tidy()
    {
        foreach (string place in new[] { Bundles, Configs })
            foreach (string file in Directory.GetFiles(place, "*", SearchOption.AllDirectories))
                if (!written.ContainsKey(file)) File.Delete(file);
    }
}
