using Game.Common;

namespace Zanth.Common;

/// <summary>Asks for the server's time whenever the player comes back to the game.</summary>
public sealed class TimeSyncController : MonoSingleton<TimeSyncController>
{
    double lastSyncTime = double.NegativeInfinity;

    /// <param name="needCoolDown">Not twice within a second.</param>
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
            SyncTimestamp(true);
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            SyncTimestamp(true);
    }
}
