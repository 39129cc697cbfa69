namespace Zanth;

partial class TruckManager
{
    /// <summary>The playback position, in seconds, at which the hall's music resumes.</summary>
    public float AudioTime;

    /// <summary>Plays the shown vehicle's music, or else the hall's. A track that is already playing is not restarted.</summary>
    /// <param name="lastTruckId">The vehicle that <see cref="AudioTime"/> was recorded for. A negative id means the shown one.</param>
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
