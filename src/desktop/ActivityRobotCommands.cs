using Tovak.Common;
using Zanth;

namespace Pelvane.Desktop;

/// <summary>The robot commands that spare a script the wins of a streak, the work of the daily tasks and the wait for the bee.</summary>
static class ActivityRobotCommands
{
    public static void Register()
    {
        Robot.Commands["streak"] = SetStreak;
        Robot.Commands["tasks"] = static _ => DoTasks();
        Robot.Commands["bee"] = static _ => HurryBee();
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
