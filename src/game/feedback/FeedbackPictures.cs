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
                return picture;
        Log.Warning("The file for the letter is no picture, is damaged or has too many pixels");
        return null;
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
