using Zanth;
using Zanth.Common;
using Zanth.Net;

namespace Game.Common;

/// <summary>
/// The server's clock, in UTC: everything with a deadline goes by it. Every reply sets it, and it goes on by itself, also while the
/// machine sleeps; the machine's own clock does not touch it.
/// </summary>
public sealed partial class ServerTimeManager : MonoSingleton<ServerTimeManager>, ICanSendEvent, ICanGetModel
{
    /// <summary>Seconds between two questions for the time: usually, and after one that failed.</summary>
    const int MAX_SYNC_COOL_TIME = 300,
        MEDIUM_SYNC_COOL_TIME = 10;

    /// <summary>What the server said, and when that was on the clock of this run.</summary>
    (long Server, double Real)? _cachedServerTime;
    int _curSyncCoolTime,
        _maxSyncCoolTime = MAX_SYNC_COOL_TIME;

    public bool IsHaveValidServerTime() => _cachedServerTime != null;

    /// <summary>0 before the server has told it.</summary>
    public long GetCurrentServerUnixTime()
    {
        if (_cachedServerTime is var (server, real))
            return (long)(server + Engine.Clock.Real - real);
        Log.Warning("No server time cached. Call SyncServerTime first.");
        return 0;
    }

    public DateTime GetCurrentServerDateTime() => DateOf(GetCurrentServerUnixTime());

    static DateTime DateOf(long time) => DateTime.UnixEpoch.AddSeconds(time);

    /// <param name="serverTime">Above 0.</param>
    public void RefreshServerTime(long serverTime)
    {
        _cachedServerTime = (serverTime, Engine.Clock.Real);
        (_curSyncCoolTime, _maxSyncCoolTime) = (0, MAX_SYNC_COOL_TIME);
    }

    public void SyncServerTime()
    {
        if (WebManager.Instance.IsNetworkReachability())
            WebManager.Instance.Get(new("/v2/servertime", OnGetServerTime), ENUM_LOADING_TYPE.loading_none);
    }

    /// <summary>The reply has already set the clock.</summary>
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
