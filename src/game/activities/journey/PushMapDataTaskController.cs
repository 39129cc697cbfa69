namespace Zanth;

/// <summary>
/// Ends the task of a journey deal in success or failure. A task ends only once, until the player continues or a new deal starts.
/// </summary>
public sealed class PushMapDataTaskController : OncePerRun<PushMapDataTaskController>, ICanGetModel, ICanSendEvent
{
    PushMapDataTaskController() { }

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    public void ResetPushMapLevelTaskData() => Journey.ClearDataWhenStartNewLevel();

    /// <summary>Wins the deal if its task is done. It is called after the target cards have hopped.</summary>
    public void CheckPushMapTaskSuccess()
    {
        if (!this.GetModel<GameModel>().mGameCardsData.isVictory)
        {
            if (
                this.GetModel<GameModel>().mGameCardsData.IsOver
                || PushMapDataQuery.instance.CheckPushMapTaskEnd()
                || !Journey.GetTargetTaskHandle().CheckSuccess()
            )
                return;
            GameDataController.instance.ForceVictoryRightNow();
        }
        End();
        this.SendEvent(new KlondikeGameVictoryEvent());
    }

    /// <summary>
    /// Fails the task if its limit has run out. It is called after a move or a second, whichever is limited. A decided game cannot fail any
    /// more, since all its cards can go to the foundations.
    /// </summary>
    public void CheckPushMapTaskFailed()
    {
        var game = this.GetModel<GameModel>().mGameCardsData;
        if (game.IsOver || PushMapDataQuery.instance.CheckPushMapTaskEnd())
            return;
        if (
            Journey.GetTargetTaskHandle().CheckSuccess()
            || GameCardRuleFunc.instance.CanAutoCollection(game.cardsData, needDraw3: false)
            || !Journey.GetLimitTaskHandle().CheckFailed()
        )
            return;
        if (HasFreeMove)
            this.SendEvent(new KlondikeAskQuickPlayEvent()); // Not every last move is followed by one: an undo is not.
        else
            Fail();
    }

    /// <summary>Whether the last allowed move is followed by quick plays, which cost no moves and may still win the deal.</summary>
    bool HasFreeMove =>
        Journey.GetLimitType() == (int)PushMapTaskLimitType.StepLimit && GameDataController.instance.CheckCanQuickPlay(withMove: false);

    /// <summary>Repeats the offer to go on, if the player left the deal before answering it.</summary>
    public void RepeatOffer()
    {
        if (!PushMapDataQuery.instance.CheckHasTaskLevel())
            return;
        Journey.IsTaskEnd.Value = false;
        CheckPushMapTaskFailed();
    }

    /// <summary>Fails the running deal at once, as a debug command.</summary>
    public void ForceFailed()
    {
        if (Journey.GetLimitType() != (int)PushMapTaskLimitType.NoLimit)
        {
            Fail();
            return;
        }
        GameDataRecordController.Instance.AddDeadCount(hintDead: false);
        UIKit.OpenPanel(UICfg.GameLosePanel);
    }

    void Fail()
    {
        GameDataRecordController.Instance.StopCountingGameDuration();
        Journey.GetLimitTaskHandle().ShowFailedPanel();
        End();
    }

    void End()
    {
        Journey.IsTaskEnd.Value = true;
        this.SendEvent(new PushMapEndEvent());
    }
}
