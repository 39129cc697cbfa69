using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>Stops the game clock when the player has not touched the table for a while.</summary>
sealed class IdleWatch(GameAdController adverts) : ICanSendEvent, ICanGetModel
{
    const int COUNT_DOWN_PAUSE_TIMER_CD = 91,
        COUNT_DOWN_WAITE_SHOW_AD_CD = 101,
        MinRecordedIdleSeconds = 4;

    Routine? counting;

    /// <summary>The seconds since the last touch.</summary>
    int idleSeconds;

    /// <summary>Restarts the idle timer. It is called when the game clock starts.</summary>
    public void Start()
    {
        Stop();
        if (this.GetModel<GameModel>() is { isInBlockGame: true } or { mGameCardsData.isVictory: false })
            counting = adverts.StartRoutine(Count());
    }

    IEnumerator Count()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            this.SendEvent(new GameNoOpDurationChangeEvent(++idleSeconds));
            if (idleSeconds == COUNT_DOWN_PAUSE_TIMER_CD)
                GameDataRecordController.Instance.StopCountingGameDuration();
            // Stopping the clock ends this routine, so an absent player is shown no advert while the clock stops first.
            else if (idleSeconds == COUNT_DOWN_WAITE_SHOW_AD_CD)
                adverts.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.LongTimeNoPlayInterstitial);
        }
    }

    /// <summary>Resets the idle time after a touch, and records a long pause in the deal's statistics.</summary>
    public void NoteTouch()
    {
        var counts = this.GetModel<GameModel>().gameSingleLevelStatisticData;
        long now = TimeUtils_Zanth.GetCurTimeNum(),
            idle = now - counts.lastRecordOverTimeNoControlTimePoint;
        if (idle > MinRecordedIdleSeconds)
            GameDataRecordController.Instance.AddOneLongTimeNoControlTimePoint((int)idle);
        counts.lastRecordOverTimeNoControlTimePoint = now;
        GameDataRecordController.Instance.SaveGameSingleLevelStatisticData();
        idleSeconds = 0;
    }

    /// <summary>Stops the idle timer but keeps the idle time counted so far.</summary>
    public void Pause()
    {
        if (counting != null)
            adverts.StopRoutine(counting);
        counting = null;
    }

    public void Stop()
    {
        Pause();
        idleSeconds = 0;
    }
}
