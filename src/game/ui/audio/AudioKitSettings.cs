namespace GameFramework.Runtime.Kits.AudioKit;

/// <summary>The player's stored audio switches and volumes.</summary>
public sealed class AudioKitSettings
{
    public const string KEY_AUDIO_MANAGER_SOUND_ON = nameof(KEY_AUDIO_MANAGER_SOUND_ON);
    public const string KEY_AUDIO_MANAGER_MUSIC_ON = nameof(KEY_AUDIO_MANAGER_MUSIC_ON);
    public const string KEY_AUDIO_MANAGER_VOICE_ON = nameof(KEY_AUDIO_MANAGER_VOICE_ON);
    public const string KEY_AUDIO_MANAGER_SOUND_VOLUME = nameof(KEY_AUDIO_MANAGER_SOUND_VOLUME);
    public const string KEY_AUDIO_MANAGER_MUSIC_VOLUME = nameof(KEY_AUDIO_MANAGER_MUSIC_VOLUME);
    public const string KEY_AUDIO_MANAGER_VOICE_VOLUME = nameof(KEY_AUDIO_MANAGER_VOICE_VOLUME);

    public PlayerPrefsBooleanProperty IsSoundOn { get; } = new(KEY_AUDIO_MANAGER_SOUND_ON, true);
    public PlayerPrefsBooleanProperty IsMusicOn { get; } = new(KEY_AUDIO_MANAGER_MUSIC_ON, true);
    public PlayerPrefsBooleanProperty IsVoiceOn { get; } = new(KEY_AUDIO_MANAGER_VOICE_ON, true);

    /// <summary>Switches sound, music and voice together. It reads true only when all three are on.</summary>
    public CustomProperty<bool> IsOn { get; }

    public PlayerPrefsFloatProperty SoundVolume { get; } = new(KEY_AUDIO_MANAGER_SOUND_VOLUME, 1);
    public PlayerPrefsFloatProperty MusicVolume { get; } = new(KEY_AUDIO_MANAGER_MUSIC_VOLUME, 1);
    public PlayerPrefsFloatProperty VoiceVolume { get; } = new(KEY_AUDIO_MANAGER_VOICE_VOLUME, 1);

    public AudioKitSettings() =>
        IsOn = new(
            () => IsSoundOn.Value && IsMusicOn.Value && IsVoiceOn.Value,
            on => IsSoundOn.Value = IsMusicOn.Value = IsVoiceOn.Value = on
        );
}

/// <summary>A property backed by a getter and a setter. An assignment is compared with the value last read or assigned here.</summary>
public sealed class CustomProperty<T>(Func<T> valueGetter, Action<T> valueSetter) : Property<T>
{
    protected override T GetValue() => mValue = valueGetter();

    protected override void SetValue(T value)
    {
        if (!IsValueChanged(value))
            return;
        base.SetValue(value);
        valueSetter(value);
    }
}
