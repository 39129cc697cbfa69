using System.Collections.Concurrent;
using SkiaSharp;

namespace Pelvane;

/// <summary>A texture in premultiplied RGBA, top row first. Its pixels stay readable on the CPU until it is released.</summary>
public class Texture : EngineObject
{
    /// <summary>Smaller textures keep their pixels, because many of them are needed again at once when the atlas is packed anew.</summary>
    const int DroppedPixels = 256 * 256;

    /// <summary>A large picture that is decoded early, but not drawn for so long, is freed and decoded again when it is needed.</summary>
    const double EarlySeconds = 10;

    static readonly PerRun<ConcurrentQueue<(Texture Texture, double OpenedAt)>> early = new(static () => []);

    readonly byte[]? file;
    Task<SKBitmap?>? decoding;
    SKBitmap? pixels;

    /// <summary>A counter that grows when the pixels change, so that the atlas and the GPU upload them again.</summary>
    public int Version { get; private set; }

    /// <summary>The decoded pixels. They may have to be decoded first, so a caller should read the property once.</summary>
    public SKBitmap? Pixels
    {
        get
        {
            if (decoding != null)
            {
                pixels = decoding.Result;
                decoding = null;
                if (pixels == null)
                    Log.Error($"{Name}: the picture is damaged");
            }
            return pixels ??= file == null || Destroyed ? null : ReadPixels(file);
        }
    }
    public int Width { get; protected init; }
    public int Height { get; protected init; }

    /// <summary>Whether the texture repeats instead of being clamped at its edges.</summary>
    public bool Tiles { get; init; }

    /// <summary>How many samples a mesh's texture takes along its slant. 1 is plain filtering, and more keep it sharp.</summary>
    public int AnisoLevel
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed();
        }
    } = 1;

    protected Texture() { }

    public Texture(SKBitmap pixels, string name = "")
    {
        this.pixels = pixels;
        Name = name;
        Width = pixels.Width;
        Height = pixels.Height;
    }

    Texture(SKBitmap pixels, string name, byte[] file)
        : this(pixels, name) => this.file = file;

    Texture(SKSizeI size, string name, byte[] file)
    {
        this.file = file;
        Name = name;
        Width = size.Width;
        Height = size.Height;
        decoding = Engine.Background.StartNew(() => ReadPixels(file));
        if (Width * Height >= DroppedPixels)
            early.Value.Enqueue((this, Engine.Clock.Real));
    }

    /// <summary>Decodes an image file. Returns null when the bytes are no valid image.</summary>
    public static Texture? Decode(byte[] file, string name = "", bool tiles = false) =>
        ReadPixels(file) is { } pixels ? new(pixels, name, file) { Tiles = tiles } : null;

    /// <summary>
    /// Opens an image file and decodes it on another thread, so that a panel's pictures are decoded at the same time and while the panel is
    /// built. Returns null when the bytes are no image.
    /// </summary>
    public static Texture? Open(byte[] file, string name = "", bool tiles = false)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        return codec == null ? null : new(codec.Info.Size, name, file) { Tiles = tiles };
    }

    static SKBitmap? ReadPixels(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null)
            return null;
        var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(pixels.Info, pixels.GetPixels()) is SKCodecResult.Success)
            return pixels;
        pixels.Dispose();
        return null;
    }

    /// <summary>Frees the pixels of a large picture that came from a file, once the graphics card has its own copy.</summary>
    internal void DropPixels()
    {
        if (file == null || Width * Height < DroppedPixels)
            return;
        pixels?.Dispose();
        pixels = null;
    }

    /// <summary>Frees the large pictures that were decoded early, but have not been drawn since.</summary>
    internal static void DropEarlyPixels()
    {
        while (early.Value.TryPeek(out var first) && Engine.Clock.Real - first.OpenedAt > EarlySeconds && early.Value.TryDequeue(out _))
            if (first.Texture.decoding?.Result is { } pixels)
            {
                pixels.Dispose();
                first.Texture.decoding = null;
            }
    }

    public void Changed() => Version++;

    /// <summary>Frees the pixels. Graphics that still use the texture draw nothing.</summary>
    public void Release()
    {
        if (Destroyed)
            return;
        (decoding?.Result ?? pixels)?.Dispose();
        Destroyed = true;
        decoding = null;
        pixels = null;
    }

    public byte[] Encode(SKEncodedImageFormat format = SKEncodedImageFormat.Png, int quality = 100)
    {
        using var data = Pixels!.Encode(format, quality);
        return data.ToArray();
    }
}
