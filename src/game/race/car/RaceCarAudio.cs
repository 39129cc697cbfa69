namespace Race;

/// <summary>Plays a car's engine.</summary>
public sealed class RaceCarAudio : Component
{
    const float WaitingVolume = .2f,
        CoastingVolume = .3f,
        SecondsPastFinish = 2;

    public List<EngineSoundLayer> engineSounds = [];

    /// <summary>The sound of the car passing the finish line comes from here.</summary>
    [Optional]
    public CarSound? ending;

    /// <summary>Each car has a mixer group of its own, so that one driver's mistake does not lower the other's engine.</summary>
    public readonly SoundGroup audioMixer = new();

    RaceSimulator mRaceSimulator = null!;
    RaceCarController? mCarController;
    RaceAudioSetting mAudioSettings = null!;
    SoundSource? endingSource;

    /// <summary>It falls after the finish, because the trucks drive away behind the result.</summary>
    float nearness = 1;

    /// <summary>The engines do not play through the audio kit, which silences all other sounds by itself.</summary>
    float CarVolume => AudioKit.Settings.IsSoundOn.Value ? AudioKit.Settings.SoundVolume.Value * DriverVolume : 0;

    /// <summary>The opponent's truck is softer than the player's own.</summary>
    public float DriverVolume => mCarController!.IsPlayer ? 1 : mAudioSettings.opponentVolumeRatio;

    static bool HasV8(int truckId) => truckId is 1 or 5;

    /// <summary>This sound loops while the trucks wait at the start line.</summary>
    public static string ReadySoundOf(int truckId) => $"race/sound/{(HasV8(truckId) ? "Race_Engine_Ready_01" : "Race_Engine_Ready-2")}.mp3";

    public static string EndingSoundOf(int truckId) => $"race/sound/{(HasV8(truckId) ? "Race_Engine_Ending02" : "Race_Engine_Ending")}.mp3";

    public void Init(RaceSimulator raceSimulator, RaceCarController carController, RaceAudioSetting audioSetting)
    {
        mRaceSimulator = raceSimulator;
        mCarController = carController;
        mAudioSettings = audioSetting;
        // The clip is decoded now, because that would stall the frame at the finish line.
        var clip = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SoundClip>(EndingSoundOf(carController.raceCar.truck.TruckId));
        if (clip != null)
            endingSource = ending?.CreateSource(clip, audioMixer, loops: false);
    }

    protected override void OnUpdate()
    {
        if (mCarController != null && mRaceSimulator.Stage >= RaceStage.End)
            nearness = Math.Max(0, nearness - Pelvane.Engine.Clock.Step / SecondsPastFinish);
        Engine();
    }

    /// <summary>Sets every layer's pitch and volume from the car's rpm.</summary>
    public void Engine()
    {
        if (mCarController is not { } car)
            return;
        float volume = CarVolume * StageVolume(car) * nearness;
        foreach (var layer in engineSounds)
        {
            var source = layer.audioSourceOn ??= layer.CreateSource(layer.audioClipOn, audioMixer, loops: true);
            source.Pitch = layer.PitchAt(car.EngineRpm, car.MaxEngineRpm);
            source.Volume = layer.VolumeAt(car.EngineRpm) * volume;
            if (!source.IsPlaying)
                source.Play();
        }
    }

    float StageVolume(RaceCarController car) =>
        mRaceSimulator.Stage switch
        {
            RaceStage.Wait => WaitingVolume,
            RaceStage.Prepare when !car.PrepareHold && !mRaceSimulator.RaceUIManager.throttlePressedListener.Pressed => CoastingVolume,
            _ => 1,
        };

    /// <summary>Lets the engine sag for a while after a launch or shift that was not perfect.</summary>
    public void DuckAfter(RevolutionState state)
    {
        if (state is RevolutionState.Perfect or RevolutionState.HidePerfect)
            return;
        bool isGood = state == RevolutionState.Good;
        Pelvane.Engine.Tweens.Kill(this);
        audioMixer.Decibels = isGood ? mAudioSettings.goodVolume : mAudioSettings.wrongVolume;
        float seconds = isGood ? mAudioSettings.goodTime : mAudioSettings.wrongTime;
        ValueTweens.Run(this, () => audioMixer.Decibels, decibels => audioMixer.Decibels = decibels, 0f, seconds);
    }

    public void PlayEndingSound()
    {
        if (endingSource is not { IsPlaying: false })
            return;
        endingSource.Volume = ending!.maxVolume * CarVolume;
        endingSource.Play();
    }
}
