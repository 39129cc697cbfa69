using Pelvane.Protocol.Block;

namespace Zanth.Block;

/// <summary>A level is starting or being resumed.</summary>
/// <param name="playTime">The number of this play of the level, from 1.</param>
/// <param name="levelid">The level's layout.</param>
/// <param name="blockProgress">The number of levels won so far.</param>
public sealed record BlockGameEnterEventArgs(int entryType, int playTime, string levelid, int blockProgress, int levelType);

/// <summary>The level's first pieces are out.</summary>
public sealed record BlockGameStartEventArgs(BlockLevelData levelData);

/// <param name="strategyCount">How many sets each strategy has made in this level.</param>
/// <param name="strategyRate">The current weights, which a playback does not know.</param>
public sealed record BlockStrategyChangeEventArgs(int strategy, List<int> strategyCount, List<int>? strategyRate);

public sealed record BlockGameUseMagicEventArgs;

/// <summary>A level other than a guide has been won, counted and paid.</summary>
public sealed record BlockGameWinEventArgs;

/// <summary>A level has ended, and a win is not counted yet.</summary>
public sealed record BlockGameEndEventArgs
{
    public int playTime,
        enterType,
        targetScore,
        finalScore,
        duration,
        remainingSetps,
        result,
        quitType,
        blockProgress,
        levelType;

    /// <summary>The layout, the combos and the <see cref="BlockReportData"/>, each as JSON.</summary>
    public string levelId = "",
        combolist = "",
        extrajson = "";
}

public sealed record BlockGameTaskResetEventArgs(BlockLevelType blockLevelType);

public sealed record BlockGameTaskGrowProgressEventArgs(BlockLevelType blockLevelType);

public sealed record BlockGameTaskVictoryEventArgs(BlockLevelType blockLevelType);

public sealed record BlockGameTaskLoseEventArgs(BlockLevelType blockLevelType);

public sealed record BlockGamePlayBackStartEventArgs(BlockOperationData blockOperationData);

public sealed record BlockGamePlayBackPauseEventArgs;

public sealed record BlockGamePlayBackNextEventArgs;

public sealed record BlockGamePlayBackEndEventArgs;
