using GameFramework.Runtime.Kits.UIKit;
using Tovak.Framework.Audio;
using Zanth.Common;

namespace Zanth;

/// <summary>The truck hall.</summary>
public sealed partial class TruckManager : MonoSingleton_Zanth<TruckManager>
{
    /// <summary>Where the hall's music goes on when the player comes back, in seconds.</summary>
    public float AudioTime;
    /// <summary>The next visit begins with the list of refits.</summary>
    public bool NeedOpenRefit;

    /// <param name="addressPopPanel">News waits for the player.</param>
    public void Init(Action onFinish, bool addressPopPanel)
    {
        UIKit.OpenPanel(UICfg.TruckMainPanel, UILevel.TruckHallMenu);
        AudioKit.PlayMusic(AudioRes.TRUCK_BG_MUSIC);
        if (AudioKit.MusicPlayer.AudioSource is { } music) music.Time = AudioTime;
        onFinish();
    }

    public void RecordAudioTime()
    {
        if (AudioKit.MusicPlayer.AudioSource is { IsPlaying: true } music) AudioTime = music.Time;
    }
}
