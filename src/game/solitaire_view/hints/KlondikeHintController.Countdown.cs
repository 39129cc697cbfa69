namespace Zanth;

/// <summary>The reason for an automatic hint. The numbers are sent to analytics.</summary>
public enum BEGINNER_GUIDE_TYPE
{
    noOperation = 1,
    startNoOperation,
    hintWithoutOperation,
    clickHint,
    flipOnceNoOperation,
}

// Two countdowns run while the player is idle: one shows an automatic hint, the other bounces the hint button.

partial class KlondikeHintController
{
    /// <summary>A hint comes this long after a dialog at the earliest.</summary>
    const int HeldSeconds = 5;

    Routine? mLoopCountDownShowAutoHint;
    int mLastAutoHintCountDown,
        mLastClickHintCountDown;
    BEGINNER_GUIDE_TYPE guideType;

    static GameHitFunc Times => GameHitFunc.instance;

    /// <summary>The journey level that the idle times depend on.</summary>
    static int Level => PushMapDataQuery.instance.CurPushMapCompleteLevelCount() + 1;

    /// <summary>While automatic hints are off, the countdowns stand still, and go on as soon as the player switches them on.</summary>
    public void StartLoopCheckAutoHint(bool isGameStart)
    {
        StopAutoHintCountDown();
        if (isGameStart)
        {
            mLastAutoHintCountDown = Times.GetLevelHintStartNoOperationCd(Level);
            guideType = BEGINNER_GUIDE_TYPE.startNoOperation;
            ResetLoopCheckClickHintCd();
        }
        mLoopCountDownShowAutoHint = Host.StartRoutine(LoopCountDownShowAutoHint());
    }

    /// <param name="isVisibleOperation">Whether the player moved a card, as opposed to only touching the table.</param>
    public void ResetLoopCheckAutoHint(bool isVisibleOperation) =>
        (mLastAutoHintCountDown, guideType) = isVisibleOperation
            ? (Times.GetLevelHintNoOperationCd(Level), BEGINNER_GUIDE_TYPE.noOperation)
            : (Times.GetLevelHintWithoutNoOperationCd(Level), BEGINNER_GUIDE_TYPE.hintWithoutOperation);

    public void ResetLoopCheckClickHintCd() => mLastClickHintCountDown = Times.GetLevelClickHintCd(Level);

    public void StopAutoHintCountDown() => Host.StopRoutine(mLoopCountDownShowAutoHint);

    static bool IsNear(int countdown) => countdown is > 0 and <= HeldSeconds;

    static int KeepAway(int countdown) => IsNear(countdown) ? HeldSeconds : countdown;

    static bool IsStopped => BackKey.Receivers.Any() || PushMapDataQuery.instance.IsLevelOver();

    IEnumerator LoopCountDownShowAutoHint()
    {
        for (float next = Engine.Clock.Time + 1; ; next++)
        {
            if (Engine.Clock.Time < next)
                yield return Wait.Seconds(next - Engine.Clock.Time, wakes: false);
            if (!AutoHint || mKlondikeLogicalController.haveStartAutoCollecting.Value || Game.isGameEnd)
                continue;
            // A hint must not appear under a dialog, right after it, or beside "Time is up", so the last seconds begin anew when the deal goes on.
            if ((IsNear(mLastClickHintCountDown) || IsNear(mLastAutoHintCountDown)) && IsStopped)
            {
                mLastClickHintCountDown = KeepAway(mLastClickHintCountDown);
                mLastAutoHintCountDown = KeepAway(mLastAutoHintCountDown);
                continue;
            }
            if (!IsHinting && mLastClickHintCountDown > 0 && --mLastClickHintCountDown == 0)
            {
                Report(BEGINNER_GUIDE_TYPE.clickHint);
                this.SendEvent(new KlondikeClickHintEvent());
            }
            // In a picture's deal idleness only bounces the hint button.
            if (Game.gameMode != GameMode.Strip && mLastAutoHintCountDown > 0 && --mLastAutoHintCountDown == 0)
                StartHint(isAutoHint: true, isFlopHint: false);
        }
    }
}
