namespace Pelvane;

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

    /// <exception cref="InvalidDataException">The bytes are neither packed samples nor music.</exception>
    public static SoundClip Decode(byte[] file, string name = "") =>
        OggPages.HasMagic(file) ? new MusicClip(file) { Name = name } : new SampleClip(PackedSamples.Unpack(file)) { Name = name };
}
