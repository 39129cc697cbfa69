using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Pelvane.Content;

/// <summary>This record holds the digest and size with which the game verifies a downloaded bundle.</summary>
sealed record WrittenBundle(string Name, string Md5, int Size);

/// <summary>This class writes the folder that the game and its server read, and skips files that have not changed.</summary>
sealed class Output(string folder)
{
    public const string DownloadFolder = "downloads";

    readonly ConcurrentDictionary<string, bool> written = [];

    public string Bundles { get; } = Path.Combine(folder, "AssetBundles");

    /// <summary>This folder holds the bundles that the game downloads from the server on demand.</summary>
    public string Downloads { get; } = Path.Combine(folder, DownloadFolder);
    string Configs { get; } = Path.Combine(folder, "config");

    public WrittenBundle WriteBundle(string name, IEnumerable<(Piece Piece, byte[] Bytes)> assets, bool isFetched = false)
    {
        byte[] bytes = Bundle.Pack(
            assets
                .OrderBy(static a => a.Piece.Path, StringComparer.Ordinal)
                .ThenBy(static a => a.Piece.Kind)
                .Select(static a => (new BundleEntry(a.Piece.Path, a.Piece.Kind, 0, 0, a.Piece.Info), a.Bytes))
        );
        Write(Path.Combine(isFetched ? Downloads : Bundles, name), bytes);
        return new(name, Convert.ToHexStringLower(MD5.HashData(bytes)), bytes.Length);
    }

    public void WriteDownload(string name, byte[] bytes) => Write(Path.Combine(Downloads, name), bytes);

    /// <summary>Writes a config file, which the server serves unchanged.</summary>
    public void WriteConfig(string name, byte[] bytes) => Write(Path.Combine(Configs, name + ".json"), bytes);

    /// <summary>Writes a file that only the server reads.</summary>
    public void WriteForServer(SourceFile file) => Write(Path.Combine(folder, Path.GetFileName(file.Path)), file.Bytes);

    /// <inheritdoc cref="WriteForServer(SourceFile)"/>
    public void WriteForServer(string name, byte[] bytes) => Write(Path.Combine(folder, name), bytes);

    void Write(string path, byte[] bytes)
    {
        written[Path.GetFullPath(path)] = true;
        AtomicFile.Update(path, bytes);
    }

    /// <summary>Deletes the files that earlier builds wrote and this one did not.</summary>
    /// <param name="stillToCome">A bundle that this build has yet to write.</param>
    public void DeleteUnused(string stillToCome)
    {
        written[Path.GetFullPath(Path.Combine(Bundles, stillToCome))] = true;
        foreach (string place in new[] { Bundles, Configs, Downloads }.Where(Directory.Exists))
        foreach (string file in Directory.GetFiles(place, "*", SearchOption.AllDirectories))
            if (!written.ContainsKey(Path.GetFullPath(file)))
                File.Delete(file);
    }
}
