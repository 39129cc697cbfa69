namespace Zanth;

// What the player has done for today's tasks on another computer comes with the progress from there, and counts together with what he does here.

partial class ActivityModel
{
    /// <param name="Time">A moment of the day that the counts belong to.</param>
    /// <param name="Counts">One for each <see cref="DailyTaskCondition"/>: all that had counted on the day, as far as it was known.</param>
    /// <param name="Account">The analytics id of the account that they came with. Earlier versions did not note it.</param>
    /// <param name="EitherTask">Which of the refit task and the race task the day had there, or 0 if nobody had looked.</param>
    /// <param name="OfComputers">The part of each other computer. Earlier versions did not tell them apart.</param>
    internal sealed record DayCounts(
        long Time,
        int[] Counts,
        string? Account = null,
        int EitherTask = 0,
        Dictionary<string, int[]>? OfComputers = null
    )
    {
        /// <summary>What was done on the other computers, by <see cref="DailyTaskCondition"/>.</summary>
        public int OnOthers(int condition) => OfComputers?.Values.Sum(counts => counts.ElementAtOrDefault(condition - 1)) ?? 0;

        public int With(int here, int condition) => Math.Max(here + OnOthers(condition), Counts.ElementAtOrDefault(condition - 1));
    }

    static readonly DayCounts nothingElsewhere = new(0, []);

    readonly PlayerPrefsStringProperty computer = new(DataKeyConst.DTComputer, "");

    DayCounts countsElsewhere = nothingElsewhere;

    static string Account => GameArchitecture.Interface.GetModel<UserModel>().StatisticId.Value;

    /// <summary>A random name, by which the player's other computers tell this one's counts from theirs.</summary>
    string Computer => computer.Value != "" ? computer.Value : computer.Value = Guid.NewGuid().ToString("N")[..8];

    DayCounts TodayElsewhere =>
        IsSameDay(countsElsewhere.Time, ServerTimeManager.Instance.GetLastCheckedDateUTCTS()) ? countsElsewhere : nothingElsewhere;

    /// <summary>What has counted today, here and on the other computers.</summary>
    public int CountToday(int condition) => TodayElsewhere.With(DayCounters[condition - 1].Value, condition);

    /// <summary>Counts one more.</summary>
    public void AddToday(int condition)
    {
        int total = CountToday(condition) + 1;
        DayCounters[condition - 1].Value++;
        NoteTotalToday(condition, total);
    }

    /// <summary>Notes how much has counted today, without saying on which computer.</summary>
    internal void NoteTotalToday(int condition, int total)
    {
        if (total <= CountToday(condition))
            return;
        int[] totals = [.. DayCounters.Select((_, i) => CountToday(i + 1))];
        totals[condition - 1] = total;
        SetCountsElsewhere(
            TodayElsewhere with
            {
                Time = ServerTimeManager.Instance.GetLastCheckedDateUTCTS(),
                Counts = totals,
                Account = Account,
            }
        );
    }

    /// <summary>Which of the refit task and the race task another computer shows today, or 0.</summary>
    public int EitherTaskElsewhere => TodayElsewhere.EitherTask;

    static bool IsSameDay(long time, long other) => TimeUtils_Zanth.IsSameDay_Zanth(time, other);

    internal void WriteCounts(SynchroniesUserData copy)
    {
        int[] total = [.. DayCounters.Select((_, i) => CountToday(i + 1))];
        if (total.Sum() == 0)
            return;
        copy.DailyTaskCounts.AddRange(total);
        var parts = TodayElsewhere.OfComputers?.ToDictionary() ?? [];
        if (DayCounters.Any(static counter => counter.Value > 0))
            parts[Computer] = [.. DayCounters.Select(static counter => counter.Value)];
        foreach (var (name, counts) in parts.OrderBy(static part => part.Key, StringComparer.Ordinal))
            copy.DayCountsOfComputers.Add(new DayCountsOfComputer { Computer = name, Counts = { counts } });
    }

    internal void NoteCountsElsewhere(SynchroniesUserData copy)
    {
        SetCountsElsewhere(Join(copy));
    }

    /// <summary>Adds what a copy tells of a day to what is known of the same day.</summary>
    DayCounts Join(SynchroniesUserData copy)
    {
        var known =
            IsSameDay(countsElsewhere.Time, copy.LastCheckedDateUTCTS) && countsElsewhere.Account == Account
                ? countsElsewhere
                : nothingElsewhere;
        var parts = known.OfComputers?.ToDictionary() ?? [];
        foreach (var part in copy.DayCountsOfComputers.Where(part => part.Computer != Computer))
            parts[part.Computer] = Larger(parts.GetValueOrDefault(part.Computer, []), part.Counts);
        var day = new DayCounts(
            copy.LastCheckedDateUTCTS,
            Larger(known.Counts, copy.DailyTaskCounts),
            Account,
            copy.DailyEitherTask != 0 ? copy.DailyEitherTask : known.EitherTask,
            parts
        );
        // When the day is over, only the sum tells whether its tasks were finished.
        return IsSameDay(day.Time, ServerTimeManager.Instance.GetLastCheckedDateUTCTS())
            ? day with
            {
                Counts = [.. DayCounters.Select((counter, i) => day.With(counter.Value, i + 1))],
            }
            : day;
    }

    int[] Larger(IReadOnlyList<int> one, IReadOnlyList<int> other) =>
        [.. DayCounters.Select((_, i) => Math.Max(one.ElementAtOrDefault(i), other.ElementAtOrDefault(i)))];

    void SetCountsElsewhere(DayCounts day)
    {
        countsElsewhere = day;
        GameStorageTool.SaveJson(DataKeyConst.DTCountsElsewhere, day);
    }

    /// <summary>
    /// Returns the counts once their day is over, and forgets them. Another account, as on another server, does not know what was claimed for
    /// them already.
    /// </summary>
    internal DayCounts? TakePastCountsElsewhere()
    {
        var day = countsElsewhere;
        long today = ServerTimeManager.Instance.GetLastCheckedDateUTCTS();
        if (day.Counts.Length == 0 || day.Time >= today || IsSameDay(day.Time, today))
            return null;
        if (day.Account != null && day.Account != Account)
            return null;
        SetCountsElsewhere(nothingElsewhere);
        return day;
    }
}
