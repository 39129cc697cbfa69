namespace Game.Common;

/// <summary>A time that the server has sent.</summary>
/// <param name="serverUnixTime">In seconds.</param>
/// <param name="localRealTime">The value of the monotonic clock when it arrived.</param>
public sealed record ServerTimeData(long serverUnixTime, double localRealTime);

/// <summary>
/// The server's clock in UTC, which all deadlines use. Every response synchronises it. In between it runs on monotonic time, also while the
/// machine sleeps, so changing the local clock has no effect.
/// </summary>
public sealed partial class ServerTimeManager : MonoSingleton<ServerTimeManager>, ICanSendEvent, ICanGetModel
{
    /// <summary>The seconds between two sync requests: normally, and after a failed one.</summary>
    const int MAX_SYNC_COOL_TIME = 300,
        MEDIUM_SYNC_COOL_TIME = 10;

    /// <summary>A response may have been on its way for this long, so a time that is behind the running clock by less is out of date.</summary>
    const int MaxDelaySeconds = 30;

    /// <summary>A later time is a mistake, such as milliseconds in place of seconds.</summary>
    static readonly long latestTime = new DateTimeOffset(2200, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    sealed record Reply(long servertime);

    ServerTimeData? _cachedServerTime;

    /// <summary>Whether a sync request has been answered. The login waits for it, also while other responses bring the time already.</summary>
    bool isSynced;
    int _curSyncCoolTime,
        _maxSyncCoolTime = MAX_SYNC_COOL_TIME;

    public bool IsHaveValidServerTime() => _cachedServerTime != null;

    /// <summary>Returns the server's Unix time in seconds; 0 before the first sync.</summary>
    public long GetCurrentServerUnixTime()
    {
        if (_cachedServerTime is var (serverUnixTime, localRealTime))
            return (long)(serverUnixTime + Engine.Clock.Real - localRealTime);
        Log.Warning("No server time cached. Call SyncServerTime first.");
        return 0;
    }

    public DateTime GetCurrentServerDateTime() => DateOf(GetCurrentServerUnixTime());

    static DateTime DateOf(long time) => DateTime.UnixEpoch.AddSeconds(time);

    /// <param name="serverTime">The server's Unix time in seconds. An impossible one is ignored.</param>
    public void RefreshServerTime(long serverTime)
    {
        if (!IsPossible(serverTime))
        {
            Log.Warning($"The server's time {serverTime} is no Unix time in seconds and is ignored");
            return;
        }
        bool isFirst = _cachedServerTime == null;
        long change = isFirst ? 0 : serverTime - GetCurrentServerUnixTime();
        if (isFirst || change is > 0 or < -MaxDelaySeconds)
            _cachedServerTime = new(serverTime, Engine.Clock.Real); // Set back a little across midnight, it would begin the day once more.
        if (Math.Abs(change) > MaxDelaySeconds)
            this.GetModel<GamePropModel>().MoveRunningPeriods(change);
        if (isFirst)
            RefreshActivityTimePoint(); // The progress is sent next, and would bring what was done today to other computers as yesterday's.
        if (isSynced)
        {
            _curSyncCoolTime = 0;
            _maxSyncCoolTime = MAX_SYNC_COOL_TIME;
        }
    }

    static bool IsPossible(long time) => time > 0 && time < latestTime;

    public void SyncServerTime()
    {
        if (WebManager.Instance.IsNetworkReachability())
            WebManager.Instance.Get(new("/v2/servertime", OnGetServerTime), ENUM_LOADING_TYPE.loading_none);
        else if (!IsHaveValidServerTime())
            _maxSyncCoolTime = MEDIUM_SYNC_COOL_TIME; // The network is just coming up, and the login waits for the first answer.
    }

    /// <summary>Handles the sync response, which has the time in its data or in its envelope.</summary>
    void OnGetServerTime(string jsonResult)
    {
        var reply = WebResult<Reply>.Read(jsonResult);
        long time = reply.data is { servertime: > 0 } data ? data.servertime : reply.servertime;
        if (reply.code != WebResultCode.Success || !IsPossible(time))
        {
            _maxSyncCoolTime = MEDIUM_SYNC_COOL_TIME;
            return;
        }
        isSynced = true;
        RefreshServerTime(time);
        Log.Info($"Server time synced: {time}");
        this.SendEvent(new ServerTimeSyncedEvent());
        var props = this.GetModel<GamePropModel>();
        props.InitNoAdsLimitTime();
        props.InitAllTimePropLimitTime();
    }

    protected override void OnStart()
    {
        SyncServerTime();
        StartRoutine(Watch());
    }

    IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(1, wakes: false);
            if (++_curSyncCoolTime > _maxSyncCoolTime)
            {
                SyncServerTime();
                _curSyncCoolTime = 0;
            }
            if (IsHaveValidServerTime())
                RefreshActivityTimePoint();
        }
    }
}
