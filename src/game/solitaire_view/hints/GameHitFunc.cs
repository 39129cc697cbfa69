using Zanth.Common;

namespace Zanth;

/// <summary>How long a player may think before the table helps. The times grow with the levels.</summary>
public sealed class NoOperationTimeConfig : ConfigWithVersion
{
    /// <summary>By the first level for which they hold.</summary>
    public Dictionary<int, NoOperationData> data = [];
}

/// <summary>Seconds.</summary>
public sealed class NoOperationData
{
    public int id;

    /// <summary>After an operation, at the start of a game, and after a hint or a drag.</summary>
    public int noOperationTime,
        startNoOperationTime,
        hintWithoutOperationTime;

    /// <summary>Until the hint button catches the eye.</summary>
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

    /// <summary>The last row begins at or below the level; below all of them, the highest holds.</summary>
    public NoOperationData Of(int level) => rows.LastOrDefault(row => row.id <= level) ?? rows.LastOrDefault() ?? new();
}
