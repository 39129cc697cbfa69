namespace Zanth;

// What the player has done for today's tasks on another computer comes with the progress from there.

partial class ActivityModel
{
    /// <param name="Time">A moment of the day that the counts belong to.</param>
    /// <param name="Counts">One for each <see cref="DailyTaskCondition"/>.</param>
    /// <param name="Account">The analytics id of the account that they came with. Earlier versions did not note it.</param>
    /// <param name="EitherTask">Which of the refit task and the race task the day had there, or 0 if nobody had looked.</param>
    internal sealed record DayCounts(long Time, int[] Counts, string? Account = null, int EitherTask = 0);

    DayCounts countsElsewhere = new(0, []);

    static string Account => GameArchitecture.Interface.GetModel<UserModel>().StatisticId.Value;

    public void SetCountsElsewhere(long time, IEnumerable<int> counts, int eitherTask = 0)
    {
        countsElsewhere = new(time, [.. counts], Account, eitherTask);
        GameStorageTool.SaveJson(DataKeyConst.DTCountsElsewhere, countsElsewhere);
    }

    /// <summary>The counts may have arrived before this computer has begun their day.</summary>
    public int CountElsewhere(int condition) => IsTodayElsewhere ? countsElsewhere.Counts.ElementAtOrDefault(condition - 1) : 0;

    /// <summary>Which of the refit task and the race task another computer shows today, or 0.</summary>
    public int EitherTaskElsewhere => IsTodayElsewhere ? countsElsewhere.EitherTask : 0;

    bool IsTodayElsewhere => TimeUtils_Zanth.IsSameDay_Zanth(countsElsewhere.Time, ServerTimeManager.Instance.GetLastCheckedDateUTCTS());

    /// <summary>
    /// Returns the counts once their day is over, and forgets them. Another account, as on another server, does not know what was claimed for
    /// them already.
    /// </summary>
    internal DayCounts? TakePastCountsElsewhere()
    {
        var day = countsElsewhere;
        long today = ServerTimeManager.Instance.GetLastCheckedDateUTCTS();
        if (day.Counts.Length == 0 || day.Time >= today || TimeUtils_Zanth.IsSameDay_Zanth(day.Time, today))
            return null;
        if (day.Account != null && day.Account != Account)
            return null;
        SetCountsElsewhere(0, []);
        return day;
    }
}
