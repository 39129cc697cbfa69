namespace Zanth;

// A won game stays won until the next deal. It cannot be checked again, because its piles are already cleared.

partial class GameDataController
{
    bool mAlreadyOpenedLosePanel;

    bool IsOver => Game.mGameCardsData.IsOver;

    public void CheckVictory()
    {
        if (IsOver)
            return;
        bool won = Game.gameMode switch
        {
            GameMode.Normal or GameMode.Daily => GameCardRuleFunc.instance.IsGameVictory(Cards),
            GameMode.PushMap => PushMapDataQuery.instance.CheckPushMapLevelSuccess(),
            GameMode.Strip => StripDataQuery.instance.CheckStripWinQuery(),
            _ => false,
        };
        if (won)
            ForceVictoryRightNow();
    }

    /// <summary>Wins the game at once, wherever the cards lie.</summary>
    public void ForceVictoryRightNow()
    {
        if (!IsOver)
        {
            ForceSetGameVictory();
            Game.LevelGemForUI = Game.LevelWrenchForUI = 0; // A level that was won while this deal was waiting has left its own.
            PushMapDataController.instance.ReduceUnlockPushMapNeedLevel();
            if (Game.gameMode == GameMode.PushMap)
            {
                PushMapDataController.instance.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.result, 1, 0, 0);
                PushMapDataController.instance.CurPushMapLevelComplete();
                Records.StopCountingGameDuration();
            }
            if (Game.gameMode is GameMode.Normal or GameMode.PushMap)
                StripDataController.instance.StripPassLevelCountAdd();
            else if (Game.gameMode == GameMode.Strip)
                StripDataController.instance.RecordCompletion();
            // Counted after the level has risen, so that the win of the unlock level starts the streak.
            if (ActivityQuery.Instance.CheckStreakWinIsRunningQuery())
                this.GetModel<ActivityModel>().AddStreakWinTime();
            GameAdController.Instance.StopCountDownLongTimeNoPlayTimer();
        }
        this.SendEvent(new KlondikeWinEvent());
    }

    /// <summary>Marks the game as won and ends the level, without the journey's progress and the win event.</summary>
    public void ForceSetGameVictory() => OnLevelEnd(isWin: true, DealEntrance.Unknown, GameMode.Unknown, DealType.Unknown);

    // ---- dead ends ----

    /// <summary>Looks for a way on in the running deal. <see cref="GameCardRuleFunc.HasValidStep"/> explains the answer.</summary>
    public (bool found, List<MoveStep> steps) FindWayOn() =>
        GameCardRuleFunc.instance.HasValidStep(
            Cards,
            Game.isDraw3,
            hasTask: PushMapDataQuery.instance.CheckHasTaskLevel() && !PushMapDataQuery.instance.IsCurTaskNeedFinishAllCard()
        );

    /// <summary>Offers help at a dead end, once until a card can be moved again.</summary>
    public void CheckDead()
    {
        if (IsOver || PushMapDataQuery.instance.IsLevelOver())
            return;
        var (found, plan) = FindWayOn();
        if (plan.Count > 0)
            ReportedNoSolutionTwoTA();
        if (found)
            mAlreadyOpenedLosePanel = false;
        if (found || mAlreadyOpenedLosePanel)
            return;
        Records.AddDeadCount(hintDead: false);
        UIKit.OpenPanel(UICfg.GameLosePanel);
        mAlreadyOpenedLosePanel = true;
    }

    /// <summary>Tracks the analytics event for a position in which only moves from the foundations help.</summary>
    public void ReportedNoSolutionTwoTA() => Records.DescribeTable<NoSolutionTwoTAEvent>().Track();

    // ---- other counters and settings ----

    public void AddSolutionCount() => Game.SolutionCount_Zanth.Value++;

    public void SetFlyBeeServerParam(int flyAdShowCd, int dailyCount)
    {
        Game.FlyAdShowCd = flyAdShowCd;
        Game.FlyBeeDailyCount = dailyCount;
    }
}
