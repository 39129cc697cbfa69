using Game.Common;

namespace Zanth.Common;

/// <summary>Synchronises the server time whenever the window regains focus or the game resumes.</summary>
public sealed class TimeSyncController : MonoSingleton<TimeSyncController>
{
    double lastSyncTime = double.NegativeInfinity;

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

    protected override void OnPause(bool paused)
    {
        if (!paused)
            SyncTimestamp(needCoolDown: true);
    }
}
