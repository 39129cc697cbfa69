namespace Tovak.Framework.Audio;

/// <summary>Owns the music and voice players, tracks the playing sound effects, and applies the audio settings.</summary>
public sealed class AudioManager : Component, ISingleton
{
    const float StackSeconds = .03f,
        LoweredMusicDecibels = -10,
        LowerSeconds = .1f,
        RaiseSeconds = .6f;

    readonly Dictionary<string, List<AudioPlayer>> mSoundPlayerInPlaying = new(30);
    readonly SoundGroup music = new();
    SoundListener? mAudioListener;

    public static AudioManager Instance => MonoSingletonProperty<AudioManager>.Instance;

    public AudioPlayer MusicPlayer { get; private set; } = null!;
    public AudioPlayer VoicePlayer { get; private set; } = null!;

    /// <summary>The track requested last, even if it was not played. It starts when music is switched on.</summary>
    public string CurrentMusicName { get; internal set; } = "";
    public string? CurrentMusicAbName { get; internal set; }
    public string CurrentVoiceName { get; internal set; } = "";

    public void OnSingletonInit()
    {
        SafeObjectPool<AudioPlayer>.Instance.Init(10, 1);
        MusicPlayer = AudioPlayer.Allocate();
        VoicePlayer = AudioPlayer.Allocate();
        MusicPlayer.usedCache = VoicePlayer.usedCache = false;
        CheckAudioListener();

        var settings = AudioKit.Settings;
        Keep(settings.MusicVolume.Bind(volume => MusicPlayer.SetVolume(volume)));
        Keep(settings.VoiceVolume.Bind(volume => VoicePlayer.SetVolume(volume)));
        Keep(settings.SoundVolume.Bind(volume => ForEachAllSound(player => player.SetVolume(volume))));
        Keep(settings.IsMusicOn.Bind(SwitchMusic));
        Keep(settings.IsVoiceOn.Bind(SwitchVoice));
        Keep(settings.IsSoundOn.Bind(SwitchSound));

        void Keep(CustomDisposable binding) => binding.DisposeWhenHostObjectDestroyed(this);
    }

    void SwitchMusic(bool on)
    {
        if (!on)
            MusicPlayer.Stop();
        else if (CurrentMusicName != "")
            AudioKit.PlayMusic(CurrentMusicName, CurrentMusicAbName);
    }

    void SwitchVoice(bool on)
    {
        if (!on)
            VoicePlayer.Stop();
        else if (CurrentVoiceName != "")
            AudioKit.PlayVoice(CurrentVoiceName);
    }

    void SwitchSound(bool on)
    {
        if (!on)
            ClearAllPlayingSound();
    }

    // ---- the audio listener ----

    /// <summary>Makes sure that there is an audio listener, and disables this manager's while the scene has another.</summary>
    public void CheckAudioListener()
    {
        var all = Engine.Sound.Listeners;
        if (!mAudioListener.IsAlive())
            mAudioListener = all.FirstOrDefault(IsInScene) ?? Object.Add<SoundListener>();
        mAudioListener.Enabled = all.Count(IsInScene) < 2;
    }

    static bool IsInScene(SoundListener listener) => listener.Object.ActiveInHierarchy;

    public void SetAudioListener(bool on)
    {
        if (mAudioListener.IsAlive())
            mAudioListener.Enabled = on;
    }

    // ---- playing sound effects ----

    public void AddSoundPlayer2Pool(AudioPlayer player)
    {
        if (!mSoundPlayerInPlaying.TryGetValue(player.Name, out var same))
            mSoundPlayerInPlaying[player.Name] = same = [];
        same.Add(player);
    }

    /// <summary>Finds a sound that began so short a time ago that a second one would not be heard as another.</summary>
    internal AudioPlayer? FindJustStarted(string name, float volume) =>
        mSoundPlayerInPlaying
            .GetValueOrDefault(name)
            ?.Find(player => player.RelativeVolume == volume && Engine.Clock.UnscaledTime - player.StartedAt < StackSeconds);

    /// <summary>Lowers the music for some seconds, so that a jingle stands free.</summary>
    internal void LowerMusic(float seconds)
    {
        if (!MusicPlayer.AudioSource.IsAlive())
            return;
        MusicPlayer.AudioSource.Group = music;
        Engine.Tweens.Kill(music);
        Fade(LoweredMusicDecibels, LowerSeconds);
        Engine.Tweens.Call(seconds, () => Fade(0, RaiseSeconds), music);

        void Fade(float decibels, float duration) =>
            ValueTweens.Run(music, () => music.Decibels, value => music.Decibels = value, decibels, duration);
    }

    public void RemoveSoundPlayerFromPool(AudioPlayer player) => mSoundPlayerInPlaying.GetValueOrDefault(player.Name)?.Remove(player);

    public void ForEachAllSound(Action<AudioPlayer> operation)
    {
        foreach (var player in mSoundPlayerInPlaying.Values.SelectMany(static same => same).ToArray())
            operation(player); // The loop runs over a copy, since a stopped player leaves its list.
    }

    public void StopSound(string name)
    {
        if (!mSoundPlayerInPlaying.Remove(name, out var same))
            return;
        foreach (var player in same.ToArray())
            player.Stop();
    }

    /// <summary>Pauses every playing sound effect of this name, or lets the paused ones go on.</summary>
    public void PauseSound(string name, bool pause)
    {
        if (!mSoundPlayerInPlaying.TryGetValue(name, out var same))
            return;
        foreach (var player in same)
            if (pause)
                player.Pause();
            else
                player.Resume();
    }

    public void ClearAllPlayingSound()
    {
        ForEachAllSound(static player => player.Stop());
        mSoundPlayerInPlaying.Clear();
    }

    /// <summary>Plays a voice line on a pooled player, without interrupting the current one.</summary>
    [Unused]
    public void PlayVoiceOnce(string voiceName, string? abNam = "common.ab") =>
        AudioPlayer.Allocate().SetAudio(Object, voiceName, abNam, loop: false);
}
