namespace Tovak.Framework.Audio;

/// <summary>Plays all of the game's audio: one music track, one voice line, and any number of sound effects.</summary>
public static class AudioKit
{
    static readonly PerRun<AudioKitSettings> settings = new(static () => new());
    static readonly PerRun<AudioKitConfig> config = new(static () => new());

    public static AudioKitSettings Settings => settings.Value;
    public static AudioKitConfig Config => config.Value;
    static AudioManager Manager => AudioManager.Instance;

    // ---- music ----

    public static AudioPlayer MusicPlayer => Manager.MusicPlayer;

    /// <summary>
    /// Starts a music track, unless it is already playing. While music is switched off, the track starts when it is switched on.
    /// </summary>
    /// <param name="abName">The asset bundle; null for the one that the path names, "" for the built-in resources.</param>
    /// <param name="onEndCallback">Called once, after the first pass of a loop.</param>
    /// <param name="allowMusicOff">False plays the track even while music is switched off.</param>
    /// <param name="volume">The volume; a negative value uses the player's setting.</param>
    public static void PlayMusic(
        string musicName,
        string? abName = null,
        bool loop = true,
        Action? onBeganCallback = null,
        Action? onEndCallback = null,
        bool allowMusicOff = true,
        float volume = -1
    )
    {
        Manager.CurrentMusicAbName = abName;
        PlayMusic(
            musicName,
            player => player.SetAudio(Manager.Object, musicName, abName, loop),
            onBeganCallback,
            onEndCallback,
            allowMusicOff,
            volume
        );
    }

    [Unused]
    public static void PlayMusic(
        SoundClip clip,
        bool loop = true,
        Action? onBeganCallback = null,
        Action? onEndCallback = null,
        bool allowMusicOff = true,
        float volume = -1
    )
    {
        string name = "music" + clip.GetHashCode();
        PlayMusic(
            name,
            player => player.SetAudioExt(Manager.Object, clip, name, loop),
            onBeganCallback,
            onEndCallback,
            allowMusicOff,
            volume
        );
    }

    static void PlayMusic(string name, Action<AudioPlayer> set, Action? onBegan, Action? onEnd, bool allowMusicOff, float volume)
    {
        Manager.CheckAudioListener();
        Manager.CurrentMusicName = name;
        if (allowMusicOff && !Settings.IsMusicOn.Value)
        {
            onBegan?.Invoke();
            onEnd?.Invoke();
            return;
        }
        Log.Info(">>>>>> Start Play Music");
        Play(MusicPlayer, set, onBegan, onEnd, () => volume < 0 ? Settings.MusicVolume.Value : volume);
    }

    public static void StopMusic() => MusicPlayer.Stop();

    public static void PauseMusic() => MusicPlayer.Pause();

    public static void ResumeMusic() => MusicPlayer.Resume();

    // ---- voice ----

    public static AudioPlayer VoicePlayer => Manager.VoicePlayer;

    public static void PlayVoice(
        string voiceName,
        string? abName = null,
        bool loop = false,
        Action? onBeganCallback = null,
        Action? onEndedCallback = null
    ) => PlayVoice(voiceName, player => player.SetAudio(Manager.Object, voiceName, abName, loop), onBeganCallback, onEndedCallback);

    [Unused]
    public static void PlayVoice(SoundClip clip, bool loop = false, Action? onBeganCallback = null, Action? onEndedCallback = null)
    {
        string name = "voice" + clip.GetHashCode();
        PlayVoice(name, player => player.SetAudioExt(Manager.Object, clip, name, loop), onBeganCallback, onEndedCallback);
    }

    static void PlayVoice(string name, Action<AudioPlayer> set, Action? onBegan, Action? onEnded)
    {
        Manager.CheckAudioListener();
        Manager.CurrentVoiceName = name;
        if (Settings.IsVoiceOn.Value)
            Play(VoicePlayer, set, onBegan, onEnded, static () => Settings.VoiceVolume.Value);
    }

    [Unused]
    public static void StopVoice() => VoicePlayer.Stop();

    [Unused]
    public static void PauseVoice() => VoicePlayer.Pause();

    [Unused]
    public static void ResumeVoice() => VoicePlayer.Resume();

    static void Play(AudioPlayer player, Action<AudioPlayer> set, Action? onBegan, Action? onEnd, Func<float> volume)
    {
        player.SetOnStartListener(p =>
        {
            onBegan?.Invoke();
            p.SetVolume(volume());
        });
        set(player);
        player.SetOnFinishListener(p =>
        {
            p.SetOnFinishListener(null); // This comes first, since the callback may start the next track.
            onEnd?.Invoke();
        });
    }

    // ---- effects ----

    /// <summary>
    /// Plays a sound effect. Returns null while sounds are off or when the clip is missing. The returned player is pooled, so do not keep
    /// it after the sound has ended.
    /// </summary>
    /// <param name="callBack">Called at every end of the sound.</param>
    /// <param name="volume">How loud this one is beside others of its kind.</param>
    public static AudioPlayer? PlaySound(
        string soundName,
        string? abName = null,
        bool loop = false,
        Action<AudioPlayer>? callBack = null,
        float volume = 1
    )
    {
        Manager.CheckAudioListener();
        // Stacked on itself, a sound only gets louder: five cards that are moved together, or a pile of rewards, are one sound.
        if (!loop && callBack == null && Manager.FindJustStarted(soundName, volume) is { } same)
            return same;
        var player = PlaySound(player => player.SetAudio(Manager.Object, soundName, abName, loop), callBack, volume);
        if (player != null && jingles.Contains(soundName))
            Manager.LowerMusic(player.AudioSource!.Clip!.Length);
        return player;
    }

    public static AudioPlayer? PlaySound(SoundClip clip, bool loop = false, Action<AudioPlayer>? callBack = null)
    {
        Manager.CheckAudioListener();
        return PlaySound(player => player.SetAudioExt(Manager.Object, clip, "sound" + clip.GetHashCode(), loop), callBack, volume: 1);
    }

    /// <summary>These have chords of their own, which the music would clash with.</summary>
    static readonly HashSet<string> jingles = [AudioRes.TRUCK_FINISH, AudioRes.COMMON_GAIN_REWARD, AudioRes.BUFF_GAIN_NEW];

    static AudioPlayer? PlaySound(Action<AudioPlayer> set, Action<AudioPlayer>? callBack, float volume)
    {
        if (!Settings.IsSoundOn.Value)
            return null;
        var player = AudioPlayer.Allocate();
        player.RelativeVolume = volume;
        player.SetOnStartListener(static p => p.SetVolume(Settings.SoundVolume.Value));
        set(player);
        if (player.Name == "")
        {
            player.Stop();
            return null;
        }
        player.SetOnFinishListener(callBack);
        Manager.AddSoundPlayer2Pool(player);
        return player;
    }

    /// <summary>Stops every playing sound effect of this name.</summary>
    public static void StopSound(string name) => Manager.StopSound(name);

    /// <inheritdoc cref="AudioManager.PauseSound"/>
    public static void PauseSound(string name, bool pause) => Manager.PauseSound(name, pause);

    public static void StopAllSound() => Manager.ClearAllPlayingSound();
}

/// <summary>The replaceable parts of <see cref="AudioKit"/>.</summary>
public sealed class AudioKitConfig
{
    public IAudioLoaderPool AudioLoaderPool { get; set; } = new DefaultAudioLoaderPool();
}
