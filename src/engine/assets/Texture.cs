using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Pelvane;

/// <summary>A texture in premultiplied RGBA, top row first. Its pixels stay readable on the CPU until it is released.</summary>
public class Texture : EngineObject
{
    /// <summary>Smaller textures keep their pixels, because many of them are needed again at once when the atlas is packed anew.</summary>
    const int DroppedPixels = 256 * 256;

    /// <summary>
    /// A larger texture saves few draw calls, and its room on an atlas page would stay taken when its panel has closed. A card's shadow is
    /// smaller: each card would otherwise take two draw calls.
    /// </summary>
    const int MaxAtlasSide = 576;

    /// <summary>A large picture that is decoded early, but not drawn for so long, is freed and decoded again when it is needed.</summary>
    const double EarlySeconds = 10;

    static readonly PerRun<ConcurrentQueue<(Texture Texture, double OpenedAt)>> decodedEarly = new(static () => []);

    /// <summary>Reads and decodes the picture's file again, since its bytes would take memory for as long as the picture is loaded.</summary>
    readonly Func<SKBitmap?>? read;
    Task<(SKBitmap? Pixels, SKBitmap[] Smaller)>? decoding;
    SKBitmap? pixels;
    SKBitmap[] smaller = [];

    /// <summary>A counter that grows when the pixels change, so that the atlas and the GPU upload them again.</summary>
    public int Version { get; private set; }

    /// <summary>The decoded pixels. They may have to be decoded first, so a caller should read the property once.</summary>
    public SKBitmap? Pixels
    {
        get
        {
            CheckDecoding();
            return pixels ??= read == null || Destroyed ? null : read();
        }
    }

    /// <summary>Decodes a picture's file for a caller who needs the pixels only once, and disposes of them.</summary>
    public SKBitmap? ReadPixels() => read?.Invoke();

    /// <summary>
    /// The pixels in half the size, a quarter and so on down to one pixel, for the graphics card's mip levels. A picture that is decoded on
    /// another thread has them from there.
    /// </summary>
    internal ReadOnlySpan<SKBitmap> SmallerPixels
    {
        get
        {
            CheckDecoding();
            if (smaller.Length == 0 && Pixels is { } full)
                smaller = Halve(full);
            return smaller;
        }
    }

    /// <summary>Whether the texture has its own copy on the graphics card, in place of a part of an atlas page.</summary>
    internal bool StandsAlone => Math.Max(Width, Height) > MaxAtlasSide || Tiles;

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

    Texture(SKBitmap pixels, string name, Func<SKBitmap?> read)
        : this(pixels, name) => this.read = read;

    Texture(SKSizeI size, string name, Func<SKBitmap?> read, bool tiles = false)
    {
        this.read = read;
        Name = name;
        Tiles = tiles;
        Width = size.Width;
        Height = size.Height;
    }

    /// <summary>Decodes an image file. Returns null when the bytes are no valid image.</summary>
    public static Texture? Decode(byte[] file, string name = "", bool tiles = false)
    {
        Func<SKBitmap?> read = () => Decode(() => SKData.CreateCopy(file));
        return read() is { } pixels ? new(pixels, name, read) { Tiles = tiles } : null;
    }

    /// <summary>
    /// Opens an image file, which is decoded when it is needed or <see cref="Expect"/> is called. Returns null when the bytes are no image.
    /// </summary>
    /// <param name="file">Reads the file. It is called again, also on other threads, whenever the picture is decoded.</param>
    public static Texture? Open(Func<SKData> file, string name = "", bool tiles = false)
    {
        using var data = file();
        using var codec = SKCodec.Create(data);
        return codec == null ? null : new(codec.Info.Size, name, () => Decode(file), tiles);
    }

    /// <summary>Whether the graphics card has a copy of a texture that stands alone.</summary>
    internal bool IsUploaded { get; set; }

    /// <summary>
    /// Begins to decode the picture on another thread, because something that shows it has become active. The pictures of a panel are thus
    /// decoded at the same time and while the panel is built, but not those that the panel hides, such as the ones for wide windows.
    /// </summary>
    public void Expect()
    {
        bool isDecoded = decoding != null || pixels != null;
        if (read == null || Destroyed || isDecoded || (StandsAlone ? IsUploaded : Engine.Atlas.Holds(this)))
            return;
        decoding = Engine.Background.StartNew(() => read() is not { } full ? (null, []) : (full, StandsAlone ? Halve(full) : []));
        if (Width * Height >= DroppedPixels)
            decodedEarly.Value.Enqueue((this, Engine.Clock.Real));
    }

    static SKBitmap? Decode(Func<SKData> file)
    {
        try
        {
            using var data = file();
            using var codec = SKCodec.Create(data);
            if (codec == null)
                return null;
            var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            if (codec.GetPixels(pixels.Info, pixels.GetPixels()) is SKCodecResult.Success)
                return pixels;
            pixels.Dispose();
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException) { } // The disk has gone, or the bundle was unloaded meanwhile.
        return null;
    }

    /// <summary>Scales a picture to half the size again and again, until one pixel is left.</summary>
    static SKBitmap[] Halve(SKBitmap picture)
    {
        var halves = new List<SKBitmap>();
        for (var last = picture; last.Width > 1 || last.Height > 1; last = halves[^1])
            halves.Add(
                last.Resize(
                    new SKSizeI(Math.Max(1, last.Width / 2), Math.Max(1, last.Height / 2)),
                    new SKSamplingOptions(SKFilterMode.Linear)
                )
            );
        return [.. halves];
    }

    /// <summary>
    /// Frees the pixels that the graphics card has copied: the smaller ones always, the others if the picture is large and came from a file.
    /// </summary>
    internal void DropPixels()
    {
        DropSmaller();
        if (read == null || Width * Height < DroppedPixels)
            return;
        pixels?.Dispose();
        pixels = null;
    }

    /// <summary>Frees the large pictures that were decoded early, but have not been drawn since.</summary>
    internal static void DropEarlyPixels()
    {
        var waiting = decodedEarly.Value;
        while (waiting.TryPeek(out var first) && Engine.Clock.Real - first.OpenedAt > EarlySeconds && waiting.TryDequeue(out _))
            if (first.Texture is { decoding: not null } unseen)
            {
                unseen.FinishDecoding();
                unseen.DropSmaller();
                unseen.pixels?.Dispose();
                unseen.pixels = null;
            }
    }

    void CheckDecoding()
    {
        Expect();
        if (decoding == null)
            return;
        FinishDecoding();
        if (pixels == null)
            Log.Error($"{Name}: the picture is damaged");
    }

    void FinishDecoding()
    {
        if (decoding != null)
            (pixels, smaller) = decoding.Result;
        decoding = null;
    }

    void DropSmaller()
    {
        foreach (var picture in smaller)
            picture.Dispose();
        smaller = [];
    }

    public void Changed()
    {
        Version++;
        DropSmaller(); // They show the old pixels.
    }

    /// <summary>Frees the pixels. Graphics that still use the texture draw nothing.</summary>
    public void Release()
    {
        if (Destroyed)
            return;
        FinishDecoding();
        pixels?.Dispose();
        DropSmaller();
        Destroyed = true;
        pixels = null;
    }

    public byte[] Encode(SKEncodedImageFormat format = SKEncodedImageFormat.Png, int quality = 100)
    {
        using var data = Pixels!.Encode(format, quality);
        return data.ToArray();
    }
}
