using SkiaSharp;

namespace Pelvane;

/// <summary>A picture: premultiplied RGBA, top row first. The pixels stay readable until it is released.</summary>
public class Texture : EngineObject
{
    /// <summary>Changes with the pixels, so that those who copied them know.</summary>
    public int Version { get; private set; }
    public SKBitmap? Pixels { get; private set; }
    public int Width { get; protected init; }
    public int Height { get; protected init; }

    /// <summary>Repeats at its edges in place of stretching its last row.</summary>
    public bool Tiles { get; init; }

    protected Texture() { }

    public Texture(SKBitmap pixels, string name = "")
    {
        (Pixels, Name, Width, Height) = (pixels, name, pixels.Width, pixels.Height);
    }

    /// <summary>Null when the bytes are no picture.</summary>
    public static Texture? Decode(byte[] file, string name = "", bool tiles = false)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null)
            return null;
        var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(pixels.Info, pixels.GetPixels()) is SKCodecResult.Success)
            return new(pixels, name) { Tiles = tiles };
        pixels.Dispose();
        return null;
    }

    public void Changed() => Version++;

    /// <summary>Frees the pixels; whoever still shows the picture shows nothing.</summary>
    public void Release()
    {
        if (Destroyed)
            return;
        Destroyed = true;
        Pixels?.Dispose();
        Pixels = null;
    }

    public byte[] Encode(SKEncodedImageFormat format = SKEncodedImageFormat.Png, int quality = 100)
    {
        using var data = Pixels!.Encode(format, quality);
        return data.ToArray();
    }
}
