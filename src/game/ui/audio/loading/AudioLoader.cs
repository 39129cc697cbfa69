namespace Tovak.Framework.Audio;

/// <summary>Identifies the clip that a loader is to load.</summary>
/// <param name="AssetBundleName">The asset bundle; null for the one that the path names, "" for the built-in resources.</param>
public readonly record struct AudioSearchKeys(string AssetName, string? AssetBundleName);

/// <summary>Loads and holds the clip of one <see cref="AudioPlayer"/>.</summary>
public interface IAudioLoader
{
    SoundClip? Clip { get; }
    SoundClip? LoadClip(AudioSearchKeys keys);
    SoundClip? LoadClip(AudioSearchKeys keys, Action<bool, SoundClip?> onLoad);

    /// <summary>Loads the clip in a later frame.</summary>
    void LoadClipAsync(AudioSearchKeys keys, Action<bool, SoundClip?> onLoad);
    void Unload();
}

/// <summary>Loads clips from the game's asset bundles.</summary>
public sealed class DefaultAudioLoader : IAudioLoader
{
    public SoundClip? Clip { get; private set; }

    public SoundClip? LoadClip(AudioSearchKeys keys)
    {
        Clip = Engine.Assets.Load<SoundClip>(keys.AssetName, keys.AssetBundleName);
        // Callers without a bundle name use null and "" interchangeably, so the other location is tried too.
        if (string.IsNullOrEmpty(keys.AssetBundleName))
            Clip ??= Engine.Assets.Load<SoundClip>(keys.AssetName, keys.AssetBundleName == null ? "" : null);
        return Clip;
    }

    public SoundClip? LoadClip(AudioSearchKeys keys, Action<bool, SoundClip?> onLoad)
    {
        LoadClip(keys);
        onLoad(Clip != null, Clip);
        return Clip;
    }

    public void LoadClipAsync(AudioSearchKeys keys, Action<bool, SoundClip?> onLoad) =>
        TimerManager.DelayedFrameCall(1, () => LoadClip(keys, onLoad));

    public void Unload() => Clip = null;
}
