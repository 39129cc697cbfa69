using HostGameFramework.Runtime;

namespace Zanth;

/// <summary>What the table does a little later: the next move of quick play, and the win that a cascade must end with.</summary>
public sealed class KlondikeDelayController : Component, ICanSendEvent
{
    const int QuickPlayPause = 400;

    KlondikeLogicalController mKlondikeLogicalController = null!;
    Routine? mDelayCheckQuickPlayRoutine,
        mDelaySendVictory;

    public void SetLogicalController(KlondikeLogicalController logicalController) => mKlondikeLogicalController = logicalController;

    protected override void OnUpdate() => mKlondikeLogicalController.klondikeCardController.OnDraggingCards();

    protected override void OnLateUpdate()
    {
        mKlondikeLogicalController.klondikePileController.CloseUpColumns();
        mKlondikeLogicalController.klondikePileController.HideCoveredCards();
    }

    // ---- quick play ----

    /// <summary>The player pauses for a move that is sure to come. Each move brings the next check.</summary>
    public void DelayCheckQuickPlay(float second)
    {
        CutQuickPlay();
        if (GameDataController.instance.CheckCanQuickPlay(withMove: false))
            mKlondikeLogicalController.StartCoolDownOperation(QuickPlayPause);
        mDelayCheckQuickPlayRoutine = StartRoutine(CheckQuickPlay(second));
    }

    IEnumerator CheckQuickPlay(float delay)
    {
        yield return Wait.Seconds(delay);
        mDelayCheckQuickPlayRoutine = null;
        if (!mKlondikeLogicalController.haveStartAutoCollecting.Value && GameDataController.instance.CheckCanQuickPlay(withMove: true))
            mKlondikeLogicalController.StartCoolDownOperation(QuickPlayPause);
    }

    public void CutQuickPlay()
    {
        StopRoutine(mDelayCheckQuickPlayRoutine);
        mDelayCheckQuickPlayRoutine = null;
    }

    public bool HaveCountingQuickPlay() => mDelayCheckQuickPlayRoutine is { IsOver: false };

    // ---- the win ----

    /// <summary>Should the cascade not have ended by then, the rest is collected at once.</summary>
    public void SendVictory(float delay)
    {
        CutVictory();
        mDelaySendVictory = StartRoutine(DelaySendVictory(delay));
    }

    IEnumerator DelaySendVictory(float delay)
    {
        yield return Wait.Seconds(delay);
        if (mKlondikeLogicalController.HaveReceivedVictoryEvent)
            yield break;
        Log.Warning("A cascade has not ended in time; the rest of the cards is collected at once");
        mKlondikeLogicalController.klondikePileController.CollectAtOnce();
        GameDataController.instance.ForceVictoryRightNow();
        this.SendEvent(new KlondikeGameVictoryEvent());
    }

    public void CutVictory() => StopRoutine(mDelaySendVictory);
}
