namespace Pelvane;

/// <summary>A sound that is fully decoded in memory.</summary>
public sealed class SampleClip : SoundClip
{
    readonly SampleWindow all;

    /// <param name="samples">The interleaved stereo samples.</param>
    public SampleClip(ReadOnlySpan<short> samples)
    {
        Frames = samples.Length / 2;
        // The first frame is repeated after the last for interpolation. That suits loops, and other sounds start with silence.
        all = new() { Samples = [.. samples, .. samples[..Math.Min(2, samples.Length)]], Count = Frames };
    }

    internal override SampleWindow Open() => all;
}

/// <summary>The decoded samples around a voice's playback position.</summary>
class SampleWindow
{
    /// <summary>The interleaved stereo samples. They hold one frame more than <see cref="Count"/> for interpolation.</summary>
    public short[] Samples = [];
    public int First,
        Count;

    /// <summary>Moves the window so that it contains a frame.</summary>
    public virtual void Seek(int frame) { }
}
