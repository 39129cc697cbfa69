using GameFramework.Runtime.Kits.UIKit;
using Tovak.Framework.Audio;

namespace Zanth;

/// <summary>The truck hall.</summary>
public sealed class TruckManager : MonoSingleton<TruckManager>
{
    const string Music = "common/sound/meta_01.mp3";

    /// <summary>Where the hall's music goes on when the player comes back, in seconds.</summary>
    public float AudioTime;
    /// <summary>The next visit begins with the list of refits.</summary>
    public bool NeedOpenRefit;

    /// <param name="addressPopPanel">News waits for the player.</param>
    public void Init(Action onFinish, bool addressPopPanel)
    {
        UIKit.OpenPanel(UICfg.TruckMainPanel, UILevel.TruckHallMenu);
        AudioKit.PlayMusic(Music);
        if (AudioKit.MusicPlayer.AudioSource is { } music) music.Time = AudioTime;
        onFinish();
    }

    public void RecordAudioTime()
    {
        if (AudioKit.MusicPlayer.AudioSource is { IsPlaying: true } music) AudioTime = music.Time;
    }
}
