using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Zanth.Common;

namespace Zanth;

/// <summary>Settles the task of a journey deal: once well or once not, until the player goes on or another deal comes.</summary>
public sealed class PushMapDataTaskController : ICanGetModel, ICanSendEvent
{
    static readonly PerRun<PushMapDataTaskController> made = new(static () => new());
    public static PushMapDataTaskController instance => made.Value;

    PushMapDataTaskController() { }

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    public void ResetPushMapLevelTaskData() => Journey.ClearDataWhenStartNewLevel();

    /// <summary>The cards of the task have jumped: if it is done, the deal is won.</summary>
    public void CheckPushMapTaskSuccess()
    {
        if (!this.GetModel<GameModel>().mGameCardsData.isVictory)
        {
            if (Journey.IsTaskEnd.Value || !Journey.GetTargetTaskHandle().CheckSuccess())
                return;
            GameDataController.instance.ForceVictoryRightNow();
        }
        End();
        this.SendEvent(new KlondikeGameVictoryEvent());
    }

    /// <summary>A move has been made, or a second has passed.</summary>
    public void CheckPushMapTaskFailed()
    {
        if (this.GetModel<GameModel>().mGameCardsData.isVictory || Journey.IsTaskEnd.Value)
            return;
        if (!Journey.GetTargetTaskHandle().CheckSuccess() && Journey.GetLimitTaskHandle().CheckFailed())
            Fail();
    }

    /// <summary>For developers.</summary>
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
