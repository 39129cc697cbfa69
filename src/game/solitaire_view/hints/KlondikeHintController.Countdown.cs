using HostGameFramework.Runtime;

namespace Zanth;

/// <summary>Why a hint has come. The numbers are sent.</summary>
public enum BEGINNER_GUIDE_TYPE
{
    noOperation = 1,
    startNoOperation,
    hintWithoutOperation,
    clickHint,
    flipOnceNoOperation,
}

// Two clocks run down while the player thinks: at the end of one a hint is shown, at the end of the other the hint button moves.

partial class KlondikeHintController
{
    Routine? mLoopCountDownShowAutoHint;
    int mLastAutoHintCountDown,
        mLastClickHintCountDown;
    BEGINNER_GUIDE_TYPE guideType;

    static NoOperationData Times => GameHitFunc.instance.Of(PushMapDataQuery.instance.CurPushMapCompleteLevelCount() + 1);

    public void StartLoopCheckAutoHint(bool isGameStart)
    {
        StopAutoHintCountDown();
        if (!AutoHint)
            return;
        if (isGameStart)
        {
            (mLastAutoHintCountDown, guideType) = (Times.startNoOperationTime, BEGINNER_GUIDE_TYPE.startNoOperation);
            ResetLoopCheckClickHintCd();
        }
        mLoopCountDownShowAutoHint = Host.StartRoutine(LoopCountDownShowAutoHint());
    }

    /// <param name="isVisibleOperation">The player has moved something, and not only touched it.</param>
    public void ResetLoopCheckAutoHint(bool isVisibleOperation) =>
        (mLastAutoHintCountDown, guideType) = isVisibleOperation
            ? (Times.noOperationTime, BEGINNER_GUIDE_TYPE.noOperation)
            : (Times.hintWithoutOperationTime, BEGINNER_GUIDE_TYPE.hintWithoutOperation);

    public void ResetLoopCheckClickHintCd() => mLastClickHintCountDown = Times.hintPlayerClickTime;

    public void StopAutoHintCountDown() => Host.StopRoutine(mLoopCountDownShowAutoHint);

    IEnumerator LoopCountDownShowAutoHint()
    {
        for (float next = Engine.Clock.Time + 1; ; next++)
        {
            while (Engine.Clock.Time < next)
                yield return null;
            if (mKlondikeLogicalController.haveStartAutoCollecting.Value || Game.isGameEnd)
                continue;
            // Nobody thinks about the cards while a dialog lies over them: the last second waits until it is gone.
            if ((mLastClickHintCountDown == 1 || mLastAutoHintCountDown == 1) && IBackKeyHandler.ActiveHandlers.Any())
                continue;
            if (!IsHinting && mLastClickHintCountDown > 0 && --mLastClickHintCountDown == 0)
            {
                Report(BEGINNER_GUIDE_TYPE.clickHint);
                this.SendEvent(new KlondikeClickHintEvent());
            }
            if (mLastAutoHintCountDown > 0 && --mLastAutoHintCountDown == 0)
                StartHint(isAutoHint: true, isFlopHint: false);
        }
    }
}
