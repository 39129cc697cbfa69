namespace Pelvane;

/// <summary>A sound that is wholly in memory.</summary>
public sealed class SampleClip : SoundClip
{
    readonly SampleWindow all;

    /// <param name="samples">Left and right in turn.</param>
    public SampleClip(ReadOnlySpan<short> samples)
    {
        Frames = samples.Length / 2;
        // The last frame is followed by the first: right for loops, and other sounds begin in silence.
        all = new() { Samples = [.. samples, .. samples[..Math.Min(2, samples.Length)]], Count = Frames };
    }

    internal override SampleWindow Open() => all;
}

/// <summary>The samples around the place where a voice reads.</summary>
class SampleWindow
{
    /// <summary>Left and right in turn, and one frame more than <see cref="Count"/>, so that each has a follower.</summary>
    public short[] Samples = [];
    public int First,
        Count;

    /// <summary>Moves on until it holds the frame.</summary>
    public virtual void Seek(int frame) { }
}
