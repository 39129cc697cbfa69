namespace Zanth.Common;

/// <summary>The clock has been synchronised. It follows each <see cref="ServerTimeSyncedEvent"/>.</summary>
public sealed record OnServerTimeSyncEvent;

/// <summary>Synchronises the server time whenever the window regains focus or the game resumes.</summary>
public sealed class TimeSyncController : MonoSingleton<TimeSyncController>, ICanRegisterEvent, ICanSendEvent
{
    double lastSyncTime = double.NegativeInfinity;

    protected override void OnCreate() => this.RegisterEvent<ServerTimeSyncedEvent>(_ => this.SendEvent(new OnServerTimeSyncEvent()));

    /// <param name="needCoolDown">Whether to skip the request if the last one was less than a second ago.</param>
    public void SyncTimestamp(bool needCoolDown)
    {
        if (needCoolDown && Engine.Clock.Real - lastSyncTime < 1)
            return;
        lastSyncTime = Engine.Clock.Real;
        ServerTimeManager.Instance.SyncServerTime();
    }

    protected override void OnFocus(bool focused)
    {
        if (focused)
            SyncTimestamp(needCoolDown: true);
    }

    protected override void OnApplicationPause(bool paused)
    {
        if (!paused)
            SyncTimestamp(needCoolDown: true);
    }
}
