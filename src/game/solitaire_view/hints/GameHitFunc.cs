namespace Zanth;

/// <summary>The config of idle times after which an automatic hint appears. The times grow with the level.</summary>
[ConfigRecord(LevelRes_Zanth.NoOperationTime)]
public sealed class NoOperationTimeConfig : ConfigWithVersion, ICheckedConfig
{
    /// <summary>The rows, keyed by the first level to which each applies.</summary>
    public Dictionary<int, NoOperationData> data = [];

    /// <summary>Without a pause, a hint would follow the other and leave no time to play.</summary>
    public IEnumerable<ConfigFault> FindFaults() =>
        data.Require(
            nameof(NoOperationData.noOperationTime),
            "all times must be 1 second or more",
            static (_, row) =>
                row is { noOperationTime: > 0, startNoOperationTime: > 0, hintWithoutOperationTime: > 0, hintPlayerClickTime: > 0 }
        );
}

/// <summary>The idle times of one range of levels, in seconds.</summary>
public sealed class NoOperationData
{
    /// <summary>The row's key in the table.</summary>
    public int id;

    /// <summary>The idle times before an automatic hint: after an operation, at the start of a game, and after a hint or a drag.</summary>
    public int noOperationTime,
        startNoOperationTime,
        hintWithoutOperationTime;

    /// <summary>The idle time before the hint button bounces.</summary>
    public int hintPlayerClickTime;
}

/// <summary>Looks up the idle times of a level, in seconds.</summary>
public sealed class GameHitFunc : OncePerRun<GameHitFunc>
{
    Dictionary<int, NoOperationData> rows = [];

    GameHitFunc() => RefreshConfigData();

    public void RefreshConfigData() =>
        rows = (ConfigFunc.instance.LoadConfig<NoOperationTimeConfig>(LevelRes_Zanth.NoOperationTime) ?? new()).data;

    public int GetLevelHintNoOperationCd(int levelID) => RowOf(levelID).noOperationTime;

    public int GetLevelHintStartNoOperationCd(int levelID) => RowOf(levelID).startNoOperationTime;

    public int GetLevelHintWithoutNoOperationCd(int levelID) => RowOf(levelID).hintWithoutOperationTime;

    public int GetLevelClickHintCd(int levelID) => RowOf(levelID).hintPlayerClickTime;

    NoOperationData RowOf(int levelID) => rows.GetValueOrDefault(SelectConfigIndex(levelID)) ?? new();

    /// <summary>Returns the key of the last row that begins at or below the level. A level below all rows gets the highest row.</summary>
    public int SelectConfigIndex(int levelID) =>
        rows.Keys.Where(first => first <= levelID).DefaultIfEmpty(rows.Keys.DefaultIfEmpty().Max()).Max();
}
