using Tovak.Framework.Audio;

namespace Zanth;

/// <summary>The truck hall.</summary>
public sealed class TruckManager : MonoSingleton<TruckManager>
{
    /// <summary>Where the hall's music goes on when the player comes back, in seconds.</summary>
    public float AudioTime;

    public void RecordAudioTime()
    {
        if (AudioKit.MusicPlayer.AudioSource is { IsPlaying: true } music) AudioTime = music.Time;
    }
}
