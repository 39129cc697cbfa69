using System.Numerics;

namespace Pelvane;

/// <summary>Plays one sound clip at a time. It stops when it is disabled or destroyed.</summary>
public sealed class SoundSource : Component
{
    Voice? voice;
    float start;

    [Optional]
    public SoundClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            Stop();
            field = value;
        }
    }

    [Optional]
    public SoundGroup? Group { get; set; }
    public bool Loop
    {
        get;
        set
        {
            field = value;
            UpdateVoice();
        }
    }
    public float Volume
    {
        get;
        set
        {
            field = value;
            UpdateVoice();
        }
    } = 1;

    /// <summary>The playback speed. 2 is twice as fast and an octave higher.</summary>
    public float Pitch
    {
        get;
        set
        {
            field = value;
            UpdateVoice();
        }
    } = 1;

    /// <summary>
    /// The distance up to which a 3D sound has full volume. It fades out until <see cref="FarDistance"/>; if that is 0, the sound is not
    /// positional.
    /// </summary>
    public float NearDistance { get; set; }
    public float FarDistance { get; set; }

    public bool IsPlaying => voice is { IsOver: false, Paused: false };

    /// <summary>The playback position in seconds. It can also be set before playing.</summary>
    public float Time
    {
        get => voice?.Seconds ?? start;
        set
        {
            bool plays = IsPlaying;
            if (voice != null)
                voice.Cut = true; // Two places of the same piece must not sound together.
            Stop();
            start = value;
            if (plays)
                Play();
        }
    }

    /// <summary>Starts playing at <see cref="Time"/>, or resumes after a pause.</summary>
    public void Play()
    {
        if (Clip is not { Frames: > 0 } || !IsActive)
            return;
        if (voice is { IsOver: false })
        {
            voice.Paused = false;
            return;
        }
        voice = new(Clip, (int)Math.Clamp(start * SoundClip.Rate, 0, Clip.Frames - 1));
        start = 0;
        UpdateVoice();
        Engine.Sound.Add(voice);
    }

    public void Pause()
    {
        if (voice != null)
            voice.Paused = true;
    }

    public void Stop()
    {
        if (voice != null)
            voice.Stopped = true;
        voice = null;
        start = 0;
    }

    protected override void OnDisable() => Stop();

    protected internal override void OnLateUpdate() => UpdateVoice();

    void UpdateVoice()
    {
        if (voice == null)
            return;
        float gain = Volume * (Group?.Gain ?? 1),
            side = 0;
        if (FarDistance > 0 && Engine.Sound.Listener is { } ear)
        {
            var way = Transform.Position - ear.Transform.Position;
            float distance = way.Length();
            gain *= 1 - Math.Clamp((distance - NearDistance) / (FarDistance - NearDistance), 0, 1);
            side = Vector3.Dot(way, ear.Transform.Right) / MathF.Max(distance, MathF.Max(NearDistance, .001f));
        }
        voice.Left = gain * MathF.Min(1, 1 - side);
        voice.Right = gain * MathF.Min(1, 1 + side);
        voice.Speed = Pitch;
        voice.Loops = Loop;
    }
}
