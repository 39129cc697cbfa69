namespace Pelvane;

/// <summary>All that sounds, added up. Whoever plays it, a device or a test, asks for the next piece.</summary>
public sealed class SoundMixer
{
    const int MaxBlockFrames = 512; // volumes glide over one block

    readonly Limiter limiter = new();
    Voice?[] voices = new Voice?[32];
    float volume = 1;

    /// <summary>Of everything, 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Nobody is to hear the game, but its sounds go on.</summary>
    public bool Muted { get; set; }

    /// <summary>A device takes the sound and moves it on; without one, the frames do.</summary>
    internal bool HasDevice { get; set; }

    internal List<SoundListener> AllListeners { get; } = [];

    /// <summary>All that have woken, switched on or not.</summary>
    public IReadOnlyList<SoundListener> Listeners => AllListeners;

    /// <summary>Where sounds that have a place are heard from.</summary>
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
            var more = new Voice?[free * 2]; // a new array: the device's thread may be reading the old one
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
            if (voice.IsOver)
                voices[i] = null;
        }
    }

    /// <summary>The next piece: left and right in turn.</summary>
    public void Mix(Span<float> into)
    {
        while (into.Length > 0)
        {
            var block = into[..Math.Min(MaxBlockFrames * 2, into.Length)];
            into = into[block.Length..];
            block.Clear();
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
