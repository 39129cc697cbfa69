/*
 * Gathers the string keys for the state of the win streak and the daily tasks, as constants of a
 * partial class, so a name can be declared only once across it.
 */
namespace Zanth;

partial class DataKeyConst
{
    /// <summary>
    /// Each value is "ActivityModel." followed by the constant's own name, so a new key that keeps
    /// this pattern cannot collide with another one here. A value stored under one of these strings
    /// is found again only by the same string: renaming a constant is harmless, but changing its
    /// text leaves the earlier value behind.
    /// </summary>
    public const string NowStreakTime = "ActivityModel.NowStreakTime",
        IsUseWinStreakBuff = "ActivityModel.IsUseWinStreakBuff",
        IsWinStreakPanelPopped = "ActivityModel.IsWinStreakPanelPopped",
        IsDailyTaskActUnlocked = "ActivityModel.IsDailyTaskActUnlocked",
        DailyTaskPanelCurDayPoppedCount = "ActivityModel.DailyTaskPanelCurDayPoppedCount",
        DTCurDayPassLevelCountLocal = "ActivityModel.DTCurDayPassLevelCountLocal",
        DTCurDayRefitCountLocal = "ActivityModel.DTCurDayRefitCountLocal",
        DTCurDayWatchRewardAdCountLocal = "ActivityModel.DTCurDayWatchRewardAdCountLocal",
        DTCurDayUseMagicCountLocal = "ActivityModel.DTCurDayUseMagicCountLocal",
        DTCurDayCompleteRaceCountLocal = "ActivityModel.DTCurDayCompleteRaceCountLocal",
        IsTaskOpen = "ActivityModel.IsTaskOpen",
        IsDTNewVersionOpened = "ActivityModel.IsDTNewVersionOpened",
        IsDTThirdVersionOpened = "ActivityModel.IsDTThirdVersionOpened",
        TodayDailyTaskShowDic = "ActivityModel.TodayDailyTaskShowDic",
        DTIntervalCountdownEndTime = "ActivityModel.DTIntervalCountdownEndTime",
        DTWeekPointsLocal = "ActivityModel.DTWeekPointsLocal",
        DTItemStateDicLocal = "ActivityModel.DTItemStateDicLocal",
        DTWeekAwardStateDicLocal = "ActivityModel.DTWeekAwardStateDicLocal",
        UnseenWeekAwards = "ActivityModel.UnseenWeekAwards";
}
