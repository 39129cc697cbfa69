using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zanth;

/// <summary>Reads and shrinks the pictures that a player attaches to feedback.</summary>
static class FeedbackPictures
{
    // A small file can describe a picture that fills the memory, or that no texture can hold.
    const long MaxPixels = 64_000_000;
    const int MaxSide = 16_384;

    /// <summary>Returns the picture, reduced to the given width if it is wider; null when the file is no usable picture.</summary>
    public static Texture? Load(string path, int maxWidth)
    {
        var picture = Read(path) is { } file ? Decode(file) : null;
        if (picture == null || picture.Width <= maxWidth)
            return picture;
        float factor = (float)picture.Width / maxWidth;
        int width = (int)(picture.Width / factor);
        int height = Math.Max(1, (int)(picture.Height / factor));
        var reduced = new Texture(ScaleNearest(picture.Pixels!, width, height));
        picture.Release();
        return reduced;
    }

    /// <summary>Whether the system keeps the game from reading the file.</summary>
    public static bool IsForbidden(FileInfo file)
    {
        try
        {
            file.OpenRead().Dispose();
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e is UnauthorizedAccessException;
        }
    }

    static byte[]? Read(string path)
    {
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} cannot be read: {e.Message}");
            return null;
        }
    }

    static Texture? Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is { Info: { Width: <= MaxSide, Height: <= MaxSide } info } && (long)info.Width * info.Height <= MaxPixels)
            if (Texture.Decode(file) is { } picture)
                return Upright(picture, codec.EncodedOrigin);
        Log.Warning("The file for the letter is no picture, is damaged or has too many pixels");
        return null;
    }

    /// <summary>Turns a photo as its camera was held. Cameras store the pixels as the sensor has them, and only note how it was held.</summary>
    static Texture Upright(Texture photo, SKEncodedOrigin held)
    {
        if (held is SKEncodedOrigin.TopLeft or SKEncodedOrigin.Default)
            return photo;
        int width = photo.Width,
            height = photo.Height;
        // Each row says how a pixel's new place follows from its old one: x * a + y * b + c.
        SKMatrix turn = held switch
        {
            SKEncodedOrigin.TopRight => new(-1, 0, width, 0, 1, 0, 0, 0, 1),
            SKEncodedOrigin.BottomRight => new(-1, 0, width, 0, -1, height, 0, 0, 1),
            SKEncodedOrigin.BottomLeft => new(1, 0, 0, 0, -1, height, 0, 0, 1),
            SKEncodedOrigin.LeftTop => new(0, 1, 0, 1, 0, 0, 0, 0, 1),
            SKEncodedOrigin.RightTop => new(0, -1, height, 1, 0, 0, 0, 0, 1),
            SKEncodedOrigin.RightBottom => new(0, -1, height, -1, 0, width, 0, 0, 1),
            _ => new(0, 1, 0, -1, 0, width, 0, 0, 1),
        };
        bool isOnItsSide = held >= SKEncodedOrigin.LeftTop;
        var turned = new SKBitmap(photo.Pixels!.Info.WithSize(isOnItsSide ? height : width, isOnItsSide ? width : height));
        using (var canvas = new SKCanvas(turned))
        {
            canvas.SetMatrix(turn);
            canvas.DrawBitmap(photo.Pixels, 0, 0, SKSamplingOptions.Default);
        }
        photo.Release();
        return new(turned);
    }

    /// <summary>Scales by nearest-neighbour sampling, which keeps the small print of a screenshot sharp.</summary>
    static SKBitmap ScaleNearest(SKBitmap source, int width, int height)
    {
        var target = new SKBitmap(source.Info.WithSize(width, height));
        var from = MemoryMarshal.Cast<byte, uint>(source.GetPixelSpan());
        var to = MemoryMarshal.Cast<byte, uint>(target.GetPixelSpan());
        int sourceWidth = source.Width;
        for (int y = 0; y < height; y++)
        {
            int row = Nearest(y, source.Height, height) * sourceWidth;
            for (int x = 0; x < width; x++)
                to[y * width + x] = from[row + Nearest(x, sourceWidth, width)];
        }
        return target;
    }

    static int Nearest(int index, int sourceLength, int targetLength) =>
        Math.Min((int)((float)sourceLength / targetLength * index + .5f), sourceLength - 1);
}
