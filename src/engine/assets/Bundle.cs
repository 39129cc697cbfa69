using System.Text;
using SkiaSharp;

namespace Pelvane;

/// <summary>One asset in the index of a bundle.</summary>
/// <param name="Path">The path of the source file, without extension.</param>
/// <param name="Info">The import settings for the reader, as JSON.</param>
public sealed record BundleEntry(string Path, AssetKind Kind, long At, int Length, string? Info = null);

/// <summary>
/// An archive of assets. Each asset is decoded on first use and then cached. The file holds "PVB2", the length of the index, the index, and
/// then the bytes of all assets.
/// </summary>
public sealed class Bundle : EngineObject, IDisposable
{
    const string Magic = "PVB2";

    readonly FileStream file;
    readonly long start;
    readonly Dictionary<(string, AssetKind), BundleEntry> entries = [];
    readonly Dictionary<(BundleEntry, Type), EngineObject> read = [];

    Bundle(string name, FileStream file, long start, IEnumerable<BundleEntry> index)
    {
        Name = name;
        this.file = file;
        this.start = start;
        foreach (var e in index)
            entries[(AssetPath.Key(e.Path), e.Kind)] = e;
    }

    /// <exception cref="InvalidDataException">The file is no bundle, or a damaged one.</exception>
    public static Bundle Open(string name, string path)
    {
        var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        try
        {
            var index = ReadHeader(file, path);
            return new(name, file, file.Position, index);
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    /// <summary>Whether <see cref="Open"/> would accept a file with these bytes.</summary>
    public static bool IsValid(byte[] bytes)
    {
        try
        {
            ReadHeader(new MemoryStream(bytes), "bundle");
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    /// <summary>Reads and checks the index, and leaves the stream at the first asset.</summary>
    static List<BundleEntry> ReadHeader(Stream stream, string path)
    {
        try
        {
            var head = new byte[8];
            stream.ReadExactly(head);
            int length = BitConverter.ToInt32(head, 4);
            if (Encoding.ASCII.GetString(head, 0, 4) != Magic || length < 0 || length > stream.Length)
                throw new InvalidDataException($"{path}: not a bundle");
            var bytes = new byte[length];
            stream.ReadExactly(bytes);
            var index = ReadIndex(new(new MemoryStream(bytes)));
            long room = stream.Length - stream.Position;
            if (index.Any(e => e.At < 0 || e.Length < 0 || e.At > room - e.Length))
                throw new InvalidDataException($"{path}: cut off");
            return index;
        }
        catch (Exception e) when (e is EndOfStreamException or FormatException)
        {
            throw new InvalidDataException($"{path}: damaged bundle", e);
        }
    }

    static List<BundleEntry> ReadIndex(BinaryReader from)
    {
        var index = new List<BundleEntry>();
        for (int left = from.Read7BitEncodedInt(); left > 0; left--)
            index.Add(
                new(
                    from.ReadString(),
                    (AssetKind)from.ReadByte(),
                    from.ReadInt64(),
                    from.ReadInt32(),
                    from.ReadString() is { Length: > 0 } info ? info : null
                )
            );
        return index;
    }

    /// <summary>Serializes assets into a bundle file.</summary>
    public static byte[] Pack(IEnumerable<(BundleEntry Entry, byte[] Bytes)> assets)
    {
        var all = assets.ToArray();
        var index = new MemoryStream();
        var to = new BinaryWriter(index);
        to.Write7BitEncodedInt(all.Length);
        long at = 0;
        foreach (var (entry, bytes) in all)
        {
            to.Write(entry.Path);
            to.Write((byte)entry.Kind);
            to.Write(at);
            to.Write(bytes.Length);
            to.Write(entry.Info ?? "");
            at += bytes.Length;
        }
        var packed = new MemoryStream();
        packed.Write(Encoding.ASCII.GetBytes(Magic));
        packed.Write(BitConverter.GetBytes((int)index.Length));
        index.WriteTo(packed);
        foreach (var (_, bytes) in all)
            packed.Write(bytes);
        return packed.ToArray();
    }

    public bool Contains(string path) => Enum.GetValues<AssetKind>().Any(kind => entries.ContainsKey((AssetPath.Key(path), kind)));

    /// <summary>Returns the names of the assets in a folder, without extension.</summary>
    public IEnumerable<string> NamesIn(string folder) =>
        from entry in entries.Values
        let slash = entry.Path.LastIndexOf('/')
        where AssetPath.Key(entry.Path[..Math.Max(0, slash)]) == AssetPath.Key(folder)
        select entry.Path[(slash + 1)..];

    /// <summary>Loads an asset. Returns null when the bundle has none of this path and type, or when decoding fails.</summary>
    public EngineObject? Load(Type type, string path)
    {
        var key = AssetPath.Key(path);
        foreach (var kind in AssetReaders.For(type))
        {
            if (!entries.TryGetValue((key, kind), out var entry))
                continue;
            if (read.TryGetValue((entry, type), out var known) && !known.Destroyed)
                return known;
            try
            {
                return read[(entry, type)] = AssetReaders.Read(this, entry, kind, type);
            }
            catch (Exception e)
            {
                Log.Error($"{Name}: {entry.Path}", e);
                return null;
            }
        }
        return null;
    }

    public byte[] ReadBytes(BundleEntry entry)
    {
        var bytes = new byte[entry.Length];
        Read(entry, 0, bytes);
        return bytes;
    }

    /// <summary>Reads an asset for the picture library, without leaving garbage. Other threads may call it too.</summary>
    public SKData ReadData(BundleEntry entry)
    {
        var data = SKData.Create(entry.Length);
        Read(entry, 0, data.Span);
        return data;
    }

    /// <summary>Reads the part of an asset that begins at a byte. Other threads may call it too.</summary>
    public void Read(BundleEntry entry, int at, Span<byte> bytes)
    {
        for (int done = 0; done < bytes.Length; )
        {
            int got = RandomAccess.Read(file.SafeFileHandle, bytes[done..], start + entry.At + at + done);
            if (got == 0)
                throw new EndOfStreamException($"{Name}: {entry.Path} is cut off");
            done += got;
        }
    }

    /// <param name="withAssets">
    /// Whether to destroy the loaded assets too, even if they are still referenced. Otherwise the file stays open for them, since a picture may
    /// have to be read again, and is closed with the last one.
    /// </param>
    public void Unload(bool withAssets)
    {
        if (!withAssets)
        {
            Forget();
            return;
        }
        foreach (var asset in read.Values)
            Unload(asset);
        Dispose();
    }

    /// <summary>Destroys one loaded asset, even if it is still referenced. The next load decodes it again.</summary>
    public static void Unload(EngineObject asset)
    {
        switch (asset)
        {
            case Texture t:
                t.Release();
                break;
            case SceneObject o:
                o.DestroyNow();
                break;
            default:
                asset.Destroyed = true;
                break;
        }
    }

    void Forget()
    {
        read.Clear();
        Destroyed = true;
    }

    public void Dispose()
    {
        Forget();
        file.Dispose();
    }
}
