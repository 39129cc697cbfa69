using HostGameFramework.Runtime;

namespace Zanth;

// Whoever leaves the table alone for long finds the game clock stopped.

partial class GameAdController : ICanGetModel, ICanSendEvent
{
    const int COUNT_DOWN_PAUSE_TIMER_CD = 91, LongPause = 4;

    Routine? idle;
    /// <summary>Since the last touch.</summary>
    int idleSeconds;

    public void StartCountDownShowLongTimeNoPlayAdTimer()
    {
        StopCountDownLongTimeNoPlayTimer();
        if (!this.GetModel<GameModel>().mGameCardsData.isVictory) idle = StartRoutine(CountIdleSeconds());
    }

    /// <summary>The game clock stands.</summary>
    public void PauseCountDownLongTimeNoPlayTimer() => StopRoutine(idle);

    public void StopCountDownLongTimeNoPlayTimer()
    {
        StopRoutine(idle);
        idleSeconds = 0;
    }

    /// <summary>The player has touched the table. Long pauses are kept for the report of the deal.</summary>
    public void ResetCountDownShowLongTimeNoPlayAdTimer()
    {
        var counts = this.GetModel<GameModel>().gameSingleLevelStatisticData;
        long now = TimeUtils_Zanth.GetCurTimeNum();
        if (now - counts.lastRecordOverTimeNoControlTimePoint is > LongPause and var pause) GameDataRecordController.Instance.AddOneLongTimeNoControlTimePoint((int)pause);
        counts.lastRecordOverTimeNoControlTimePoint = now;
        idleSeconds = 0;
    }

    IEnumerator CountIdleSeconds()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            this.SendEvent(new GameNoOpDurationChangeEvent(++idleSeconds));
            if (idleSeconds == COUNT_DOWN_PAUSE_TIMER_CD) GameDataRecordController.Instance.StopCountingGameDuration();
        }
    }
}
