using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Zanth.Common;

namespace Zanth;

// A game is won once. From then on it stays won until the next deal: its piles are already cleared.

partial class GameDataController
{
    bool mAlreadyOpenedLosePanel;

    bool IsWon => Game.mGameCardsData.isVictory;

    public void CheckVictory()
    {
        if (IsWon)
            return;
        bool won = Game.gameMode switch
        {
            GameMode.Normal or GameMode.Daily => GameCardRuleFunc.instance.IsGameVictory(Cards),
            GameMode.PushMap => PushMapDataQuery.instance.CheckPushMapLevelSuccess(),
            _ => false,
        };
        if (won)
            ForceVictoryRightNow();
    }

    /// <summary>The game is won, whatever lies where.</summary>
    public void ForceVictoryRightNow()
    {
        if (!IsWon)
        {
            ForceSetGameVictory();
            PushMapDataController.instance.ReduceUnlockPushMapNeedLevel();
            if (Game.gameMode == GameMode.PushMap)
            {
                PushMapDataController.instance.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.result, 1, 0, 0);
                PushMapDataController.instance.CurPushMapLevelComplete();
                Records.StopCountingGameDuration();
            }
            GameAdController.Instance.StopCountDownLongTimeNoPlayTimer();
        }
        this.SendEvent(new KlondikeWinEvent());
    }

    /// <summary>Only marks the game as won and ends it.</summary>
    public void ForceSetGameVictory()
    {
        if (IsWon)
            return;
        Game.mGameCardsData.isVictory = true;
        SaveGameCardsData();
        OnLevelEnd(true, DealEntrance.Unknown, GameMode.Unknown, DealType.Unknown);
    }

    // ---- dead ends ----

    public void CheckDead()
    {
        var (found, plan) = GameCardRuleFunc.instance.HasValidStep(Cards, Game.isDraw3);
        if (plan.Count > 0)
            ReportedNoSolutionTwoTA();
        if (found || mAlreadyOpenedLosePanel)
            return;
        Records.AddDeadCount(hintDead: false);
        UIKit.OpenPanel(UICfg.GameLosePanel);
        mAlreadyOpenedLosePanel = true;
    }

    /// <summary>Only cards from the foundations can help on.</summary>
    public void ReportedNoSolutionTwoTA() => Records.DescribeTable<NoSolutionTwoTAEvent>().Track();

    // ---- small things ----

    public void AddSolutionCount() => Game.SolutionCount_Zanth.Value++;

    public void SetFlyBeeServerParam(int flyAdShowCd, int dailyCount) =>
        (Game.FlyAdShowCd, Game.FlyBeeDailyCount) = (flyAdShowCd, dailyCount);
}
