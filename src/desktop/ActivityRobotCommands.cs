using System.Text.Json;
using Race;
using Tovak.Common;
using Zanth;
using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>
/// The robot commands that spare a script the wins of a streak, the work of the daily tasks and the wait for the bee, and that tell how far
/// the player has come with the activities.
/// </summary>
static class ActivityRobotCommands
{
    public static void Register()
    {
        Robot.Commands["streak"] = SetStreak;
        Robot.Commands["tasks"] = static _ => DoTasks();
        Robot.Commands["bee"] = static _ => HurryBee();
        Robot.Commands["activities"] = static _ => Report();
    }

    static string Report()
    {
        var app = GameArchitecture.Interface;
        var activities = app.GetModel<ActivityModel>();
        return JsonSerializer.Serialize(
            new
            {
                WeekPoints = activities.DTWeekPointsLocal.Value,
                Streak = activities.NowStreakTime.Value,
                Pictures = app.GetModel<StripModel>().GetCurStripUserData().completeStripData.Count,
                Races = app.GetModel<RaceModel>().exitTimes.Value,
                Cups = app.GetModel<RaceModel>().PlayerRaceData?.totalcup ?? 0,
            }
        );
    }

    static string SetStreak(string wins)
    {
        GameArchitecture.Interface.GetModel<ActivityModel>().NowStreakTime.Value = int.Parse(wins);
        return "";
    }

    static string DoTasks()
    {
        foreach (int id in DailyTaskFunc.Instance.GetDayTaskUseDic().Keys)
            GameDailyTaskController.Instance.ChangeDTDailyLocalData(id, DailyTaskState.Claimable);
        return "";
    }

    static string HurryBee()
    {
        GameDataController.instance.SetFlyBeeServerParam(flyAdShowCd: 1, dailyCount: 1);
        Engine.Objects.FindFirst<GameFlyBee>()?.StopFly_Zanth();
        GameArchitecture.Interface.SendEvent(new GameTimerStartEvent(isFirst: true));
        return "";
    }
}
