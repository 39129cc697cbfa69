namespace Pelvane;

/// <summary>Reads the part of a file that begins at a byte. Other threads may call it too.</summary>
public delegate void PartReader(int at, Span<byte> part);

/// <summary>An audio asset. Short effects are decoded into memory, and music is decoded during playback.</summary>
public abstract class SoundClip : EngineObject
{
    /// <summary>The sample rate of all clips and the mixer, in frames per second. A frame is a left and a right sample.</summary>
    public const int Rate = 48000;

    public int Frames { get; protected init; }

    /// <summary>The length in seconds.</summary>
    public float Length => Frames / (float)Rate;

    /// <summary>How long a playback takes to fall silent when it is stopped or paused, and to come back. 0 is one block of the mixer.</summary>
    internal virtual float FadeSeconds => 0;

    internal abstract SampleWindow Open();

    /// <inheritdoc cref="Open" />
    public static SoundClip Decode(byte[] file, string name = "") =>
        Open(file.Length, (at, part) => file.AsSpan(at, part.Length).CopyTo(part), name);

    /// <exception cref="InvalidDataException">The file holds neither packed samples nor music.</exception>
    public static SoundClip Open(int fileLength, PartReader read, string name)
    {
        Span<byte> start = stackalloc byte[Math.Min(fileLength, 4)];
        read(0, start);
        if (OggPages.HasMagic(start))
            return new MusicClip(fileLength, read) { Name = name };
        var file = new byte[fileLength];
        read(0, file);
        return new SampleClip(PackedSamples.Unpack(file)) { Name = name };
    }
}
