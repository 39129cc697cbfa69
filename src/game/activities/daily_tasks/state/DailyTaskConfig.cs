namespace Tovak.Common;

/// <summary>Lists the daily tasks and the week awards. The server sends its own copy with the task list.</summary>
[ConfigRecord(DailyTaskFunc.DailyTaskConfig)]
public sealed class DailyTaskConfig : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<int, DailyTaskConfigData> data = [];

    public IEnumerable<ConfigFault> FindFaults()
    {
        foreach (var (id, row) in data ?? [])
            if (row == null)
                yield return new($"data.{id}", "the row is missing");
            else if (row.itemtype == DailyTaskConfigData.Task && row.needcount < 1)
                yield return new($"data.{id}.needcount", "a task needs a count of 1 or more");
            else if (row.itemtype == DailyTaskConfigData.WeekAward && row.needpoints < 1)
                yield return new($"data.{id}.needpoints", "a week award needs 1 point or more");
            else if (row.awardpropinfos?.TrueForAll(ConfigRules.IsReward) == false)
                yield return new($"data.{id}.awardpropinfos", "each entry must be the id of a prop and a count of 1 or more");
    }
}

public sealed class DailyTaskConfigData
{
    /// <summary>The values of <see cref="itemtype"/>.</summary>
    public const int Task = 1,
        WeekAward = 2;

    /// <summary>These two tasks have fixed unique ids, because each day shows only one of them.</summary>
    public const int RefitTaskId = 2,
        RaceTaskId = 4;

    public int id,
        itemtype,
        isuse,
        uniqueid;

    /// <summary>The text keys of a task's title, and of the refit task's title while it asks for an advert instead.</summary>
    public string titlekey1 = "",
        titlekey2 = "";

    /// <summary>The <see cref="DailyTaskCondition"/> that a task counts.</summary>
    public int conditiontype;
    public int needcount,
        points;

    /// <summary>What a week award grants, as pairs of prop id and count.</summary>
    public List<List<int>>? awardpropinfos;
    public int needpoints;
}

public static class DailyTaskCondition
{
    public const int PassLevel = 1,
        Refit = 2,
        UseMagic = 3,
        CompleteRace = 4,
        WatchRewardAd = 5;
}

public static class DailyTaskState
{
    public const int InProgress = 0,
        Claimable = 1,
        Claimed = 2;
}

public static class WeekAwardState
{
    public const int NotReached = 0,
        Reached = 1;
}
