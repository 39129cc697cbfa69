namespace Zanth;

// A table that nobody touches: its clock stops after a while.

partial class GameAdController : ICanSendEvent, ICanGetModel
{
    const int COUNT_DOWN_PAUSE_TIMER_CD = 91,
        WorthNoting = 4;

    Routine? mCountDownShowLongTimeNoPlayAdTimer;

    /// <summary>Seconds without a touch.</summary>
    int mLongTimeNoPlayDuration;

    /// <summary>The game's clock runs.</summary>
    public void StartCountDownShowLongTimeNoPlayAdTimer()
    {
        StopCountDownLongTimeNoPlayTimer();
        if (!this.GetModel<GameModel>().mGameCardsData.isVictory)
            mCountDownShowLongTimeNoPlayAdTimer = StartRoutine(Count());
    }

    IEnumerator Count()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            this.SendEvent(new GameNoOpDurationChangeEvent(++mLongTimeNoPlayDuration));
            if (mLongTimeNoPlayDuration == COUNT_DOWN_PAUSE_TIMER_CD)
                GameDataRecordController.Instance.StopCountingGameDuration();
        }
    }

    /// <summary>The player has touched the table.</summary>
    public void ResetCountDownShowLongTimeNoPlayAdTimer()
    {
        var counts = this.GetModel<GameModel>().gameSingleLevelStatisticData;
        long now = TimeUtils_Zanth.GetCurTimeNum(),
            idle = now - counts.lastRecordOverTimeNoControlTimePoint;
        if (idle > WorthNoting)
            GameDataRecordController.Instance.AddOneLongTimeNoControlTimePoint((int)idle);
        counts.lastRecordOverTimeNoControlTimePoint = now;
        GameDataRecordController.Instance.SaveGameSingleLevelStatisticData();
        mLongTimeNoPlayDuration = 0;
    }

    /// <summary>Keeps the count.</summary>
    public void PauseCountDownLongTimeNoPlayTimer()
    {
        if (mCountDownShowLongTimeNoPlayAdTimer != null)
            StopRoutine(mCountDownShowLongTimeNoPlayAdTimer);
        mCountDownShowLongTimeNoPlayAdTimer = null;
    }

    public void StopCountDownLongTimeNoPlayTimer()
    {
        PauseCountDownLongTimeNoPlayTimer();
        mLongTimeNoPlayDuration = 0;
    }
}
