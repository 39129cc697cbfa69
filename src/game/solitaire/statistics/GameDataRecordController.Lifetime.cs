/*
 * Adds each finished normal game to one of two records, chosen by StatisticOf, and turns both
 * records into text rows for the statistics panel. RecordStatisticData reads the victory flag,
 * time and move count, so these must be final when it runs, and it must run once a game because
 * each call counts another one. Won daily deals are kept apart, in a dictionary by date.
 */
namespace Zanth;

// This part keeps the lifetime statistics, separately for draw one and draw three.

partial class GameDataRecordController
{
    SingleStatisticData StatisticOf(bool isDraw3) =>
        isDraw3 ? Game.mGameStatisticData.drawThreeStatisticData : Game.mGameStatisticData.drawOneStatisticData;

    /// <summary>Adds the finished game to the lifetime statistics. Only normal mode counts.</summary>
    public void RecordStatisticData()
    {
        if (Game.gameMode != GameMode.Normal)
            return;
        var all = StatisticOf(Game.isDraw3);
        if (Game.mGameCardsData.isVictory)
        {
            // Raised before the averages, which need the number of wins including this one.
            all.winCount++;
            all.fastestWinTime = Least(all.fastestWinTime, Game.gameDurationTime);
            all.leastWinMove = Least(all.leastWinMove, Game.gameMoveCount);
            all.averageWinTime = Average(all.averageWinTime, Game.gameDurationTime, all.winCount);
            all.averageWinMoveCount = Average(all.averageWinMoveCount, Game.gameMoveCount, all.winCount);
        }
        else
            all.loseCount++;
        all.playedCount++;
        // The cast prevents integer division: 3 wins in 4 games give 0.75, which RowsOf shows as a
        // percentage. The divisor is at least 1 after the line above.
        all.winRate = (float)all.winCount / all.playedCount;
        Game.SaveGameStatisticData();

        // -1 means no win yet. Without this case Math.Min would keep -1 forever.
        static int Least(int old, int now) => old == -1 ? now : Math.Min(old, now);
        // Rebuilds the old sum from the average and adds the new value: an average of 100 over 2
        // wins and a new 130 give (100 * 2 + 130) / 3 = 110. At the first win the old value is
        // multiplied by 0.
        static int Average(int old, int now, int count) => (int)Math.Round((Math.Max(old, 0) * (count - 1.0) + now) / count);
    }

    public void ResetStatisticData(bool isDraw3)
    {
        if (isDraw3)
            Game.mGameStatisticData.drawThreeStatisticData = new();
        else
            Game.mGameStatisticData.drawOneStatisticData = new();
        Game.SaveGameStatisticData();
    }

    public StatisticsPanelData_Zanth GetShowStatisticsData() =>
        new() { StaData1_Zanth = RowsOf(StatisticOf(isDraw3: false)), StaData2_Zanth = RowsOf(StatisticOf(isDraw3: true)) };

    static List<string> RowsOf(SingleStatisticData all)
    {
        // One dash for each of the seven rows below, so both lists of the panel keep the same
        // length. A row added there needs one here.
        if (all.playedCount == 0)
            return [.. Enumerable.Repeat("-", 7)];
        return
        [
            LocalNumbers.Count(all.winCount),
            LocalNumbers.Percent(all.winRate * 100, digits: 2),
            LocalNumbers.Count(all.playedCount),
            all.fastestWinTime < 0 ? "-" : TimeUtils_Zanth.FormatTwoTime_Zanth(all.fastestWinTime),
            all.averageWinTime <= 0 ? "-" : TimeUtils_Zanth.FormatTwoTime_Zanth(all.averageWinTime),
            all.leastWinMove < 0 ? "-" : LocalNumbers.Count(all.leastWinMove),
            all.averageWinMoveCount <= 0 ? "-" : LocalNumbers.Decimal(all.averageWinMoveCount, digits: 1),
        ];
    }

    /// <summary>Records a won daily deal under its date.</summary>
    public void RecordDailyData()
    {
        if (Game.gameMode != GameMode.Daily || !Game.mGameCardsData.isVictory)
            return;
        // TryAdd returns false if the date is already there, so passedDaily becomes true only when
        // this deal had been won before.
        Game.passedDaily = !Game.dailyChallenge.dailyData.TryAdd(DailyChallengeData.KeyOf(Game.currDaily), true);
        Game.SaveDailyChallengeData();
    }
}
