namespace Tovak.Framework.Audio;

/// <summary>What a loader is to find.</summary>
/// <param name="AssetBundleName">Null: the bundle that the path names; "": the built-in resources.</param>
public readonly record struct AudioSearchKeys(string AssetName, string? AssetBundleName);

/// <summary>Holds the clip that one player plays.</summary>
public interface IAudioLoader
{
    SoundClip? Clip { get; }
    SoundClip? LoadClip(AudioSearchKeys keys, Action<bool, SoundClip?> onLoad);
    void Unload();
}

/// <summary>Takes clips from the game's bundles.</summary>
public sealed class DefaultAudioLoader : IAudioLoader
{
    public SoundClip? Clip { get; private set; }

    public SoundClip? LoadClip(AudioSearchKeys keys, Action<bool, SoundClip?> onLoad)
    {
        Clip = Engine.Assets.Load<SoundClip>(keys.AssetName, keys.AssetBundleName);
        // Callers who know no bundle say null or "", whichever of the two places they mean.
        if (string.IsNullOrEmpty(keys.AssetBundleName))
            Clip ??= Engine.Assets.Load<SoundClip>(keys.AssetName, keys.AssetBundleName == null ? "" : null);
        onLoad(Clip != null, Clip);
        return Clip;
    }

    public void Unload() => Clip = null;
}
