namespace Tovak.Framework.Audio;

/// <summary>One recording of a sound, and how this playing of it differs from the last.</summary>
public readonly record struct SoundTake(string Path, float Pitch = 1, float Gain = 1);

/// <summary>
/// The sounds that are heard most have several takes, so that no ear gets tired of the same samples. A sound with a note is never among
/// them: out of tune it would clash with the music.
/// </summary>
public static class SoundTakes
{
    /// <summary>A sound's other takes lie beside it, with _1 to _5 behind its name.</summary>
    public const int Count = 6;

    const float PitchRange = .03f,
        DecibelRange = 1.5f;

    public static readonly IReadOnlySet<string> Varied = new HashSet<string>
    {
        AudioRes.GAME_OPEN_CARD,
        AudioRes.GAME_UNDO,
        AudioRes.BTN_CLICK,
        AudioRes.WRENCH_DROP,
        AudioRes.BLOCK_PICK,
        AudioRes.BLOCK_PUT_DOWN,
        AudioRes.BLOCK_PUT_IN,
    };

    static readonly PerRun<Dictionary<string, int>> last = new(static () => []);

    /// <summary>Returns any take but the one that was heard last.</summary>
    public static SoundTake Next(string name)
    {
        if (!Varied.Contains(name))
            return new(name);
        int take = (last.Value.GetValueOrDefault(name) + Random.Shared.Next(1, Count)) % Count;
        last.Value[name] = take;
        return new(PathOf(name, take), 1 + Around(PitchRange), MathF.Pow(10, Around(DecibelRange) / 20));
    }

    public static string PathOf(string name, int take) =>
        take == 0 ? name : $"{AssetPath.WithoutExtension(name)}_{take}{Path.GetExtension(name)}";

    static float Around(float range) => (Random.Shared.NextSingle() * 2 - 1) * range;
}
