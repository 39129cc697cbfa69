using Zanth.Common;

namespace Zanth;

/// <summary>The journey: its levels, and how far the player is.</summary>
public sealed class PushMapActivityModel : AbstractModel
{
    public PushMapLevelConfig? PushMapLevelConfig;
    public PlayerPrefsIntProperty NowPushMapLevelIndex { get; } = new("_NOW_PUSH_MAP_LEVEL_INDEX", 0);
    /// <summary>The running deal's task has ended, well or not.</summary>
    public PlayerPrefsBooleanProperty IsTaskEnd { get; } = new("_PUSH_MAP_IS_TASK_END", false);
    public bool isTestLevel, startTest;
    public int UseLoseTimePropCount, UseLoseStepPropCount;
    internal int completeLevel;

    protected override void OnInit() => PushMapLevelConfig = ConfigFunc.instance.LoadConfig<PushMapLevelConfig>(LevelRes_Zanth.PushMapLevels_Zanth);

    public void RefreshNowPushMapLevelIndex() =>
        NowPushMapLevelIndex.Value = PushMapLevelConfig?.data?.Count is not { } count || completeLevel < count ? completeLevel : count > 2 ? RandomUtility.GetRandom(2, count) : 0;

    public string GetNowPushMapLevel(bool isRandom) => PushMapLevelConfig!.data![isRandom ? RandomUtility.GetRandom(PushMapLevelConfig.data.Count) : NowPushMapLevelIndex.Value];
    public string? GetPushMapVersion() => PushMapLevelConfig?.version;
    public IPushMapLimitTask GetLimitTaskHandle() => new NoPushMapLimitTaskZanth();
    public int GetLimitType() => Row(PushMapLevelConfig?.type) is [var limit, _] ? limit : 0;
    public int GetTargetType() => Row(PushMapLevelConfig?.type) is [_, var target] ? target : 0;
    public int[] GetNowPushMapLevelTaskParam() => Row(PushMapLevelConfig?.param);

    int[] Row(List<int[]>? rows) => NowPushMapLevelIndex.Value < rows?.Count ? rows[NowPushMapLevelIndex.Value] : [];
}
