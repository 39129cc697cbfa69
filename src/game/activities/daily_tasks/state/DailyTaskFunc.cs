/*
 * Loads the config on construction and again at each RefreshConfigData. Both lookups filter the
 * current rows on every call, so callers get a dictionary of their own and see a refresh only when
 * they ask again.
 */
namespace Tovak.Common;

/// <summary>Holds the daily task config, and lists its tasks and week awards by their unique ids.</summary>
public sealed class DailyTaskFunc
{
    public const string DailyTaskConfig = "DailyTaskConfig";

    static readonly PerRun<DailyTaskFunc> made = new(static () => new());
    public static DailyTaskFunc Instance => made.Value;

    DailyTaskConfig? mDailyTaskConfig;

    DailyTaskFunc() => RefreshConfigData();

    public void RefreshConfigData() => mDailyTaskConfig = ConfigFunc.instance.LoadConfig<DailyTaskConfig>(DailyTaskConfig);

    public string GetVersion() => mDailyTaskConfig?.version ?? "";

    public Dictionary<int, DailyTaskConfigData> GetDayTaskUseDic() => RowsInUse(DailyTaskConfigData.Task);

    public Dictionary<int, DailyTaskConfigData> GetWeekAwardUseDic() => RowsInUse(DailyTaskConfigData.WeekAward);

    Dictionary<int, DailyTaskConfigData> RowsInUse(int itemType)
    {
        var rows = new Dictionary<int, DailyTaskConfigData>();
        // Without a config callers get no rows instead of null, so loops over tasks do nothing,
        // CountClaimableTasks gives 0 and IsCurDayTaskAllComplete is true.
        if (mDailyTaskConfig?.data == null)
        {
            Log.Error("DailyTaskConfig is null");
            return rows;
        }
        // The key is uniqueid, not the row's key in data. If two used rows of one type share it,
        // the later one replaces the earlier.
        foreach (var row in mDailyTaskConfig.data.Values)
            if (row.itemtype == itemType && row.isuse > 0)
                rows[row.uniqueid] = row;
        return rows;
    }
}
