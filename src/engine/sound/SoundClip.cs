namespace Pelvane;

/// <summary>A sound that sources play: short ones lie decoded in memory, music is decoded while it plays.</summary>
public abstract class SoundClip : EngineObject
{
    /// <summary>Frames a second, in every clip and in the mix. A frame is a left and a right sample.</summary>
    public const int Rate = 48000;

    public int Frames { get; protected init; }

    /// <summary>In seconds.</summary>
    public float Length => Frames / (float)Rate;

    internal abstract SampleWindow Open();

    /// <exception cref="InvalidDataException">The bytes are neither packed samples nor music.</exception>
    public static SoundClip Decode(byte[] file, string name = "") =>
        OggPages.HasMagic(file) ? new MusicClip(file) { Name = name } : new SampleClip(PackedSamples.Unpack(file)) { Name = name };
}
