using Zanth;
using Zanth.Common;

namespace Tovak.Common;

/// <summary>What was already reported, and the days that reports count.</summary>
public sealed class ReportModel : AbstractModel
{
    public PlayerPrefsIntProperty dayCount { get; } = new("_reportModel_dayCount", 1);
    public PlayerPrefsIntProperty watchAdToday { get; } = new("_reportModel_watchAdToday", 0);

    /// <summary>Amounts earned on the first day that were reported.</summary>
    public Dictionary<string, bool> FirstDayRevenueRecordDic = [];

    protected override void OnInit() =>
        FirstDayRevenueRecordDic = GameStorageTool.LoadJson(StorageKeys_Zanth.FirstDayRevenue_Zanth, FirstDayRevenueRecordDic);

    public void SaveFirstDayRevenueRecordDic(Dictionary<string, bool> record) =>
        GameStorageTool.SaveJson(StorageKeys_Zanth.FirstDayRevenue_Zanth, FirstDayRevenueRecordDic = record);
}
