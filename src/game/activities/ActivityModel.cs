namespace Zanth;

/// <summary>Stores the win streak and the daily tasks. Its members' names are part of the storage keys, so they must not be renamed.</summary>
public sealed partial class ActivityModel : AbstractModel
{
    protected override void OnInit() => InitDailyTaskData();

    static PlayerPrefsBooleanProperty Flag(string name, bool isSet = false) => new(DataKeyConst.ActivityPrefix + name, isSet);

    /// <summary>A counter stops far below the largest integer, so that adding to a damaged one cannot overflow.</summary>
    static PlayerPrefsIntProperty Counter(string name) => new(DataKeyConst.ActivityPrefix + name, 0, min: 0, max: 1_000_000_000);
}
