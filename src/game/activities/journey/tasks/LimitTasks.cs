/*
 * Decides when a level of the journey is lost, and what the player sees after a win or a loss. The
 * base class never fails and shows nothing on failure, so each limit overrides only what differs.
 * The move and time limits compare a running figure with Journey.GetAllowance() and pass a failure
 * on to OfferToGoOn. Panels are opened by callbacks that travel inside the tip events, not by
 * these methods themselves.
 */
using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;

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
                // The callback runs later than the win, when the result panel may be open already;
                // it must not be opened twice.
                if (!UIKit.IsOpen(UICfg.GameNewResultPanel))
                    ShowResult(isWin: true);
            })
        );

    /// <summary>The player may go on a few times; then the deal is lost.</summary>
    protected void OfferToGoOn(PushMapTaskLimitType ranOut)
    {
        // The count is only read here. With a MaxFailCount of 3, counts 0 to 2 offer to go on, and
        // 3 leads to the lost result.
        bool canGoOn = Journey.NowLevelFailCount.Value < Journey.MaxFailCount;
        this.SendEvent(
            canGoOn
                ? new ShowPushMapEndTipEvent(static () => UIKit.OpenPanel(UICfg.PushMapFailPropPanel), ranOut)
                : new ShowPushMapEndTipEvent(static () => ShowResult(isWin: false), PushMapTaskLimitType.NoLimit)
        );
    }

    static void ShowResult(bool isWin) => UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = isWin });
}

/// <summary>A limit that this game does not know.</summary>
public sealed class NothingPushMapLimitTaskZanth : AbstractPushMapLimitTaskZanth
{
    public override void ShowSuccessPanel() { }
}

public sealed class NoPushMapLimitTaskZanth : AbstractPushMapLimitTaskZanth;

public sealed class StepPushMapLimitTaskZanth : AbstractPushMapLimitTaskZanth
{
    /// <summary>The last move has been made.</summary>
    public override bool CheckFailed() => PushMapDataQuery.instance.GetLimitedMoveCount() >= Journey.GetAllowance();

    public override void ShowFailedPanel() => OfferToGoOn(PushMapTaskLimitType.StepLimit);
}

public sealed class TimePushMapLimitTaskZanth : AbstractPushMapLimitTaskZanth
{
    /// <summary>The last second may be played to its end.</summary>
    public override bool CheckFailed() => this.GetModel<GameModel>().gameDurationTime > Journey.GetAllowance();

    public override void ShowFailedPanel() => OfferToGoOn(PushMapTaskLimitType.TimeLimit);
}
