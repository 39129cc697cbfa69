namespace Tovak.Common;

/// <summary>Holds the counters that reports need, and remembers what was already reported.</summary>
public sealed class ReportModel : AbstractModel
{
    public PlayerPrefsIntProperty dayCount { get; } = new("_reportModel_dayCount", 1);
    public PlayerPrefsIntProperty watchAdToday { get; } = new("_reportModel_watchAdToday", 0);

    /// <summary>The first-day revenue amounts that were already reported.</summary>
    Dictionary<string, bool> FirstDayRevenueRecordDic = [];

    protected override void OnInit() =>
        FirstDayRevenueRecordDic = GameStorageTool.LoadJson(StorageKeys_Zanth.FirstDayRevenue_Zanth, FirstDayRevenueRecordDic);

    public Dictionary<string, bool> GetFirstDayRevenueRecordDic() => FirstDayRevenueRecordDic;

    public void SaveFirstDayRevenueRecordDic(Dictionary<string, bool> record) =>
        GameStorageTool.SaveJson(StorageKeys_Zanth.FirstDayRevenue_Zanth, FirstDayRevenueRecordDic = record);
}
