namespace Zanth;

/// <summary>How long a download has made no progress.</summary>
sealed class TruckTimeAndProInfo
{
    /// <summary>The number of checks since the last progress.</summary>
    public int Time;
    public float LastProgress;
}

// This part logs downloads that have stopped. The download manager has its own timeout, and retries them.
partial class TruckResourceLoadController
{
    const int CheckMilliseconds = 1000,
        ChecksUntilStalled = 10;

    public override void OnSingletonInit_Zanth() =>
        TimerManager.InstanceZanth.Add(_ => CheckProgress(), this, CheckMilliseconds, uint.MaxValue);

    void CheckProgress()
    {
        foreach (var download in mTruckAssetDownloadInfoDic.Values)
        {
            var watch = download.Watch;
            watch.Time = watch.LastProgress == download.Progress ? watch.Time + 1 : 0;
            watch.LastProgress = download.Progress;
            if (watch.Time == ChecksUntilStalled)
                Log.Warning($"Vehicle {download.TruckId}: its download has stopped at {download.Progress:P0}");
        }
    }
}
