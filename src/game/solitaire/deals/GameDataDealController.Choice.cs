namespace Zanth;

// The next deal is the first of these that applies: a replay, a picture's or a journey level's own deal, one of the fixed first deals, the
// server's choice, a deal from the local pools.

partial class GameDataDealController
{
    /// <summary>The timeout for the server's deal. The request times out earlier; this one covers a response that never arrives.</summary>
    const int ServerTimeoutMilliseconds = 2000;

    (DealType type, GameMode mode, DealEntrance entrance)? mWaitServerLevel;
    ClickBlock? waitBlock;
    int waitTimer;

    void ChooseLevel(DealType dealType, GameMode gameMode, DealEntrance dealEntrance)
    {
        bool isReplay = dealType == DealType.Replay;
        Levels.curLevelReplayCount.Value = isReplay ? Levels.curLevelReplayCount.Value + 1 : 0;
        if ((isReplay ? Levels.curLevelData.levelStr : DealOfPicture(gameMode) ?? DealOfJourneyTask(gameMode) ?? FirstDeal()) is { } level)
            AfterSetLevel(level, dealType, gameMode, dealEntrance, 0);
        else if (GetServerLevel() is { } served)
            AfterSetLevel(served, dealType, gameMode, dealEntrance, 1);
        else
            WaitForServer(dealType, gameMode, dealEntrance);
    }

    static string? DealOfPicture(GameMode gameMode) => gameMode == GameMode.Strip ? GameLevelController.instance.GetStripLevel() : null;

    /// <summary>
    /// Advances to the next journey level and returns its own deal. Returns null for a level that has no limit and only asks for a win.
    /// </summary>
    string? DealOfJourneyTask(GameMode gameMode)
    {
        if (gameMode != GameMode.PushMap || Journey.PushMapLevelConfig?.data is not { Count: > 0 })
            return null;
        if (!Journey.startTest)
            Journey.RefreshNowPushMapLevelIndex();
        bool isPlain =
            (PushMapTaskLimitType)Journey.GetLimitType() == PushMapTaskLimitType.NoLimit
            && (PushMapTaskTargetType)Journey.GetTargetType() == PushMapTaskTargetType.FinishGame;
        return isPlain && !Journey.startTest
            ? null
            : RecordJourneyDeal(Journey.GetNowPushMapLevel(isRandom: false), Journey.GetPushMapVersion());
    }

    string? FirstDeal()
    {
        int count = Levels.newDealCount.Value;
        bool isFirst =
            count <= DynamicParamFunc.instance.StartEnterDynamicLevelDealCount() && count <= Journey.PushMapLevelConfig?.data?.Count;
        return isFirst ? RecordJourneyDeal(Journey.PushMapLevelConfig!.data![count - 1], "-" + AppConfig_Zanth.ClientVersion) : null;
    }

    string RecordJourneyDeal(string deal, string? version)
    {
        Levels.SetCurLevelData(LevelRes_Zanth.PushMapLevels_Zanth, version, deal);
        return deal;
    }

    // ---- the server's choice ----

    /// <summary>Returns the deal that the server has chosen and clears it, so that it is played only once.</summary>
    public string? GetServerLevel()
    {
        if (Levels.serverLevelData is not { levelid: { Length: > 0 } deal } served)
            return null;
        served.levelid = null;
        if (!DealString.IsValid(deal))
        {
            Log.Error($"The server's deal has not 52 cards: \"{deal}\"");
            return null;
        }
        Levels.passRatioDifficultyValue.Value = Math.Clamp(served.passratiodifficultyvalue, 1, 10);
        Levels.comboCountDifficultyValue.Value = Math.Clamp(served.combocountdifficultyvalue, 0, 4);
        Levels.isSpecialLevel.Value = served.updown != 0;
        if (served.updown == 1)
            Levels.lastInsertSuperHardNewDealCount.Value = Levels.newDealCount.Value;
        Levels.SetCurLevelData("server", "clientVersion:" + AppConfig_Zanth.ClientVersion, deal);
        return deal;
    }

    /// <summary>Requests a deal from the server and blocks input meanwhile. Success, failure and timeout all end in a deal.</summary>
    void WaitForServer(DealType dealType, GameMode gameMode, DealEntrance dealEntrance)
    {
        mWaitServerLevel = (dealType, gameMode, dealEntrance);
        waitBlock ??= UIKit.Root.BlockClicks(UIKit.Root);
        TimerManager.InstanceZanth.Remove(waitTimer);
        waitTimer = TimerManager.InstanceZanth.SetTimeout(_ => EndWaiting(success: false), this, ServerTimeoutMilliseconds);
        this.SendEvent(new AskServerLevelWithOutParamEvent(isWin: false));
    }

    void OnAskServerLevelEndEvent(AskServerLevelEndEvent e) => EndWaiting(e.success);

    void EndWaiting(bool success)
    {
        if (mWaitServerLevel is not var (type, mode, entrance))
            return;
        mWaitServerLevel = null;
        waitBlock?.Release();
        waitBlock = null;
        TimerManager.InstanceZanth.Remove(waitTimer);
        if (success && GetServerLevel() is { } served)
            AfterSetLevel(served, type, mode, entrance, 1);
        else
            AfterSetLevel(GetLocalLevel(type, mode), type, mode, entrance, 0);
    }

    // ---- the pools ----

    string GetLocalLevel(DealType dealType, GameMode gameMode)
    {
        var levels = GameLevelController.instance;
        return (levels.CanActiveDynamicLevel() ? levels.GetDynamicLevel(dealType) : null)
            ?? GetLevelByDealTypeAndGameMode(dealType, gameMode);
    }

    public string GetLevelByDealTypeAndGameMode(DealType dealType, GameMode gameMode) =>
        gameMode switch
        {
            GameMode.PushMap when Journey.PushMapLevelConfig?.data is { Count: > 0 } => RecordJourneyDeal(
                Journey.GetNowPushMapLevel(
                    UserDataQueryController.instance.IsUserAreaMatchTargetCountry(CountryGroupConst.levelT4CountryGroup)
                ),
                Journey.GetPushMapVersion()
            ),
            GameMode.Daily => GameLevelController.instance.GetDailyLevel(dealType),
            _ => GameLevelController.instance.GetNormalLevel(dealType),
        };
}
