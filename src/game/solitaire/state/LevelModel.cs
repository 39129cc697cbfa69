namespace Zanth;

/// <summary>Holds the pools of deals, the player's progress through them, and the difficulty.</summary>
public sealed class LevelModel : AbstractModel
{
    const string PlayedLevelsKey = "_playedLevelDic",
        EnteredLevelsKey = "_haveEnterLevelDic";
    const string HistoryKey = "_difficultyDealDatas",
        CacheKey = "_statisticModel_dealLevelCacheList";
    const int HistoryLength = 20,
        CacheLength = 100;

    /// <summary>More deals than anybody plays, and few enough that counting on cannot overflow.</summary>
    const int MaxDealCount = 1_000_000_000;

    // ---- pools ----

    public Dictionary<string, LevelConfig> LevelConfig_Zanth = [];
    readonly Dictionary<string, List<string>> mExceptLevelList = [];

    // ---- progress through the pools ----

    public PlayerPrefsIntProperty fixLevelIndex { get; } = new(DataKeyConst.LEVEL_FIX_LEVEL_INDEX, 0);
    public PlayerPrefsIntProperty guideLevelIndex { get; } = new(DataKeyConst.LEVEL_GUIDE_LEVEL_INDEX, 0);
    public PlayerPrefsBooleanProperty canSkipFixAndGuide { get; } = new(DataKeyConst.LEVEL_CAN_SKIP_FIX_AND_GUIDE, false);
    public PlayerPrefsIntProperty winLess150sCount { get; } = new(DataKeyConst.LEVEL_WIN_LESS_150S_COUNT, 0);

    /// <summary>
    /// The lifetime number of deals, replays included. <see cref="playLevels_Dollar"/> counts those since the program started.
    /// </summary>
    public PlayerPrefsIntProperty totalLevels_Dollar { get; } = new(DataKeyConst.LEVEL_TOTAL_LEVELS_ZANTH, 0);
    public int playLevels_Dollar;

    /// <summary>Counts a deal of cards or a board of the block puzzle that begins.</summary>
    public void CountDeal()
    {
        totalLevels_Dollar.Value++;
        playLevels_Dollar++;
    }

    /// <summary>The lifetime number of deals, without replays.</summary>
    public PlayerPrefsIntProperty newDealCount { get; } = new("_levelModel_newDealCount", 0, min: 0, max: MaxDealCount);
    public PlayerPrefsIntProperty curLevelReplayCount { get; } = new("_levelModel_curLevelReplayCount", 0);
    public PlayerPrefsIntProperty playWinLevels { get; } = new(DataKeyConst.LEVEL_TOTAL_WIN_ZANTH, 0);

    /// <summary>Games won at the first attempt.</summary>
    public PlayerPrefsIntProperty dealOneTimeWinLevelCount { get; } = new("_levelModel_dealOneTimeWinLevelCount", 0);
    public int curOpenAppRefitCount;

    // ---- difficulty ----

    /// <summary>The pass difficulty, 1 to 10: how hard the deal is to win.</summary>
    public PlayerPrefsIntProperty passRatioDifficultyValue { get; } = new("_passRatioDifficultyValue", 1);

    /// <summary>The combo difficulty, 0 to 4: how long the deal's chains of moves are.</summary>
    public PlayerPrefsIntProperty comboCountDifficultyValue { get; } = new("_comboCountDifficultyValue", 0);

    /// <summary>Whether the running deal is an inserted very hard or very easy one, or one that the server marked as special.</summary>
    public PlayerPrefsBooleanProperty isSpecialLevel { get; } = new("_levelModel_isSpecialLevel", false);
    public PlayerPrefsIntProperty lastInsertSuperHardNewDealCount { get; } = new("_levelModel_lastInsertSuperHardNewDealCount", 0);
    public PlayerPrefsIntProperty curServerLevelUpOrLowTag { get; } = new("_levelModel_curServerLevelUpOrLowTag", 0);

    // ---- deals ----

    public LevelData curLevelData = new();

    /// <summary>What the server has chosen for the next deal.</summary>
    public ServerLevelData? serverLevelData;

    /// <summary>The last games that count for the difficulty, the newest last.</summary>
    public List<DifficultyDealData> difficultyDealDatas = [];

    /// <summary>The recent deals from the dynamic pool, which are not to be repeated soon.</summary>
    public List<string> dealLevelCacheList = [];
    Dictionary<string, int> playedLevelDic = [];
    Dictionary<int, int> haveEnterLevelDic = [];

    protected override void OnInit()
    {
        curLevelData = GameStorageTool.LoadJson(DataKeyConst.LEVEL_CUR_LEVEL_DATA, curLevelData);
        playedLevelDic = GameStorageTool.LoadJson(PlayedLevelsKey, playedLevelDic);
        haveEnterLevelDic = GameStorageTool.LoadJson(EnteredLevelsKey, haveEnterLevelDic);
        difficultyDealDatas = GameStorageTool.LoadJson(HistoryKey, difficultyDealDatas);
        dealLevelCacheList = GameStorageTool.LoadJson(CacheKey, dealLevelCacheList);
    }

    /// <summary>Both difficulties as reports write them: "3.2".</summary>
    public string DifficultyText => $"{passRatioDifficultyValue.Value}.{comboCountDifficultyValue.Value}";

    public void SetCurLevelData(string configName, string? version, string level)
    {
        curLevelData = new()
        {
            levelConfigName = configName,
            levelConfigVersion = version,
            levelStr = level,
        };
        GameStorageTool.SaveJson(DataKeyConst.LEVEL_CUR_LEVEL_DATA, curLevelData);
    }

    public void SetSeverLevelData(ServerLevelData? serverLevelData) => this.serverLevelData = serverLevelData;

    // ---- deals excluded from a pool ----

    public List<string> GetTargetLevelExceptList(string levelConfigName) =>
        mExceptLevelList.TryGetValue(levelConfigName, out var deals) ? deals : mExceptLevelList[levelConfigName] = [];

    [Unused]
    public void AddLevelToTargetExceptList(string levelConfigName, string level) => GetTargetLevelExceptList(levelConfigName).Add(level);

    // ---- how often a deal was started ----

    public int RecordLevelInfo(string level, int limit, int target) => Count(playedLevelDic, KeyOf(level, limit, target), PlayedLevelsKey);

    /// <summary>Returns how often the deal was started, and 1 for a deal that never was.</summary>
    public int GetLevelPlayedCount(string level, int limit, int target) => playedLevelDic.GetValueOrDefault(KeyOf(level, limit, target), 1);

    public int RecordNaturalLevelPlayedCount(int level) => Count(haveEnterLevelDic, level, EnteredLevelsKey);

    [Unused]
    public int GetNaturalLevelPlayedCount(int level) => haveEnterLevelDic.GetValueOrDefault(level);

    static string KeyOf(string level, int limit, int target) => $"{level}_{limit}_{target}";

    static int Count<T>(Dictionary<T, int> counts, T key, string storageKey)
        where T : notnull
    {
        int count = counts[key] = counts.GetValueOrDefault(key) + 1;
        GameStorageTool.SaveJson(storageKey, counts);
        return count;
    }

    // ---- the history behind the difficulty ----

    internal void RecordGame(DifficultyDealData game) => AppendAndSave(difficultyDealDatas, game, HistoryLength, HistoryKey);

    internal void RecordDynamicDeal(string level) => AppendAndSave(dealLevelCacheList, level, CacheLength, CacheKey);

    static void AppendAndSave<T>(List<T> list, T newest, int length, string storageKey)
    {
        if (list.Count >= length)
            list.RemoveRange(0, list.Count - length + 1);
        list.Add(newest);
        GameStorageTool.SaveJson(storageKey, list);
    }
}
