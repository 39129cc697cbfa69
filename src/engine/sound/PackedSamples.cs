using System.Buffers.Binary;
using System.IO.Compression;

namespace Pelvane;

/// <summary>
/// The lossless file format of sound effects, about a quarter of the raw size and fast to decode. It stores third-order differences between
/// samples, which are small and deflate well. The file holds "PVS1", the frame count, and then, deflated, all low bytes and all high bytes
/// of each channel. The right channel is stored as its difference from the left.
/// </summary>
public static class PackedSamples
{
    static ReadOnlySpan<byte> Magic => "PVS1"u8;

    /// <param name="samples">The interleaved stereo samples.</param>
    public static byte[] Pack(ReadOnlySpan<short> samples)
    {
        int frames = samples.Length / 2;
        var planes = new byte[frames * 4];
        for (int side = 0; side < 2; side++)
        {
            short before = 0,
                slope = 0,
                bend = 0;
            for (int i = 0; i < frames; i++)
            {
                short now = side == 0 ? samples[2 * i] : (short)(samples[2 * i + 1] - samples[2 * i]);
                short newSlope = (short)(now - before),
                    newBend = (short)(newSlope - slope),
                    stray = (short)(newBend - bend);
                before = now;
                slope = newSlope;
                bend = newBend;
                int folded = stray << 1 ^ stray >> 15; // Zigzag encoding keeps small negative numbers small.
                planes[2 * side * frames + i] = (byte)folded;
                planes[(2 * side + 1) * frames + i] = (byte)(folded >> 8);
            }
        }
        using var file = new MemoryStream();
        file.Write(Magic);
        Span<byte> count = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(count, frames);
        file.Write(count);
        using (var deflate = new DeflateStream(file, CompressionLevel.SmallestSize, leaveOpen: true))
            deflate.Write(planes);
        return file.ToArray();
    }

    /// <exception cref="InvalidDataException">Not such a file, or a damaged one.</exception>
    public static short[] Unpack(byte[] file)
    {
        if (file.Length < 8 || !file.AsSpan().StartsWith(Magic))
            throw new InvalidDataException("not a sound");
        int frames = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(4));
        if (frames < 0 || frames > file.Length * 260L)
            throw new InvalidDataException("damaged sound"); // Deflate cannot compress that many frames into this file.
        var planes = new byte[frames * 4];
        using (var inflate = new DeflateStream(new MemoryStream(file, 8, file.Length - 8), CompressionMode.Decompress))
            try
            {
                inflate.ReadExactly(planes);
            }
            catch (EndOfStreamException e)
            {
                throw new InvalidDataException("sound is cut off", e);
            }

        var samples = new short[frames * 2];
        for (int side = 0; side < 2; side++)
        {
            short now = 0,
                slope = 0,
                bend = 0;
            for (int i = 0; i < frames; i++)
            {
                int folded = planes[2 * side * frames + i] | planes[(2 * side + 1) * frames + i] << 8;
                bend += (short)(folded >> 1 ^ -(folded & 1));
                slope += bend;
                now += slope;
                samples[2 * i + side] = side == 0 ? now : (short)(now + samples[2 * i]);
            }
        }
        return samples;
    }
}
