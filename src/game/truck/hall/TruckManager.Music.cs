using Tovak.Framework.Audio;
using Zanth.Common;

namespace Zanth;

partial class TruckManager
{
    /// <summary>Where the hall's music goes on when the player comes back, in seconds.</summary>
    public float AudioTime;

    /// <summary>The shown vehicle's own piece, or else the hall's. A piece that plays already is not disturbed.</summary>
    /// <param name="lastTruckId">The vehicle that <see cref="AudioTime"/> was noted for; below 0, the shown one.</param>
    public void PlayTruckBGM(int lastTruckId = None)
    {
        if (lastTruckId >= 0 && lastTruckId != mCurTruckId)
            AudioTime = 0;
        var (path, bundle) =
            CurTruck == null ? ("", "") : TruckFunc.Instance.GetTruckSoundPathAnAbName($"TruckInsideMusic_{mCurTruckId}", mCurTruckId);
        if (path == "")
            (path, bundle) = (AudioRes.TRUCK_BG_MUSIC, AssetBundleRes.CommonAb);
        if (AudioKit.MusicPlayer.Name == path)
            return;
        AudioKit.PlayMusic(path, bundle);
        if (AudioKit.MusicPlayer.AudioSource is { Clip: { } clip } music)
            music.Time = Math.Clamp(AudioTime, 0, MathF.Max(0, clip.Length - .1f));
    }

    public void RecordAudioTime()
    {
        if (AudioKit.MusicPlayer.AudioSource is { Clip: not null } music)
            AudioTime = music.Time;
    }
}
