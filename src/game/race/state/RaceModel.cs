namespace Race;

/// <summary>The player's best figures of the season, by truck id.</summary>
public sealed class RaceData
{
    public Dictionary<int, RaceRecord> records = [];
}

/// <summary>The standing as the player last saw it. The race hall animates what has changed since.</summary>
public sealed class RaceRankRecord(PlayerRaceData standing)
{
    public int rank { get; set; } = standing.mycuprank;

    /// <summary>The best time in milliseconds.</summary>
    public int bestTime { get; set; } = standing.speedscore;
    public int trophy { get; set; } = standing.totalcup;

    /// <summary>Whether the player has climbed or entered the leaderboard since this snapshot.</summary>
    public bool IsBeatenBy(PlayerRaceData now) => now.mycuprank > 0 && (rank <= 0 || now.mycuprank < rank);
}

/// <summary>Holds the stored race records and counters, and the server's latest responses about the season and the player.</summary>
public sealed class RaceModel : AbstractModel
{
    /// <summary>The longest time by which the arrival of two responses is taken to differ.</summary>
    const int ResponseSeconds = 10;

    public RaceData data = new();

    /// <summary>Whether the player has ever left a result panel.</summary>
    public PlayerPrefsBooleanProperty resultPanelContinue = null!;

    /// <summary>Older versions counted entries into the race scene in the first property, and this version counts in the second.</summary>
    public PlayerPrefsIntProperty entryTimesOld = null!,
        entryTimesNew = null!;
    public PlayerPrefsIntProperty exitTimes = null!;

    /// <summary>The last finished season whose standing the player has seen.</summary>
    public PlayerPrefsIntProperty seasonShown = null!;

    RaceBaseInfo? mRaceBaseInfo;

    /// <summary>When the last response about the season has come, on the engine's real-time clock.</summary>
    double seasonArrived;
    PlayerRaceData? mPlayerRaceData;
    double standingArrived;

    public RaceRankRecord? RaceRankRecord { get; set; }

    /// <summary>The season. Racing is open exactly while one is held.</summary>
    public RaceBaseInfo? RaceBaseInfo
    {
        get => mRaceBaseInfo;
        set
        {
            mRaceBaseInfo = value;
            seasonArrived = Engine.Clock.Real;
        }
    }

    public PlayerRaceData? PlayerRaceData
    {
        get => mPlayerRaceData;
        set
        {
            mPlayerRaceData = value;
            standingArrived = Engine.Clock.Real;
        }
    }

    /// <summary>The season's dates for analytics events, or an empty text without a season.</summary>
    public string SeasonTimeRange => mRaceBaseInfo?.SeasonTimeRange ?? "";

    protected override void OnInit() => Load();

    protected override void OnClear() { }

    public void Load()
    {
        data = GameStorageTool.LoadJson(
            DataKeyConst.RaceData,
            new RaceData(),
            static stored => stored.records?.ContainsValue(null!) == false
        );
        resultPanelContinue = new(DataKeyConst.RaceResultPanelContinue, false);
        entryTimesOld = new(DataKeyConst.RaceEntryTimesOld, 0);
        entryTimesNew = new(DataKeyConst.RaceEntryTimesNew, 0);
        exitTimes = new(DataKeyConst.RaceExitTimes, 0);
        seasonShown = new(DataKeyConst.RaceSeasonShown, 0);
    }

    public void Save()
    {
        GameStorageTool.SaveJson(DataKeyConst.RaceData, data);
        Engine.Preferences.Flush();
    }

    /// <summary>Returns the seconds until the season ends. The server sends a duration, which counts from the response's arrival.</summary>
    public int GetRaceLeftTime() => (int)((mRaceBaseInfo?.endtime ?? 0) + seasonArrived - Engine.Clock.Real);

    /// <summary>Returns the seconds until the free tries are refilled.</summary>
    public int GetRaceNextFreeTime()
    {
        int left = (int)((mPlayerRaceData?.nextfreetime ?? 0) + standingArrived - Engine.Clock.Real),
            ofSeason = GetRaceLeftTime();
        // The season ends at a midnight too. Its time comes from another response, which took another time to arrive.
        return left > 0 && Math.Abs(left - ofSeason) <= ResponseSeconds ? ofSeason : left;
    }

    public int GetEntryTimes() => entryTimesOld is null || entryTimesNew is null ? 0 : entryTimesOld.Value + entryTimesNew.Value;
}
