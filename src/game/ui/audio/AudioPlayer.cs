namespace Tovak.Framework.Audio;

/// <summary>Plays one sound at a time. A timer on scaled time detects the sound's end, so the end waits while the game is paused.</summary>
public sealed class AudioPlayer : IPoolable, IPoolType
{
    IAudioLoader? mLoader;
    SoundClip? mAudioClip;
    TimeItem? mTimeItem;
    Action<AudioPlayer>? mOnStartListener,
        mOnFinishListener;
    bool mIsLoop,
        mIsPause;
    float mLeftDelayTime = -1,
        mVolume = 1;
    SoundTake mTake;
    int playbackId; // The id changes with each sound, so a fade never affects the next one.

    public static AudioPlayer Allocate() => SafeObjectPool<AudioPlayer>.Instance.Allocate();

    /// <summary>The path of the playing sound; empty when nothing plays.</summary>
    public string Name { get; private set; } = "";
    public SoundSource? AudioSource { get; private set; }

    /// <summary>When the sound began, in the clock's unscaled time.</summary>
    public float StartedAt { get; private set; }

    /// <summary>How loud the sound is beside others of its kind. The settings' volume is multiplied with it.</summary>
    public float RelativeVolume { get; set; } = 1;

    /// <summary>How often the sound has come to its end.</summary>
    public int playCount { get; private set; }

    /// <summary>Whether this player returns to the pool when it stops.</summary>
    public bool usedCache { get; set; } = true;

    public bool IsRecycled { get; set; }

    void IPoolable.OnRecycled() => RelativeVolume = 1;

    /// <summary>Sets a callback that runs once, just before the next sound starts.</summary>
    public void SetOnStartListener(Action<AudioPlayer>? listener) => mOnStartListener = listener;

    /// <summary>Sets a callback that runs each time the current sound reaches its end.</summary>
    public void SetOnFinishListener(Action<AudioPlayer>? listener) => mOnFinishListener = listener;

    /// <summary>Loads and plays a sound. It does nothing while the same sound is playing or paused.</summary>
    public void SetAudio(SceneObject root, string name, string? abName, bool loop)
    {
        if (name == "" || name == Name)
            return;
        var before = mLoader;
        mLoader = null; // The old loader is released after the load, since both may share a bundle.
        Prepare(root, name, loop);
        mLoader = AudioKit.Config.AudioLoaderPool.AllocateLoader();
        mTake = SoundTakes.Next(name);
        mLoader.LoadClip(new(mTake.Path, abName), OnResLoadFinish);
        ReleaseLoader(before);
    }

    public void SetAudioExt(SceneObject root, SoundClip clip, string name, bool loop)
    {
        if (name == Name)
            return;
        Prepare(root, name, loop);
        mTake = new(name);
        mAudioClip = clip;
        PlayAudioClip();
    }

    void Prepare(SceneObject root, string name, bool loop)
    {
        if (!AudioSource.IsAlive())
            AudioSource = root.Add<SoundSource>();
        CleanResources();
        Name = name;
        mIsLoop = loop;
    }

    void OnResLoadFinish(bool ok, SoundClip? clip)
    {
        if (ok && clip == null)
            Log.Error("Asset Is Invalid AudioClip:" + Name);
        mAudioClip = clip;
        if (clip == null)
            Stop();
        else
            PlayAudioClip();
    }

    void PlayAudioClip()
    {
        playbackId++;
        AudioSource!.Clip = mAudioClip;
        AudioSource.Loop = mIsLoop;
        AudioSource.Pitch = mTake.Pitch;
        SetVolume(1);
        StartedAt = Engine.Clock.UnscaledTime;
        mTimeItem = Timer.Instance.Post2Scale(OnClipEnd, PlayingSeconds, mIsLoop ? -1 : 1);
        var started = mOnStartListener;
        mOnStartListener = null;
        started?.Invoke(this);
        AudioSource.Play();
    }

    void OnClipEnd(int tick)
    {
        playCount++;
        int ended = playbackId;
        mOnFinishListener?.Invoke(this);
        if (!mIsLoop && ended == playbackId)
            Stop(); // The listener may have started another sound, hence the id check.
    }

    void OnResumeTick(int tick)
    {
        int ended = playbackId;
        OnClipEnd(tick);
        if (mIsLoop && ended == playbackId && mAudioClip != null)
            mTimeItem = Timer.Instance.Post2Scale(OnClipEnd, PlayingSeconds, -1);
    }

    /// <summary>How long the clip lasts at this take's pitch.</summary>
    float PlayingSeconds => mAudioClip!.Length / mTake.Pitch;

    public void Pause()
    {
        if (mIsPause || !AudioSource.IsAlive())
            return;
        mLeftDelayTime = -1;
        if (mTimeItem != null)
        {
            mLeftDelayTime = MathF.Max(0, mTimeItem.SortScore - Timer.Instance.currentScaleTime);
            DropTimer();
        }
        mIsPause = true;
        AudioSource.Pause();
    }

    public void Resume()
    {
        if (!mIsPause || !AudioSource.IsAlive())
            return;
        if (mLeftDelayTime >= 0)
            mTimeItem = Timer.Instance.Post2Scale(OnResumeTick, mLeftDelayTime);
        mIsPause = false;
        AudioSource.Play();
    }

    public void SetVolume(float volume)
    {
        mVolume = volume;
        if (AudioSource.IsAlive())
            AudioSource.Volume = volume * RelativeVolume * mTake.Gain;
    }

    /// <summary>Fades the volume out on scaled time, then stops.</summary>
    /// <param name="onComplete">Always called, even when the sound ends before the fade.</param>
    public void FadeOut(float duration, Action? onComplete = null, float delay = 0)
    {
        if (AudioSource.IsAlive() && AudioSource.Clip != null && duration > 0)
            Timer.Instance.StartRoutine(Fade(duration, onComplete, delay));
        else
        {
            Stop();
            onComplete?.Invoke();
        }
    }

    IEnumerator Fade(float duration, Action? onComplete, float delay)
    {
        int faded = playbackId;
        float volume = mVolume;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        for (float elapsed = 0; elapsed < duration && faded == playbackId; )
        {
            elapsed += Engine.Clock.Step;
            SetVolume(volume * (1 - MathF.Min(1, elapsed / duration)));
            yield return null;
        }
        if (faded == playbackId)
            Stop();
        onComplete?.Invoke();
    }

    /// <summary>Stops the sound. A pooled player then returns to its pool.</summary>
    public void Stop()
    {
        if (IsRecycled)
            return;
        if (usedCache)
            AudioManager.Instance.RemoveSoundPlayerFromPool(this);
        CleanResources();
        if (usedCache)
            Recycle2Cache();
    }

    public void Recycle2Cache()
    {
        if (SafeObjectPool<AudioPlayer>.Instance.Recycle(this))
            return;
        AudioSource?.Destroy();
        AudioSource = null;
    }

    void CleanResources()
    {
        playbackId++;
        Name = "";
        mIsPause = false;
        mLeftDelayTime = -1;
        playCount = 0;
        mOnFinishListener = null;
        mAudioClip = null;
        DropTimer();
        if (AudioSource.IsAlive())
            AudioSource.Clip = null;
        ReleaseLoader(mLoader);
        mLoader = null;
    }

    void DropTimer()
    {
        mTimeItem?.Cancel();
        mTimeItem = null;
    }

    static void ReleaseLoader(IAudioLoader? loader)
    {
        if (loader == null)
            return;
        loader.Unload();
        AudioKit.Config.AudioLoaderPool.RecycleLoader(loader);
    }
}
