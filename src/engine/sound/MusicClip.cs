using System.Buffers.Binary;
using Concentus;
using Concentus.Enums;

namespace Pelvane;

/// <summary>
/// Ogg Opus, decoded packet by packet while it plays. The file begins with a moment of what comes before its first frame: the decoder
/// needs it to find its voice, and a loop goes on without a seam.
/// </summary>
public sealed class MusicClip : SoundClip
{
    const int PacketFrames = 960,
        WarmUp = 4,
        PacketsPerPage = 50;

    readonly byte[] file;
    readonly List<Range> packets;
    readonly int skipped;

    // A native library, where there is one, would give other bytes.
    static MusicClip() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    /// <exception cref="InvalidDataException">Damaged, or not as <see cref="Encode"/> writes it.</exception>
    public MusicClip(byte[] file)
    {
        this.file = file;
        packets = OggPages.FindPackets(file, out long end);
        if (packets.Count < 3 || file.AsSpan(packets[0]) is not { Length: >= 19 } head || !head.StartsWith("OpusHead"u8) || head[9] != 2)
            throw new InvalidDataException("not stereo Opus");
        skipped = BinaryPrimitives.ReadUInt16LittleEndian(head[10..]);
        packets.RemoveRange(0, 2); // head and tags
        Frames = (int)(end - skipped);
        if (Frames <= 0 || end >= packets.Count * (long)PacketFrames)
            throw new InvalidDataException("music is cut off");
    }

    /// <param name="samples">Left and right in turn.</param>
    /// <param name="loops">The end is heard before the start, in place of silence.</param>
    public static byte[] Encode(ReadOnlySpan<float> samples, bool loops, int bitsPerSecond = 112000)
    {
        using var encoder = OpusCodecFactory.CreateEncoder(Rate, 2, OpusApplication.OPUS_APPLICATION_AUDIO);
        (encoder.Bitrate, encoder.Complexity) = (bitsPerSecond, 8);
        int frames = samples.Length / 2,
            skipped = WarmUp * PacketFrames + encoder.Lookahead,
            total = skipped + frames;

        using var file = new MemoryStream();
        int pages = 0;
        OggPages.Write(file, [Head(skipped)], 0, 2, pages++);
        OggPages.Write(
            file,
            [
                [.. "OpusTags"u8, .. new byte[8]],
            ],
            0,
            0,
            pages++
        );

        var packets = new List<byte[]>();
        var part = new float[PacketFrames * 2];
        var buffer = new byte[4000];
        for (int start = 0; start <= total; start += PacketFrames) // with the last frame's follower
        {
            for (int i = 0; i < PacketFrames; i++)
            {
                int at = start + i - WarmUp * PacketFrames;
                if (loops)
                    at = (at % frames + frames) % frames;
                bool inside = at >= 0 && at < frames;
                part[2 * i] = inside ? samples[2 * at] : 0;
                part[2 * i + 1] = inside ? samples[2 * at + 1] : 0;
            }
            packets.Add(buffer[..encoder.Encode(part, PacketFrames, buffer, buffer.Length)]);
            bool last = start + PacketFrames > total;
            if (packets.Count < PacketsPerPage && !last)
                continue;
            OggPages.Write(file, packets, Math.Min(start + PacketFrames, total), last ? (byte)4 : (byte)0, pages++);
            packets.Clear();
        }
        return file.ToArray();
    }

    static byte[] Head(int skipped)
    {
        byte[] head = [.. "OpusHead"u8, 1, 2, .. new byte[9]];
        BinaryPrimitives.WriteUInt16LittleEndian(head.AsSpan(10), (ushort)skipped);
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(12), Rate);
        return head;
    }

    internal override SampleWindow Open() => new Decoder(this);

    sealed class Decoder : SampleWindow
    {
        readonly MusicClip clip;
        readonly IOpusDecoder opus = OpusCodecFactory.CreateDecoder(Rate, 2);
        int next;
        bool failed;

        public Decoder(MusicClip clip)
        {
            this.clip = clip;
            Samples = new short[(PacketFrames + 1) * 2];
        }

        public override void Seek(int frame)
        {
            int wanted = (frame + 1 + clip.skipped) / PacketFrames; // the packet that holds the frame's follower
            if (wanted != next)
            {
                opus.ResetState();
                next = Math.Max(0, wanted - WarmUp - 1);
            }
            while (next <= wanted)
                Decode();
            Count = PacketFrames;
        }

        void Decode()
        {
            Samples.AsSpan(PacketFrames * 2).CopyTo(Samples); // the last frame is still wanted
            try
            {
                opus.Decode(clip.file.AsSpan(clip.packets[next]), Samples.AsSpan(2), PacketFrames);
            }
            catch (Exception e)
            {
                // Nobody above the device's thread could catch it: a moment of silence, and the music goes on.
                Samples.AsSpan(2).Clear();
                if (!failed)
                    Engine.MainThread.Run(() => Log.Error($"{clip.Name}: damaged music", e));
                failed = true;
            }
            First = next++ * PacketFrames - 1 - clip.skipped;
        }
    }
}
