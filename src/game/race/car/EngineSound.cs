namespace Race;

/// <summary>How loud the two engines are in the race scene.</summary>
public sealed class RaceAudioSetting : Component
{
    public float opponentVolumeRatio = .35f;

    /// <summary>A merely good launch or shift lowers the engine by these decibels, and it recovers in these seconds.</summary>
    public float goodVolume = -7,
        goodTime = 3;

    /// <summary>An early or late one lowers it further.</summary>
    public float wrongVolume = -15,
        wrongTime = 3;
}

/// <summary>A sound that comes from this object's position. It has full volume up to the first distance, and is silent from the second.</summary>
public class CarSound : Component
{
    public float minDistance = 25,
        maxDistance = 160;
    public float maxVolume = 1;

    internal SoundSource CreateSource(SoundClip clip, SoundGroup group, bool loops)
    {
        var source = new SceneObject(clip.Name, Transform).Add<SoundSource>();
        source.Clip = clip;
        source.Group = group;
        source.Loop = loops;
        source.Volume = 0;
        source.NearDistance = minDistance;
        source.FarDistance = maxDistance;
        return source;
    }
}

/// <summary>One loop of an engine's sound. Its pitch follows the rpm, and it fades into its neighbours.</summary>
public sealed class EngineSoundLayer : CarSound
{
    public SoundClip audioClipOn = null!;

    /// <summary>The pitch at 0 rpm and at the car's highest.</summary>
    public float minPitch = 1,
        maxPitch = 1;

    /// <summary>The volume rises between these two, and falls to silence over as many rpm again.</summary>
    public float minRPM,
        maxRPM = 1000;
    public float minVolume;

    [Runtime]
    public SoundSource? audioSourceOn;

    public float PitchAt(float rpm, float maxEngineRpm) => float.Lerp(minPitch, maxPitch, Math.Clamp(rpm / maxEngineRpm, 0, 1));

    public float VolumeAt(float rpm)
    {
        float risen = Math.Clamp((rpm - minRPM) / (maxRPM - minRPM), 0, 1),
            fallen = Math.Clamp((rpm - maxRPM) / (maxRPM - minRPM), 0, 1);
        return float.Lerp(minVolume, maxVolume, risen) * (1 - fallen);
    }
}
