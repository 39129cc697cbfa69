namespace Zanth;

public static class GameClockPause
{
    /// <summary>
    /// Pauses the game clock until the panel closes. Panels that cover the play do so by themselves. When the last pausing panel has closed, a
    /// clock that was running goes on, unless something stopped it meanwhile, such as a new deal or the hall.
    /// </summary>
    /// <param name="startAfterwards">Whether a clock that was not running starts then, too, because the player returns to the cards.</param>
    public static void PauseGameClock(this UIPanel panel, bool startAfterwards = false)
    {
        var clock = GameDataRecordController.Instance;
        clock.BeginPause(startAfterwards);
        panel.Hold(typeof(GameClockPause), clock.EndPause);
    }
}
