using Newtonsoft.Json;

namespace Pelvane;

public enum AssetKind
{
    Texture,
    Template,
    Text,
    Sound,
    Clip,
    Material,
    Mesh,
    Volume,
    LightProbe,
}

/// <summary>How a picture wants to be used, beside its pixels.</summary>
public sealed record TextureInfo
{
    /// <summary>Borders that keep their size: left, top, right, bottom.</summary>
    public float[]? Slice { get; init; }

    /// <summary>Shadow around the drawn shape: left, top, right, bottom.</summary>
    public float[]? Margin { get; init; }

    /// <summary>2 for a picture drawn at double size.</summary>
    public float Density { get; init; } = 1;

    /// <summary>It repeats at its edges.</summary>
    public bool Tiles { get; init; }
}

/// <summary>Makes assets from the bytes of a bundle, by their kind.</summary>
public static class AssetReaders
{
    public delegate EngineObject Reader(Bundle bundle, BundleEntry entry, Type type);

    static readonly Dictionary<Type, AssetKind[]> kinds = new()
    {
        [typeof(Texture)] = [AssetKind.Texture, AssetKind.Volume],
        [typeof(Sprite)] = [AssetKind.Texture],
        [typeof(SceneObject)] = [AssetKind.Template],
        [typeof(Clip)] = [AssetKind.Clip],
        [typeof(Material)] = [AssetKind.Text],
        [typeof(Mesh)] = [AssetKind.Mesh],
        [typeof(LightProbe)] = [AssetKind.LightProbe],
        [typeof(TextAsset)] = [AssetKind.Text, AssetKind.Template],
        [typeof(SoundClip)] = [AssetKind.Sound],
        [typeof(EngineObject)] = Enum.GetValues<AssetKind>(),
    };

    static readonly Dictionary<AssetKind, Reader> readers = new()
    {
        [AssetKind.Texture] = ReadTexture,
        [AssetKind.Text] = static (b, e, type) =>
            type == typeof(Material) ? MaterialReader.Read(e.Path, b.ReadBytes(e)) : new TextAsset(b.ReadBytes(e), e.Path),
        [AssetKind.Clip] = static (b, e, _) => ClipReader.Read(e.Path, b.ReadBytes(e)),
        [AssetKind.Mesh] = static (b, e, _) => Mesh.Read(b.ReadBytes(e), e.Path),
        [AssetKind.Volume] = static (b, e, _) => new VolumeTexture(b.ReadBytes(e), e.Path),
        [AssetKind.LightProbe] = static (b, e, _) => LightProbe.Read(b.ReadBytes(e), e.Path),
        [AssetKind.Sound] = static (b, e, _) => SoundClip.Decode(b.ReadBytes(e), e.Path),
        [AssetKind.Template] = static (b, e, type) =>
            type == typeof(TextAsset) ? new TextAsset(b.ReadBytes(e), e.Path) : TemplateReader.Read(e.Path, b.ReadBytes(e)),
    };

    /// <summary>Teaches bundles a further kind.</summary>
    public static void Add(AssetKind kind, Type type, Reader reader)
    {
        kinds[type] = [kind];
        readers[kind] = reader;
    }

    internal static AssetKind[] For(Type type) => kinds.TryGetValue(type, out var found) ? found : [];

    internal static EngineObject Read(Bundle bundle, BundleEntry entry, AssetKind kind, Type type) =>
        (readers.GetValueOrDefault(kind) ?? throw new NotSupportedException($"nobody reads assets of the kind {kind}"))(
            bundle,
            entry,
            type
        );

    static EngineObject ReadTexture(Bundle bundle, BundleEntry entry, Type type)
    {
        var info = entry.Info == null ? new() : JsonConvert.DeserializeObject<TextureInfo>(entry.Info)!;
        if (type == typeof(Sprite))
        {
            return new Sprite((Texture)bundle.Load(typeof(Texture), entry.Path)!)
            {
                Name = entry.Path,
                Border = Widths(info.Slice),
                Margin = Widths(info.Margin),
                Density = info.Density,
                PixelsPerUnit = 100 * info.Density,
            };
        }
        return Texture.Decode(bundle.ReadBytes(entry), entry.Path, info.Tiles) ?? throw new InvalidDataException("not a picture");
    }

    static Border Widths(float[]? w) => w is [var left, var top, var right, var bottom] ? new(left, top, right, bottom) : default;
}
