namespace Zanth;

// Every server adds up the week's points by itself. The progress goes along when the player changes the server, and so do they.

partial class ActivityModel
{
    /// <param name="Time">A moment of the latest day whose tasks are known.</param>
    /// <param name="Points">The points of its week.</param>
    /// <param name="Tasks">The tasks that were collected on that day.</param>
    /// <param name="Elsewhere">The points up to which another server has brought the week's awards.</param>
    internal sealed record CollectedWeek(long Time, int Points, int[] Tasks, int Elsewhere = 0);

    /// <summary>Notes what the account in use has collected.</summary>
    internal void KeepCollectedWeek()
    {
        int[] tasks = [.. DTItemStateDicLocal.Where(static task => task.Value == DailyTaskState.Claimed).Select(static task => task.Key)];
        var week = new CollectedWeek(ServerTimeManager.Instance.GetLastCheckedDateUTCTS(), DTWeekPointsLocal.Value, tasks, PointsElsewhere);
        GameStorageTool.SaveJson(DataKeyConst.DTCollectedWeek, week);
        GameStorageTool.SaveString(DataKeyConst.DTCollectedWeekAccount, Account);
    }

    /// <summary>
    /// Returns what was collected with an account on another server, which the one in use may not know of, or null. The awards for it are in the
    /// progress.
    /// </summary>
    internal CollectedWeek? FindWeekElsewhere() =>
        GameStorageTool.LoadString(DataKeyConst.DTCollectedWeekAccount, "") is not "" and var account && account != Account
            ? LoadWeek()
            : null;

    /// <summary>
    /// The points of this week up to which the progress has its awards from another server. The claims of the player's other computers here must not
    /// bring them again.
    /// </summary>
    internal int PointsElsewhere =>
        LoadWeek() is { } week && ServerTimeManager.Instance.IsThisWeek(week.Time) ? FindWeekElsewhere()?.Points ?? week.Elsewhere : 0;

    /// <summary>
    /// Other progress, from the account in use, has taken the place of the one with the awards. The tasks can be collected again, as far as the
    /// account has not done so.
    /// </summary>
    internal void ForgetWeekElsewhere()
    {
        if (FindWeekElsewhere() is { } elsewhere)
        {
            GameStorageTool.SaveString(DataKeyConst.DTCollectedWeekAccount, "");
            foreach (int task in elsewhere.Tasks.Where(DTItemStateDicLocal.ContainsKey))
                DTItemStateDicLocal[task] = DailyTaskState.InProgress;
            SaveDTItemStateDic();
        }
        if (LoadWeek() is { Elsewhere: > 0 } week)
            GameStorageTool.SaveJson(DataKeyConst.DTCollectedWeek, week with { Elsewhere = 0 });
    }

    static CollectedWeek? LoadWeek() => GameStorageTool.LoadJson<CollectedWeek?>(DataKeyConst.DTCollectedWeek, null);
}
