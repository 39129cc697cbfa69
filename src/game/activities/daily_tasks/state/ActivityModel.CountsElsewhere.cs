namespace Zanth;

// What the player has done for today's tasks on another computer comes with the progress from there.

partial class ActivityModel
{
    /// <param name="Time">A moment of the day that the counts belong to.</param>
    /// <param name="Counts">One for each <see cref="DailyTaskCondition"/>.</param>
    /// <param name="Account">The analytics id of the account that they came with. Earlier versions did not note it.</param>
    internal sealed record DayCounts(long Time, int[] Counts, string? Account = null);

    DayCounts countsElsewhere = new(0, []);

    static string Account => GameArchitecture.Interface.GetModel<UserModel>().StatisticId.Value;

    public void SetCountsElsewhere(long time, IEnumerable<int> counts)
    {
        countsElsewhere = new(time, [.. counts], Account);
        GameStorageTool.SaveJson(DataKeyConst.DTCountsElsewhere, countsElsewhere);
    }

    /// <summary>The counts may have arrived before this computer has begun their day.</summary>
    public int CountElsewhere(int condition) =>
        TimeUtils_Zanth.IsSameDay_Zanth(countsElsewhere.Time, ServerTimeManager.Instance.GetLastCheckedDateUTCTS())
            ? countsElsewhere.Counts.ElementAtOrDefault(condition - 1)
            : 0;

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
