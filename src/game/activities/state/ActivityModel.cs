namespace Zanth;

/// <summary>Stores the win streak and the daily tasks.</summary>
public sealed partial class ActivityModel : AbstractModel
{
    protected override void OnInit() => InitDailyTaskData();

    /// <summary>A counter stops far below the largest integer, so that adding to a damaged one cannot overflow.</summary>
    static PlayerPrefsIntProperty Counter(string key) => new(key, 0, min: 0, max: 1_000_000_000);
}
