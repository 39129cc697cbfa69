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

/// <summary>The import settings of a texture.</summary>
public sealed record TextureInfo
{
    /// <summary>The nine-slice borders in pixels: left, top, right, bottom.</summary>
    public float[]? Slice { get; init; }

    /// <summary>The width of the shadow around the drawn shape in pixels: left, top, right, bottom.</summary>
    public float[]? Margin { get; init; }

    /// <summary>The pixels per screen point: 2 for an image drawn at double size.</summary>
    public float Density { get; init; } = 1;

    /// <summary>
    /// The point that stays in view when the picture is cut, in fractions from the lower left corner. Without it, the middle.
    /// </summary>
    public float[]? Pivot { get; init; }

    /// <summary>Whether the texture repeats instead of being clamped at its edges.</summary>
    public bool Tiles { get; init; }
}

/// <summary>Decodes the bytes of a bundle entry into an asset, with one reader for each kind.</summary>
public static class AssetReaders
{
    delegate EngineObject Reader(Bundle bundle, BundleEntry entry, Type type);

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
        [AssetKind.Mesh] = static (b, e, _) => Mesh.Open(() => b.ReadBytes(e), e.Path),
        [AssetKind.Volume] = static (b, e, _) => new VolumeTexture(b.ReadBytes(e), e.Path),
        [AssetKind.LightProbe] = static (b, e, _) => LightProbe.Read(b.ReadBytes(e), e.Path),
        [AssetKind.Sound] = static (b, e, _) => SoundClip.Open(e.Length, (at, part) => b.Read(e, at, part), e.Path),
        [AssetKind.Template] = static (b, e, type) =>
            type == typeof(TextAsset) ? new TextAsset(b.ReadBytes(e), e.Path) : TemplateReader.Read(e.Path, b.ReadBytes(e)),
    };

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
                Pivot = info.Pivot is [var x, var y] ? new(x, y) : new(.5f),
            };
        }
        return Texture.Open(() => bundle.ReadData(entry), entry.Path, info.Tiles) ?? throw new InvalidDataException("not a picture");
    }

    static Border Widths(float[]? w) => w is [var left, var top, var right, var bottom] ? new(left, top, right, bottom) : default;
}
