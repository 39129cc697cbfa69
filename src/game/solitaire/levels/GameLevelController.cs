namespace Zanth;

/// <summary>Holds the pools of deals and takes the next one from them.</summary>
public sealed partial class GameLevelController : OncePerRun<GameLevelController>, ICanGetModel
{
    GameLevelController() { }

    LevelModel Levels => this.GetModel<LevelModel>();
    GameModel Game => this.GetModel<GameModel>();

    // ---- pools ----

    public void InitLevelCommands_Zanth(string FileName) => SetPool(FileName, LevelPools.Load(FileName));

    /// <summary>Replaces a pool with a downloaded one. Invalid JSON leaves the pool unchanged.</summary>
    public void UpdateLevelCommands(string FileName, string Json) => SetPool(FileName, LevelPools.Parse(FileName, Json));

    void SetPool(string name, LevelConfig? pool)
    {
        if (pool != null)
            Levels.LevelConfig_Zanth[name] = pool;
    }

    /// <summary>Loads the journey's pool, unless a test level is being played.</summary>
    public void InitPushMapLevelCommand_Zanth()
    {
        if (this.GetModel<PushMapActivityModel>() is { isTestLevel: false, startTest: false } journey)
            journey.PushMapLevelConfig = LevelPools.LoadJourney() ?? journey.PushMapLevelConfig;
    }

    public void UpdatePushMapLevelCommands(string json, string fileName)
    {
        if (fileName == LevelRes_Zanth.PushMapLevels_Zanth && LevelPools.ParseJourney(json) is { } pool)
            this.GetModel<PushMapActivityModel>().PushMapLevelConfig = pool;
    }

    // ---- deals by mode ----

    public string GetNormalLevel(DealType dealType) =>
        dealType is DealType.NewDeal or DealType.Random ? GetCurNormalTargetLevel(dealType) : Game.mGameCardsData.curLevelStr!;

    /// <summary>Returns the next deal of normal mode. New players get a fixed sequence; later deals are random.</summary>
    public string GetCurNormalTargetLevel(DealType dealType)
    {
        if (Game.isDraw3)
            return TakeRandom(
                dealType == DealType.NewDeal ? LevelRes_Zanth.Draw3NewDealLevels_Zanth : LevelRes_Zanth.Draw3RandomLevels_Zanth
            );
        if (CanSkipGuideAndFixLevel())
            return TakeRandom(dealType != DealType.NewDeal ? LevelRes_Zanth.RandomLevels_Zanth : NewDealPool);
        return TakeNext(LevelRes_Zanth.FixedLevels_Zanth, Levels.fixLevelIndex)
            ?? TakeNext(LevelRes_Zanth.GuideLevels_Zanth, Levels.guideLevelIndex)
            ?? TakeRandom(NewDealPool);
    }

    static string NewDealPool =>
        Platform.Instance.GetSystemCountry() == "US" ? LevelRes_Zanth.NewDealLevels3_Zanth : LevelRes_Zanth.NewDealLevels2_Zanth;

    /// <summary>
    /// Whether the player is past the fixed and guide deals, by having played them or by winning often or quickly enough.
    /// </summary>
    public bool CanSkipGuideAndFixLevel()
    {
        if (Levels.canSkipFixAndGuide.Value)
            return true;
        int wins = Game.mGameStatisticData.TotalWin;
        return Levels.canSkipFixAndGuide.Value =
            wins >= 20
            || Levels.guideLevelIndex.Value >= DealsOf(LevelRes_Zanth.GuideLevels_Zanth).Count
            || wins == 3 && Levels.winLess150sCount.Value == 3;
    }

    /// <summary>Returns the daily deal, which depends only on the local date.</summary>
    public string GetDailyLevel(DealType dealType)
    {
        Game.currDaily = Engine.Clock.Local.Date;
        var deals = DealsOf(LevelRes_Zanth.NewDealLevels2_Zanth);
        return Record(
            LevelRes_Zanth.NewDealLevels2_Zanth,
            deals.Count == 0 ? null : deals[(int)(Game.currDaily.Ticks / TimeSpan.TicksPerDay % deals.Count)]
        );
    }

    /// <summary>Returns the deal of the current hidden picture.</summary>
    public string GetStripLevel()
    {
        var deals = DealsOf(LevelRes_Zanth.StripLevels_Zanth);
        int picture = int.Parse(StripDataQuery.instance.GetCurStripIDQuery());
        return Record(LevelRes_Zanth.StripLevels_Zanth, deals.Count == 0 ? null : deals[picture % deals.Count]);
    }

    // ---- picking a deal from a pool ----

    List<string> DealsOf(string pool) => Levels.LevelConfig_Zanth.GetValueOrDefault(pool)?.data ?? [];

    string? TakeNext(string pool, PlayerPrefsIntProperty next)
    {
        var deals = DealsOf(pool);
        return next.Value < deals.Count ? Record(pool, deals[next.Value++]) : null;
    }

    string TakeRandom(string pool)
    {
        var except = Levels.GetTargetLevelExceptList(pool);
        string[] deals = [.. DealsOf(pool).Except(except)];
        if (deals.Length == 0)
        {
            except.Clear();
            deals = [.. DealsOf(pool)];
        }
        return Record(pool, deals.Length == 0 ? null : deals.GetRandomOne());
    }

    /// <summary>Records the deal as the current one. An empty pool yields a random shuffle, so that the game stays playable.</summary>
    string Record(string pool, string? deal)
    {
        if (deal == null)
            Log.Error($"Pool {pool}: there is no deal in it, the cards are shuffled");
        deal ??= DealString.Shuffled();
        Levels.SetCurLevelData(pool, Levels.LevelConfig_Zanth.GetValueOrDefault(pool)?.version, deal);
        return deal;
    }
}
