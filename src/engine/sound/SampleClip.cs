namespace Pelvane;

/// <summary>A sound that is fully decoded in memory.</summary>
public sealed class SampleClip : SoundClip
{
    readonly Task<SampleWindow> all;

    /// <param name="samples">The interleaved stereo samples.</param>
    public SampleClip(ReadOnlySpan<short> samples)
        : this(samples.Length / 2, Task.FromResult(Whole(samples))) { }

    SampleClip(int frames, Task<SampleWindow> all)
    {
        Frames = frames;
        this.all = all;
    }

    /// <summary>Opens a file of <see cref="PackedSamples"/>. The clip can be played at once, but is heard only when it is unpacked.</summary>
    /// <exception cref="InvalidDataException">It is no such file.</exception>
    internal static SampleClip OpenPacked(byte[] file, string name) =>
        new(PackedSamples.CountFrames(file), Engine.Background.StartNew(() => Unpack(file, name))) { Name = name };

    static SampleWindow Unpack(byte[] file, string name)
    {
        try
        {
            return Whole(PackedSamples.Unpack(file));
        }
        catch (InvalidDataException e)
        {
            Engine.MainThread.Run(() => Log.Error($"{name}: damaged sound", e));
            throw;
        }
    }

    /// <summary>The first frame is repeated after the last for interpolation. That suits loops, and other sounds start with silence.</summary>
    static SampleWindow Whole(ReadOnlySpan<short> samples) =>
        new() { Samples = [.. samples, .. samples[..Math.Min(2, samples.Length)]], Count = samples.Length / 2 };

    internal override Task<SampleWindow> Open(int frame) => all;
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
