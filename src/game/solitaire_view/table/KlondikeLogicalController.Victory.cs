using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

partial class KlondikeLogicalController
{
    int mDelayEndVictoryAniTimerId = -1;

    /// <summary>The win has been shown, or is being shown.</summary>
    public bool HaveReceivedVictoryEvent { get; private set; }

    void OnKlondikeGameVictoryEvent()
    {
        if (HaveReceivedVictoryEvent)
            return;
        HaveReceivedVictoryEvent = true;
        haveStartAutoCollecting.Value = false;
        klondikeDelayController.CutVictory();
        Log.Info("游戏胜利！");
        switch (Game.gameMode)
        {
            case GameMode.Normal or GameMode.Daily:
                CheckShowVictoryAni();
                break;
            case GameMode.PushMap:
                klondikeCardController.RemoveAllDelayMove();
                this.GetModel<PushMapActivityModel>().GetLimitTaskHandle().ShowSuccessPanel();
                break;
        }
    }

    void CheckShowVictoryAni()
    {
        if (mDelayEndVictoryAniTimerId != -1)
            return;
        if (klondikeVictoryAniController.PlayVictoryAni() is { } show)
            mDelayEndVictoryAniTimerId = TimerManager.InstanceZanth.SetTimeout(
                _ => EndVictoryAni(),
                this,
                (int)MathF.Round(show.waitToGameVictoryTime * 1000)
            );
        else
            ShowResult();
    }

    /// <summary>At its time, or when the player taps.</summary>
    public void EndVictoryAni()
    {
        if (StopWaiting())
            ShowResult();
    }

    /// <summary>The player has already asked for another deal: its cards are not to be taken for those of the show.</summary>
    void BreakOffVictoryAni()
    {
        if (StopWaiting())
            klondikeVictoryAniController.StopAnim();
    }

    /// <returns>Whether a show was running.</returns>
    bool StopWaiting()
    {
        if (mDelayEndVictoryAniTimerId == -1)
            return false;
        TimerManager.InstanceZanth.Remove(mDelayEndVictoryAniTimerId);
        mDelayEndVictoryAniTimerId = -1;
        return true;
    }

    void ShowResult()
    {
        klondikeVictoryAniController.EndVictoryAni();
        if (!UIKit.IsOpen(UICfg.GameNewResultPanel))
            UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
    }
}
