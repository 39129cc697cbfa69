using Zanth.Common;

namespace Zanth;

/// <summary>
/// The journey: an endless row of deals, each with a task and perhaps a limit. This holds how far the player is, which row of the
/// table of levels is played, and how the running deal's task stands.
/// </summary>
public sealed partial class PushMapActivityModel : AbstractModel
{
    const int LastLevel = int.MaxValue,
        FirstRowPlayedAgain = 2;

    /// <summary>How often a deal may go on after its limit.</summary>
    public readonly int MaxFailCount = 3;

    /// <summary>What each time adds.</summary>
    public readonly int StepLimitVideoRewardCount = 30,
        TimeLimitVideoRewardCount = 45;

    public PushMapUserData pushMapUserData { get; private set; } = new();

    // ---- the running deal ----

    /// <summary>How often it went on after its limit.</summary>
    public PlayerPrefsIntProperty NowLevelFailCount { get; private set; } = null!;

    /// <summary>Its task has ended, well or not.</summary>
    public PlayerPrefsBooleanProperty IsTaskEnd { get; private set; } = null!;
    public PlayerPrefsIntProperty UseMagicCount { get; private set; } = null!;
    public int UseLoseTimePropCount,
        UseLoseStepPropCount;

    // ---- the hall ----

    /// <summary>Wins until the journey opens.</summary>
    public PlayerPrefsIntProperty unlockPushMapNeedLevel { get; private set; } = null!;
    public bool needShowPushMapUnlockTip;
    public PlayerPrefsBooleanProperty needShowTweenCompleteLevel { get; private set; } = null!;
    public int pushMapEnterTime;

    protected override void OnInit()
    {
        pushMapUserData = GameStorageTool.LoadJson(DataKeyConst.PUSH_MAP_USER_DATA, pushMapUserData);
        PushMapLevelConfig = LevelPools.LoadJourney();
        NowPushMapLevelIndex = new(
            DataKeyConst.NOW_PUSH_MAP_LEVEL_INDEX,
            RowCount > 0 ? pushMapUserData.completeLevel % RowCount : pushMapUserData.completeLevel
        );
        LoadPhotos();
        unlockPushMapNeedLevel = new(DataKeyConst.PUSH_MAP_UNLOCK_PUSH_MAP_NEED_LEVEL, 0);
        needShowPushMapUnlockTip = GameStorageTool.LoadBool(DataKeyConst.PUSH_MAP_NEED_SHOW_PUSH_MAP_UNLOCK_TIP, false);
        needShowTweenCompleteLevel = new(DataKeyConst.PUSH_MAP_NEED_SHOW_TWEEN_COMPLETE_LEVEL, false);
        pushMapEnterTime = GameStorageTool.LoadInt(DataKeyConst.PUSH_MAP_ENTER_TIME, 0);
        NowLevelFailCount = new(DataKeyConst.PUSH_MAP_NOW_LEVEL_FAIL_COUNT, 0);
        IsTaskEnd = new(DataKeyConst.PUSH_MAP_IS_TASK_END, false);
        UseMagicCount = new(DataKeyConst.PUSH_MAP_USE_MAGIC_COUNT, 0);
        UseLoseTimePropCount = GameStorageTool.LoadInt(DataKeyConst.PUSH_MAP_USE_LOSE_TIME_PROP_COUNT, 0);
        UseLoseStepPropCount = GameStorageTool.LoadInt(DataKeyConst.PUSH_MAP_USE_LOSE_STEP_PROP_COUNT, 0);
    }

    protected override void OnClear() { }

    public void SaveUserData() => GameStorageTool.SaveJson(DataKeyConst.PUSH_MAP_USER_DATA, pushMapUserData);

    public void SavePushMapOtherUserData()
    {
        SavePhotos();
        GameStorageTool.SaveBool(DataKeyConst.PUSH_MAP_NEED_SHOW_PUSH_MAP_UNLOCK_TIP, needShowPushMapUnlockTip);
        GameStorageTool.SaveInt(DataKeyConst.PUSH_MAP_ENTER_TIME, pushMapEnterTime);
        GameStorageTool.SaveInt(DataKeyConst.PUSH_MAP_USE_LOSE_TIME_PROP_COUNT, UseLoseTimePropCount);
        GameStorageTool.SaveInt(DataKeyConst.PUSH_MAP_USE_LOSE_STEP_PROP_COUNT, UseLoseStepPropCount);
    }

    public bool IsPushMapUnlocked() => unlockPushMapNeedLevel.Value <= 0;

    /// <summary>For every deal that is asked for, the same one again too.</summary>
    public void ClearDataWhenStartNewLevel()
    {
        NowLevelFailCount.Value = 0;
        IsTaskEnd.Value = false;
        UseMagicCount.Value = 0;
        UseLoseTimePropCount = UseLoseStepPropCount = 0;
        SavePushMapOtherUserData();
    }

    /// <summary>The player has won the level.</summary>
    public void CurMapLevelComplete()
    {
        var user = pushMapUserData;
        user.noLimitLevel = Math.Min(Math.Max(user.noLimitLevel, user.completeLevel), LastLevel - 1) + 1;
        if (user.completeLevel < LastLevel)
        {
            user.completeLevel++;
            needShowTweenCompleteLevel.Value = true;
            if (user.completeLevel == LastLevel)
                PushMapDataController.instance.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.clear, 0, 0, 0);
        }
        SaveUserData();
        SavePushMapOtherUserData();
    }
}
