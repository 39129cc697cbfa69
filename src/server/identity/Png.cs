/*
 * Encodes an image as a PNG in memory. Encode asks its callback for each pixel, row by row from
 * the top, and compresses the rows into a single data chunk. Chunk then frames header, data and
 * end mark with length and checksum.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Pelvane.Server;

/// <summary>Writes PNG files, so that the server needs no native graphics library for its one kind of picture.</summary>
internal static class Png
{
    const byte BitsPerChannel = 8,
        RgbaColourType = 6,
        NoFilter = 0;

    /// <param name="pixel">Returns the colour at x and y as 0xRRGGBBAA.</param>
    public static byte[] Encode(int width, int height, Func<int, int, uint> pixel)
    {
        using var rows = new MemoryStream();
        // The inner block closes the compressor before rows is read, since closing writes the end
        // of the compressed stream.
        using (var zlib = new ZLibStream(rows, CompressionLevel.Fastest))
        {
            byte[] row = new byte[1 + width * 4];
            row[0] = NoFilter;
            for (int y = 0; y < height; y++)
            {
                // Big-endian order turns 0xRRGGBBAA into the bytes R, G, B, A, after the row's
                // filter byte.
                for (int x = 0; x < width; x++)
                    BinaryPrimitives.WriteUInt32BigEndian(row.AsSpan(1 + x * 4), pixel(x, y));
                zlib.Write(row);
            }
        }
        byte[] header = [.. BigEndian((uint)width), .. BigEndian((uint)height), BitsPerChannel, RgbaColourType, 0, 0, 0];
        return [0x89, .. "PNG\r\n\x1A\n"u8, .. Chunk("IHDR"u8, header), .. Chunk("IDAT"u8, rows.ToArray()), .. Chunk("IEND"u8, [])];
    }

    static byte[] Chunk(ReadOnlySpan<byte> type, byte[] data)
    {
        byte[] body = [.. type, .. data];
        // The checksum covers the type and the data, while the length counts the data alone.
        return [.. BigEndian((uint)data.Length), .. body, .. BigEndian(Crc32(body))];
    }

    static byte[] BigEndian(uint value) => [(byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value];

    static uint Crc32(byte[] bytes)
    {
        uint crc = uint.MaxValue;
        foreach (byte b in bytes)
        {
            crc ^= b;
            for (int bit = 0; bit < 8; bit++)
                crc = crc >> 1 ^ (crc & 1) * 0xEDB88320;
        }
        return ~crc;
    }
}
