using SkiaSharp;

namespace Pelvane.Content;

/// <summary>Pictures are stored as PNG, which is lossless and was the fastest format to decode.</summary>
static class Png
{
    static readonly SKPngEncoderOptions options = new(SKPngEncoderFilterFlags.AllFilters, 6);

    /// <summary>Encodes a bitmap and disposes of it.</summary>
    public static byte[] Encode(SKBitmap picture)
    {
        using (picture)
        {
            using var pixels = picture.PeekPixels()!;
            using var data = pixels.Encode(options)!;
            return data.ToArray();
        }
    }
}
