namespace Zanth.Common;

public abstract class AbstractPushMapLimitTaskZanth : IPushMapLimitTask, ICanGetModel, ICanSendEvent
{
    protected PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    public virtual bool CheckFailed() => false;

    public virtual void ShowFailedPanel() { }

    public virtual void ShowSuccessPanel() =>
        this.SendEvent(
            new ShowPushMapVictoryTipEvent(static () =>
            {
                if (!UIKit.IsOpen(UICfg.GameNewResultPanel))
                    ShowResult(isWin: true);
            })
        );

    /// <summary>Offers to continue, or loses the deal when the player has no continues left.</summary>
    protected void OfferContinue(PushMapTaskLimitType ranOut)
    {
        bool canContinue = Journey.NowLevelFailCount.Value < Journey.MaxFailCount;
        Journey.IsGivenUp.Value = !canContinue;
        this.SendEvent(
            canContinue
                ? new ShowPushMapEndTipEvent(static () => UIKit.OpenPanel(UICfg.PushMapFailPropPanel), ranOut)
                : new ShowPushMapEndTipEvent(static () => ShowResult(isWin: false), PushMapTaskLimitType.NoLimit)
        );
    }

    static void ShowResult(bool isWin) => UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = isWin });
}

/// <summary>The handler for an unknown limit type. It never fails and shows nothing.</summary>
public sealed class NothingPushMapLimitTaskZanth : AbstractPushMapLimitTaskZanth
{
    public override void ShowSuccessPanel() { }
}

public sealed class NoPushMapLimitTaskZanth : AbstractPushMapLimitTaskZanth;

public sealed class StepPushMapLimitTaskZanth : AbstractPushMapLimitTaskZanth
{
    /// <summary>A move limit fails as soon as the last allowed move is made.</summary>
    public override bool CheckFailed() => PushMapDataQuery.instance.GetLimitedMoveCount() >= Journey.GetAllowance();

    public override void ShowFailedPanel() => OfferContinue(PushMapTaskLimitType.StepLimit);
}

public sealed class TimePushMapLimitTaskZanth : AbstractPushMapLimitTaskZanth
{
    /// <summary>A time limit fails only after its last second has fully passed.</summary>
    public override bool CheckFailed() => this.GetModel<GameModel>().gameDurationTime > Journey.GetAllowance();

    public override void ShowFailedPanel() => OfferContinue(PushMapTaskLimitType.TimeLimit);
}
