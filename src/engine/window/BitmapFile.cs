using System.Buffers.Binary;
using SkiaSharp;

namespace Pelvane;

/// <summary>Writes pictures in the one format that every Windows program pastes.</summary>
static class BitmapFile
{
    const int HeaderBytes = 54,
        InfoBytes = 40,
        PixelBytes = 3;

    /// <summary>Returns the picture as a BMP file, whose rows begin at the bottom and at a multiple of four bytes.</summary>
    public static byte[] FromPng(byte[] png)
    {
        using var picture = SKBitmap.Decode(png);
        int rowBytes = (picture.Width * PixelBytes + 3) / 4 * 4;
        var file = new byte[HeaderBytes + rowBytes * picture.Height];
        "BM"u8.CopyTo(file);
        Write(2, file.Length);
        Write(10, HeaderBytes);
        Write(14, InfoBytes);
        Write(18, picture.Width);
        Write(22, picture.Height);
        Write(26, 1 | PixelBytes * 8 << 16); // Two numbers of 16 bits: the planes, and the bits of a pixel.
        var pixels = picture.Pixels;
        for (int y = 0; y < picture.Height; y++)
        for (int x = 0; x < picture.Width; x++)
        {
            var pixel = pixels[y * picture.Width + x];
            int at = HeaderBytes + (picture.Height - 1 - y) * rowBytes + x * PixelBytes;
            (file[at], file[at + 1], file[at + 2]) = (pixel.Blue, pixel.Green, pixel.Red);
        }
        return file;

        void Write(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
    }
}
