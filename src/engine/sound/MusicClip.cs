using System.Buffers.Binary;
using Concentus;
using Concentus.Enums;

namespace Pelvane;

/// <summary>
/// Ogg Opus music, decoded packet by packet during playback. The file starts with a short pre-roll that warms up the decoder, so that loops
/// are seamless.
/// </summary>
public sealed class MusicClip : SoundClip
{
    const int HeadLength = 19,
        PacketFrames = 960,
        WarmUp = 4,
        PacketsPerPage = 50;

    /// <summary>Music that ends within a block sounds torn off.</summary>
    internal override float FadeSeconds => .4f;

    readonly List<(int At, int Length)> packets;
    readonly int skipped;
    volatile PartReader read;

    // The managed codec is forced, because a native library would encode different bytes.
    static MusicClip() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    /// <exception cref="InvalidDataException">Damaged, or not as <see cref="Encode"/> writes it.</exception>
    public MusicClip(int fileLength, PartReader read)
    {
        this.read = read;
        packets = OggPages.FindPackets(fileLength, read, out long end);
        Span<byte> head = stackalloc byte[HeadLength];
        if (packets.Count >= 3 && packets[0].Length >= HeadLength)
            read(packets[0].At, head);
        if (!head.StartsWith("OpusHead"u8) || head[9] != 2)
            throw new InvalidDataException("not stereo Opus");
        skipped = BinaryPrimitives.ReadUInt16LittleEndian(head[10..]);
        packets.RemoveRange(0, 2); // The first two packets are the header and the tags.
        Frames = (int)(end - skipped);
        if (Frames <= 0 || end >= packets.Count * (long)PacketFrames)
            throw new InvalidDataException("music is cut off");
        // A file of some megabytes would hold the picture up. Until it is in memory, the decoder reads its first packets from the disk.
        Engine.Background.StartNew(() => ReadAll(fileLength));
    }

    void ReadAll(int fileLength)
    {
        var file = new byte[fileLength];
        read(0, file);
        read = (at, part) => file.AsSpan(at, part.Length).CopyTo(part);
    }

    /// <param name="samples">The interleaved stereo samples.</param>
    /// <param name="loops">Whether the pre-roll holds the end of the music instead of silence.</param>
    public static byte[] Encode(ReadOnlySpan<float> samples, bool loops, int bitsPerSecond = 80000)
    {
        using var encoder = OpusCodecFactory.CreateEncoder(Rate, 2, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = bitsPerSecond;
        encoder.Complexity = 8;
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
        for (int start = 0; start <= total; start += PacketFrames) // Interpolation needs one frame beyond the last.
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
        byte[] head = [.. "OpusHead"u8, 1, 2, .. new byte[HeadLength - 10]];
        BinaryPrimitives.WriteUInt16LittleEndian(head.AsSpan(10), (ushort)skipped);
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(12), Rate);
        return head;
    }

    internal override SampleWindow Open() => new Decoder(this);

    sealed class Decoder : SampleWindow
    {
        readonly MusicClip clip;
        readonly IOpusDecoder opus = OpusCodecFactory.CreateDecoder(Rate, 2);
        readonly byte[] packet;
        int next;
        bool failed;

        public Decoder(MusicClip clip)
        {
            this.clip = clip;
            packet = new byte[clip.packets.Max(static packet => packet.Length)];
            Samples = new short[(PacketFrames + 1) * 2];
        }

        public override void Seek(int frame)
        {
            int wanted = (frame + 1 + clip.skipped) / PacketFrames; // Interpolation needs the packet of the following frame.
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
            Samples.AsSpan(PacketFrames * 2).CopyTo(Samples); // The previous packet's last frame is kept for interpolation.
            try
            {
                var (at, length) = clip.packets[next];
                clip.read(at, packet.AsSpan(0, length));
                opus.Decode(packet.AsSpan(0, length), Samples.AsSpan(2), PacketFrames);
            }
            catch (Exception e)
            {
                // An exception on the audio thread would end the process, so a damaged packet plays as silence.
                Samples.AsSpan(2).Clear();
                if (!failed && !clip.Destroyed) // The bundle of a destroyed clip may be closed before the file is in memory.
                    Engine.MainThread.Run(() => Log.Error($"{clip.Name}: damaged music", e));
                failed = true;
            }
            First = next++ * PacketFrames - 1 - clip.skipped;
        }
    }
}
