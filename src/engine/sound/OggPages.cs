using System.Buffers.Binary;

namespace Pelvane;

/// <summary>Reads and writes the Ogg container of music files. Packets that span pages are not supported.</summary>
static class OggPages
{
    const int HeadLength = 27,
        MostSizes = 255;
    static ReadOnlySpan<byte> Magic => "OggS"u8;

    public static bool HasMagic(ReadOnlySpan<byte> file) => file.StartsWith(Magic);

    /// <summary>Finds the place of each packet. It reads only the head of each page, a hundredth of the file.</summary>
    /// <param name="end">The last page's granule position: the number of frames, including the pre-skip.</param>
    public static List<(int At, int Length)> FindPackets(int fileLength, PartReader read, out long end)
    {
        var packets = new List<(int At, int Length)>();
        end = 0;
        var buffer = new byte[HeadLength + MostSizes];
        for (int at = 0; at < fileLength; )
        {
            var head = buffer.AsSpan(0, Math.Min(buffer.Length, fileLength - at));
            read(at, head);
            if (head.Length < HeadLength || !HasMagic(head) || head.Length < HeadLength + head[26])
                throw new InvalidDataException($"damaged Ogg page at byte {at}");
            end = BinaryPrimitives.ReadInt64LittleEndian(head[6..]);
            var sizes = head.Slice(HeadLength, head[26]);
            int start = at + HeadLength + sizes.Length,
                length = 0;
            foreach (byte size in sizes)
            {
                length += size;
                if (size == 255)
                    continue;
                packets.Add((start, length));
                start += length;
                length = 0;
            }
            if (length > 0 || start > fileLength)
                throw new InvalidDataException($"Ogg page at byte {at} is cut off");
            at = start;
        }
        return packets;
    }

    /// <param name="kind">The header type: 2 for the first page, 4 for the last and 0 for the others.</param>
    public static void Write(Stream file, IReadOnlyCollection<byte[]> packets, long position, byte kind, int number)
    {
        byte[] sizes = [.. packets.SelectMany(static p => Enumerable.Repeat((byte)255, p.Length / 255).Append((byte)(p.Length % 255)))];
        byte[] page = [.. Magic, 0, kind, .. new byte[HeadLength - 6], .. sizes, .. packets.SelectMany(static p => p)];
        BinaryPrimitives.WriteInt64LittleEndian(page.AsSpan(6), position);
        BinaryPrimitives.WriteInt32LittleEndian(page.AsSpan(14), 1);
        BinaryPrimitives.WriteInt32LittleEndian(page.AsSpan(18), number);
        page[26] = checked((byte)sizes.Length);
        BinaryPrimitives.WriteUInt32LittleEndian(page.AsSpan(22), Checksum(page));
        file.Write(page);
    }

    static uint Checksum(byte[] page)
    {
        uint sum = 0;
        foreach (byte value in page)
        {
            sum ^= (uint)value << 24;
            for (int bit = 0; bit < 8; bit++)
                sum = sum << 1 ^ (sum >> 31) * 0x04C11DB7;
        }
        return sum;
    }
}
