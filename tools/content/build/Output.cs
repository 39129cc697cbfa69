using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Pelvane.Content;

/// <summary>A bundle as the game can check it after a download.</summary>
sealed record WrittenBundle(string Name, string Md5, int Size);

/// <summary>The folder that the game and its server read. Only what differs is written.</summary>
sealed class Output(string folder)
{
    public const string DownloadFolder = "downloads";

    readonly ConcurrentDictionary<string, bool> written = [];

    public string Bundles { get; } = Path.Combine(folder, "AssetBundles");

    /// <summary>What the game gets from the server when it needs it.</summary>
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

    /// <summary>The server hands configs out as they are.</summary>
    public void WriteConfig(string name, byte[] bytes) => Write(Path.Combine(Configs, name + ".json"), bytes);

    /// <summary>What only the server reads.</summary>
    public void WriteForServer(SourceFile file) => Write(Path.Combine(folder, Path.GetFileName(file.Path)), file.Bytes);

    void Write(string path, byte[] bytes)
    {
        written[Path.GetFullPath(path)] = true;
        WholeFile.Update(path, bytes);
    }

    /// <summary>Removes what earlier builds wrote and this one did not.</summary>
    /// <param name="stillToCome">A bundle that this one will write.</param>
    public void Tidy(string stillToCome)
    {
        written[Path.GetFullPath(Path.Combine(Bundles, stillToCome))] = true;
        foreach (string place in new[] { Bundles, Configs, Downloads }.Where(Directory.Exists))
        foreach (string file in Directory.GetFiles(place, "*", SearchOption.AllDirectories))
            if (!written.ContainsKey(Path.GetFullPath(file)))
                File.Delete(file);
    }
}
