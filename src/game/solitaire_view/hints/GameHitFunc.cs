using Zanth.Common;

namespace Zanth;

/// <summary>The config of idle times after which an automatic hint appears. The times grow with the level.</summary>
public sealed class NoOperationTimeConfig : ConfigWithVersion
{
    /// <summary>The rows, keyed by the first level to which each applies.</summary>
    public Dictionary<int, NoOperationData> data = [];
}

/// <summary>The idle times of one range of levels, in seconds.</summary>
public sealed class NoOperationData
{
    public int id;

    /// <summary>The idle times before an automatic hint: after an operation, at the start of a game, and after a hint or a drag.</summary>
    public int noOperationTime,
        startNoOperationTime,
        hintWithoutOperationTime;

    /// <summary>The idle time before the hint button bounces.</summary>
    public int hintPlayerClickTime;
}

public sealed class GameHitFunc
{
    static readonly PerRun<GameHitFunc> made = new(static () => new());
    public static GameHitFunc instance => made.Value;

    readonly NoOperationData[] rows =
    [
        .. (ConfigFunc.instance.LoadConfig<NoOperationTimeConfig>(LevelRes_Zanth.NoOperationTime) ?? new())
            .data.OrderBy(static row => row.Key)
            .Select(static row => row.Value),
    ];

    GameHitFunc() { }

    /// <summary>Returns the last row that begins at or below the level. A level below all rows gets the highest row.</summary>
    public NoOperationData Of(int level) => rows.LastOrDefault(row => row.id <= level) ?? rows.LastOrDefault() ?? new();
}
