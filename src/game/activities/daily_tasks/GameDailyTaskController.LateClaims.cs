namespace Zanth;

// This part claims the tasks that were finished on earlier days. Midnight in UTC is an afternoon elsewhere, and a player who sits at the
// table then never passes the hall.

partial class GameDailyTaskController
{
    readonly RepeatableClaim<DailyTaskReceipt> lateClaims;

    /// <summary>
    /// Ends the subject of a claim that the player has made in the panel, which shows him the gift. The server tells it to his other computers,
    /// where the progress may lack the gift.
    /// </summary>
    const string InPanel = " panel";

    internal static string SubjectOf(int taskId, long time) => $"{taskId} {time}";

    internal static string SubjectInPanel(int taskId, long time) => SubjectOf(taskId, time) + InPanel;

    /// <summary>A task's claim has the same id in whichever way it is sent, and so the gift that its points reach is given once.</summary>
    internal static string ClaimIdOf(int taskId, long time) => PendingClaims.IdOf($"{taskId}.{time}");

    /// <param name="isSeen">Whether the gift was seen on this computer.</param>
    void GrantLate(string subject, DailyTaskReceipt receipt, bool isSeen)
    {
        // The answer to this computer's own claim may have been lost, and with it the gift's only showing.
        bool isWaiting = Model.PendingClaims.GetValueOrDefault(receipt.taskid) == receipt.clienttime;
        Grant(receipt, isSeen || subject.EndsWith(InPanel) && !isWaiting);
    }

    void AddLateClaimFields(WebCommand command, string subject)
    {
        string[] parts = subject.Split(' ');
        WithWeekElsewhere(command).With("taskid", int.Parse(parts[0])).With("clienttime", long.Parse(parts[1]));
    }

    /// <summary>Claims what the player has finished but not claimed, before a new day resets it.</summary>
    /// <param name="time">A moment of the day that has ended.</param>
    public void ClaimFinished(long time)
    {
        // After the clock was set back, the day that has ended lies in the future, and its tasks count as today's.
        time = Math.Min(time, Clock.GetCurrentServerUnixTime());
        var finished = Model
            .DTItemStateDicLocal.Where(static task => task.Value == DailyTaskState.Claimable)
            .Select(static task => task.Key);
        foreach (int id in finished.Where(Query.IsTaskCanShow).ToList())
            Model.PendingClaims.TryAdd(id, time);
        foreach (var (id, claimedAt) in Model.PendingClaims)
            lateClaims.Remember(SubjectOf(id, claimedAt), ClaimIdOf(id, claimedAt));
        Model.PendingClaims.Clear();
        Model.SavePendingClaims();
        lateClaims.RepeatUnanswered();
    }

    public void RepeatLateClaims(SynchronieResultEvent e)
    {
        ClaimFinishedElsewhere();
        lateClaims.RepeatAfter(e);
    }

    /// <summary>
    /// Claims what the player had finished on another computer on an earlier day, because he may not return to that one before the week
    /// ends. The server refuses what was claimed there.
    /// </summary>
    void ClaimFinishedElsewhere()
    {
        if (Model.TakePastCountsElsewhere() is not { } day)
            return;
        // A day has either the refit task or the race task. Earlier versions did not say which.
        int hidden = day.EitherTask switch
        {
            DailyTaskConfigData.RefitTaskId => DailyTaskConfigData.RaceTaskId,
            DailyTaskConfigData.RaceTaskId => DailyTaskConfigData.RefitTaskId,
            _ => RaceDataQuery.InstanceZanth.IsRaceExpected() ? DailyTaskConfigData.RefitTaskId : 0,
        };
        foreach (var (id, task) in DailyTaskFunc.Instance.GetDayTaskUseDic())
            if (id != hidden && day.Counts.ElementAtOrDefault(task.conditiontype - 1) >= task.needcount)
                lateClaims.Remember(SubjectOf(id, day.Time), ClaimIdOf(id, day.Time));
    }
}
