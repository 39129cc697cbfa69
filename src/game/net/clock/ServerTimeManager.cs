using Zanth;
using Zanth.Common;
using Zanth.Net;

namespace Game.Common;

/// <summary>
/// The server's clock in UTC, which all deadlines use. Every response synchronises it. In between it runs on monotonic time, also while the
/// machine sleeps, so changing the local clock has no effect.
/// </summary>
public sealed partial class ServerTimeManager : MonoSingleton<ServerTimeManager>, ICanSendEvent, ICanGetModel
{
    /// <summary>The seconds between two sync requests: normally, and after a failed one.</summary>
    const int MAX_SYNC_COOL_TIME = 300,
        MEDIUM_SYNC_COOL_TIME = 10;

    /// <summary>The last server time received, and the value of the monotonic clock at that moment.</summary>
    (long Server, double Real)? _cachedServerTime;
    int _curSyncCoolTime,
        _maxSyncCoolTime = MAX_SYNC_COOL_TIME;

    public bool IsHaveValidServerTime() => _cachedServerTime != null;

    /// <summary>Returns the server's Unix time in seconds; 0 before the first sync.</summary>
    public long GetCurrentServerUnixTime()
    {
        if (_cachedServerTime is var (server, real))
            return (long)(server + Engine.Clock.Real - real);
        Log.Warning("No server time cached. Call SyncServerTime first.");
        return 0;
    }

    public DateTime GetCurrentServerDateTime() => DateOf(GetCurrentServerUnixTime());

    static DateTime DateOf(long time) => DateTime.UnixEpoch.AddSeconds(time);

    /// <param name="serverTime">The server's Unix time in seconds, greater than 0.</param>
    public void RefreshServerTime(long serverTime)
    {
        _cachedServerTime = (serverTime, Engine.Clock.Real);
        _curSyncCoolTime = 0;
        _maxSyncCoolTime = MAX_SYNC_COOL_TIME;
    }

    public void SyncServerTime()
    {
        if (WebManager.Instance.IsNetworkReachability())
            WebManager.Instance.Get(new("/v2/servertime", OnGetServerTime), ENUM_LOADING_TYPE.loading_none);
    }

    /// <summary>Handles the sync response. <see cref="WebProxy"/> has already set the clock from it.</summary>
    void OnGetServerTime(string jsonResult)
    {
        if (WebResult.Read<WebResult>(jsonResult) is not { code: WebResultCode.Success, servertime: > 0 } reply)
        {
            _maxSyncCoolTime = MEDIUM_SYNC_COOL_TIME;
            return;
        }
        Log.Info($"Server time synced: {reply.servertime}");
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
            yield return Wait.Seconds(1);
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
