using SkiaSharp;

namespace Pelvane.Content;

/// <summary>The form in which pictures are kept: it loses nothing, and nothing else is read faster.</summary>
static class Png
{
    static readonly SKPngEncoderOptions options = new(SKPngEncoderFilterFlags.AllFilters, 6);

    /// <summary>Takes the picture over.</summary>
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
