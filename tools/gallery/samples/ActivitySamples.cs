/*
 * Registers the daily task, buff and lose streak panels, whose factories write to the shared
 * activity models before the panel opens.
 */
using GameFramework.Runtime.Kits.UIKit;
using Tovak.Common;
using Zanth;

namespace Pelvane.Gallery;

sealed class ActivitySamples : SampleSet
{
    public ActivitySamples()
    {
        Add<CommonNewDailyTaskPanel>(UILevel.Default, MidWeek);
        Add<CommonBuffActivityPanel>(UILevel.Default, static () => WithStreak(5, new UIPanelData()));
        Add<CommonLoseStreakPanel>(
            UILevel.Default,
            static () => WithStreak(4, new CommonLoseStreakPanelData { dealType = DealType.NewDeal })
        );
    }

    /// <summary>
    /// Hands the same data back, so a factory can set the streak in one expression. The streak
    /// stays in the model until something else sets it.
    /// </summary>
    static UIPanelData WithStreak(int wins, UIPanelData data)
    {
        Model<ActivityModel>().NowStreakTime.Value = wins;
        return data;
    }

    static UIPanelData MidWeek()
    {
        Model<PushMapActivityModel>().pushMapUserData.completeLevel = 47;
        var tasks = GameDailyTaskController.Instance;
        // The server time is fixed, on a Thursday, so the panel does not depend on the day it is
        // opened.
        tasks.UpdateDailyTaskDataFromServer(
            new()
            {
                curtime = new DateTimeOffset(2026, 1, 8, 11, 20, 0, TimeSpan.Zero).ToUnixTimeSeconds(),
                weekscore = 75,
                tasklist = [new(3, DailyTaskState.Claimed)],
            }
        );
        Model<ActivityModel>().DTCurDayPassLevelCountLocal.Value = 3;
        tasks.AddDTCurDayRefitCountLocal();
        return new();
    }
}
