namespace Pelvane;

/// <summary>Mixes all playing voices. The audio device, or a test, pulls samples with <see cref="Mix"/>.</summary>
public sealed class SoundMixer
{
    const int MaxBlockFrames = 512; // Volume changes are ramped over one block.

    readonly Limiter limiter = new();
    Voice?[] voices = new Voice?[32];
    float volume = 1;

    /// <summary>The master volume, from 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Whether the output is silent. All sounds then wait where they are, so that a minimised game decodes nothing.</summary>
    public bool Muted { get; set; }

    /// <summary>Whether an audio device advances the voices. Without one, the frame loop does.</summary>
    internal bool HasDevice { get; set; }

    internal List<SoundListener> AllListeners { get; } = [];

    /// <summary>All created listeners, including disabled ones.</summary>
    public IReadOnlyList<SoundListener> Listeners => AllListeners;

    /// <summary>The first active listener, from which 3D sounds are heard.</summary>
    public SoundListener? Listener
    {
        get
        {
            foreach (var ear in AllListeners)
                if (ear.IsActive)
                    return ear;
            return null;
        }
    }

    internal void Add(Voice voice)
    {
        int free = Array.FindIndex(voices, static v => v is null or { IsOver: true });
        if (free < 0)
        {
            free = voices.Length;
            var more = new Voice?[free * 2]; // The audio thread may still be reading the old array.
            voices.CopyTo(more, 0);
            Volatile.Write(ref voices, more);
        }
        Volatile.Write(ref voices[free], voice);
    }

    internal void Step(float seconds)
    {
        for (int i = 0; i < voices.Length; i++)
        {
            if (voices[i] is not { } voice)
                continue;
            if (!HasDevice)
                voice.Pass(seconds * SoundClip.Rate);
            if (voice.IsOver || Muted && voice.Stopped) // A muted mixer does not fade out what stops.
                voices[i] = null;
        }
    }

    /// <summary>Fills a buffer with the next interleaved stereo samples.</summary>
    public void Mix(Span<float> into)
    {
        while (into.Length > 0)
        {
            var block = into[..Math.Min(MaxBlockFrames * 2, into.Length)];
            into = into[block.Length..];
            block.Clear();
            if (!Muted || volume > 0)
                foreach (var voice in Volatile.Read(ref voices))
                    if (voice is { IsOver: false })
                        voice.Mix(block);

            float wanted = Muted ? 0 : Volume,
                step = (wanted - volume) * 2 / block.Length;
            for (int i = 0; i < block.Length; i += 2)
            {
                block[i] *= volume;
                block[i + 1] *= volume;
                volume += step;
            }
            volume = wanted;
            limiter.Run(block);
        }
    }
}
