using System.Buffers.Binary;
using SkiaSharp;

namespace Pelvane.Tests;

public class FeedbackPicturesTests
{
    /// <summary>The names of the origins say where the corner is seen in which the stored pixels begin, and which way their rows run.</summary>
    [Theory]
    [InlineData(SKEncodedOrigin.TopLeft, 40, 0, 0)]
    [InlineData(SKEncodedOrigin.TopRight, 40, 1, 0)]
    [InlineData(SKEncodedOrigin.BottomRight, 40, 1, 1)]
    [InlineData(SKEncodedOrigin.BottomLeft, 40, 0, 1)]
    [InlineData(SKEncodedOrigin.LeftTop, 20, 0, 0)]
    [InlineData(SKEncodedOrigin.RightTop, 20, 1, 0)]
    [InlineData(SKEncodedOrigin.RightBottom, 20, 1, 1)]
    [InlineData(SKEncodedOrigin.LeftBottom, 20, 0, 1)]
    public void A_photo_stands_as_its_camera_was_held(SKEncodedOrigin held, int width, int right, int bottom)
    {
        string path = Path.GetTempFileName();
        try
        {
            File.WriteAllBytes(path, Photo(held));
            using var pixels = FeedbackPictures.Load(path, maxWidth: 100)!.Pixels!;
            Assert.Equal((width, 60 - width), (pixels.Width, pixels.Height));
            var marked = pixels.GetPixel(right == 0 ? 4 : pixels.Width - 5, bottom == 0 ? 4 : pixels.Height - 5);
            Assert.True(marked is { Red: > 200, Blue: < 80 }, $"{marked}");
        }
        finally
        {
            File.Delete(path);
        }
    }

    /// <summary>A blue photo of 40 × 20 pixels that begins with a red corner, with a note on how the camera was held.</summary>
    static byte[] Photo(SKEncodedOrigin held)
    {
        using var bitmap = new SKBitmap(40, 20);
        bitmap.Erase(SKColors.Blue);
        using (var canvas = new SKCanvas(bitmap))
        using (var red = new SKPaint { Color = SKColors.Red })
            canvas.DrawRect(0, 0, 10, 10, red);
        byte[] jpeg = bitmap.Encode(SKEncodedImageFormat.Jpeg, 100).ToArray();
        // One directory with one entry: tag 0x112 holds one short.
        byte[] note = [.. "Exif\0\0MM\0*\0\0\0\b\0\u0001\u0001\u0012\0\u0003\0\0\0\u0001\0\0\0\0\0\0\0\0"u8];
        note[25] = (byte)held;
        byte[] header = [0xFF, 0xE1, 0, 0];
        BinaryPrimitives.WriteUInt16BigEndian(header.AsSpan(2), (ushort)(note.Length + 2));
        return [.. jpeg.AsSpan(0, 2), .. header, .. note, .. jpeg.AsSpan(2)];
    }
}
