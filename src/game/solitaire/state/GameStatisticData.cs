using System.Globalization;

namespace Zanth;

/// <summary>The lifetime statistics, separately for draw one and draw three.</summary>
public sealed class GameStatisticData
{
    public SingleStatisticData drawOneStatisticData = new(),
        drawThreeStatisticData = new();

    public int TotalWin => drawOneStatisticData.winCount + drawThreeStatisticData.winCount;
    public int TotalPlayed => drawOneStatisticData.playedCount + drawThreeStatisticData.playedCount;
}

/// <summary>The lifetime statistics of one draw mode. Times and move counts are -1 before the first win.</summary>
public sealed class SingleStatisticData
{
    public int winCount,
        loseCount;
    public float winRate;
    public int playedCount;
    public int fastestWinTime = -1,
        averageWinTime = -1;
    public int leastWinMove = -1,
        averageWinMoveCount = -1;
}

public sealed class DailyChallengeData
{
    /// <summary>Won daily deals, by day.</summary>
    public Dictionary<string, bool> dailyData = [];

    public bool IsPlayed(DateTime day) => dailyData.ContainsKey(KeyOf(day));

    internal static string KeyOf(DateTime day) => day.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
}
