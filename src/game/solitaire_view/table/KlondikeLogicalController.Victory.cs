/*
 * Takes a won deal from the victory event to what the player sees next. The handler accepts the
 * win once, ends auto-collect and hands the celebration to the delay controller, which calls back
 * into a switch on the game mode. Normal and daily games play a timed animation and then open the
 * result panel; the journey and strip modes show panels of their own. The timer id doubles as the
 * sign that an animation is running, so its natural end, a tap and a cancel all go through
 * CancelVictoryTimer.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

partial class KlondikeLogicalController
{
    /// <summary>
    /// -1 means that no victory animation is running.
    /// </summary>
    int mDelayEndVictoryAniTimerId = -1;

    /// <summary>Whether the victory has been shown or is being shown.</summary>
    public bool HaveReceivedVictoryEvent { get; private set; }

    void OnKlondikeGameVictoryEvent(KlondikeGameVictoryEvent e)
    {
        // MoveCardTaskCheck runs for each card that lands, so a won move of three cards can send
        // this event three times. Only the first counts.
        if (HaveReceivedVictoryEvent)
            return;
        HaveReceivedVictoryEvent = true;
        // While this saved flag is set, CanLeaveDeal and TakesWand stay false.
        haveStartAutoCollecting.Value = false;
        klondikeDelayController.CutVictory();
        Log.Info("游戏胜利！");
        klondikeDelayController.WhenUncovered(CelebrateVictory);
    }

    void CelebrateVictory()
    {
        switch (Game.gameMode)
        {
            case GameMode.Normal or GameMode.Daily:
                CheckShowVictoryAni();
                break;
            case GameMode.PushMap:
                klondikeCardController.RemoveAllDelayMove();
                klondikeCardController.CelebrateFoundations();
                this.GetModel<PushMapActivityModel>().GetLimitTaskHandle().ShowSuccessPanel();
                break;
            case GameMode.Strip:
                StripDataController.instance.CompleteStripLevelCommand();
                UIKit.OpenPanel(
                    UICfg.HallPanel,
                    uiData: new HallPanelData
                    {
                        showStrip = true,
                        stripMainPanelData = new() { victoryBack = true },
                    }
                );
                GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.WinInterstitial);
                break;
        }
    }

    void CheckShowVictoryAni()
    {
        if (mDelayEndVictoryAniTimerId != -1)
            return;
        // Without an animation the result comes at once and no timer is set. The wait is in
        // seconds, so 2.5 becomes 2500 ms.
        if (klondikeVictoryAniController.PlayVictoryAni() is { } show)
            mDelayEndVictoryAniTimerId = TimerManager.InstanceZanth.SetTimeout(
                _ => EndVictoryAni(),
                this,
                (int)MathF.Round(show.waitToGameVictoryTime * 1000)
            );
        else
            ShowResult();
    }

    /// <summary>Ends the victory animation and shows the result, when its time is up or the player taps.</summary>
    public void EndVictoryAni()
    {
        // The timer and a tap can both arrive here. The first resets the id, so the second finds
        // -1 and does not ask for the result again.
        if (CancelVictoryTimer())
            klondikeDelayController.WhenUncovered(ShowResult);
    }

    /// <summary>Stops the victory animation without a result, so that it does not grab the cards of the next deal.</summary>
    void CancelVictoryAni()
    {
        if (CancelVictoryTimer())
            klondikeVictoryAniController.StopAnim();
    }

    /// <returns>Whether a victory animation was running.</returns>
    bool CancelVictoryTimer()
    {
        if (mDelayEndVictoryAniTimerId == -1)
            return false;
        TimerManager.InstanceZanth.Remove(mDelayEndVictoryAniTimerId);
        mDelayEndVictoryAniTimerId = -1;
        return true;
    }

    void ShowResult()
    {
        // This also runs when no animation was played, since CheckShowVictoryAni then comes
        // straight here.
        klondikeVictoryAniController.EndVictoryAni();
        if (!UIKit.IsOpen(UICfg.GameNewResultPanel))
            UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
    }
}
