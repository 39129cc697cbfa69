namespace Zanth;

/// <summary>
/// The model of the journey, an endless series of deals with a task and an optional limit. It holds the player's progress, the current row
/// of the level config and the state of the running task.
/// </summary>
public sealed partial class PushMapActivityModel : AbstractModel
{
    const int LastLevel = int.MaxValue,
        FirstRowPlayedAgain = 2;

    /// <summary>How many times the player may continue a deal after its limit has run out.</summary>
    public readonly int MaxFailCount = 3;

    /// <summary>The moves and the seconds that one continue adds.</summary>
    public readonly int StepLimitVideoRewardCount = 30,
        TimeLimitVideoRewardCount = 45;

    public PushMapUserData pushMapUserData { get; private set; } = new();

    // ---- the running deal ----

    /// <summary>How many times the player has continued this deal after its limit ran out.</summary>
    public PlayerPrefsIntProperty NowLevelFailCount { get; private set; } = null!;

    /// <summary>Whether the deal's task has succeeded or failed.</summary>
    public PlayerPrefsBooleanProperty IsTaskEnd { get; private set; } = null!;

    /// <summary>Whether the player has declined to continue after the task had failed. Such a deal is lost, and never resumed.</summary>
    public PlayerPrefsBooleanProperty IsGivenUp { get; private set; } = null!;
    public PlayerPrefsIntProperty UseMagicCount { get; private set; } = null!;
    public int UseLoseTimePropCount,
        UseLoseStepPropCount;

    // ---- the hall ----

    /// <summary>The number of wins still needed to unlock the journey.</summary>
    public PlayerPrefsIntProperty unlockPushMapNeedLevel { get; private set; } = null!;
    public bool needShowPushMapUnlockTip;
    public PlayerPrefsBooleanProperty needShowTweenCompleteLevel { get; private set; } = null!;
    public int pushMapEnterTime;

    protected override void OnInit()
    {
        pushMapUserData = GameStorageTool.LoadJson(
            DataKeyConst.PUSH_MAP_USER_DATA,
            pushMapUserData,
            static progress => progress.completeLevel is >= 0 and <= BlockStorage.MaxCount
        );
        PushMapLevelConfig = LevelPools.LoadJourney();
        NowPushMapLevelIndex = new(
            DataKeyConst.NOW_PUSH_MAP_LEVEL_INDEX,
            RowCount > 0 ? pushMapUserData.completeLevel % RowCount : pushMapUserData.completeLevel,
            min: 0
        );
        photos.Load();
        unlockPushMapNeedLevel = new(DataKeyConst.PUSH_MAP_UNLOCK_PUSH_MAP_NEED_LEVEL, 0);
        needShowPushMapUnlockTip = GameStorageTool.LoadBool(DataKeyConst.PUSH_MAP_NEED_SHOW_PUSH_MAP_UNLOCK_TIP, false);
        needShowTweenCompleteLevel = new(DataKeyConst.PUSH_MAP_NEED_SHOW_TWEEN_COMPLETE_LEVEL, false);
        pushMapEnterTime = GameStorageTool.LoadInt(DataKeyConst.PUSH_MAP_ENTER_TIME, 0);
        NowLevelFailCount = new(DataKeyConst.PUSH_MAP_NOW_LEVEL_FAIL_COUNT, 0);
        IsTaskEnd = new(DataKeyConst.PUSH_MAP_IS_TASK_END, false);
        IsGivenUp = new(DataKeyConst.PUSH_MAP_IS_GIVEN_UP, false);
        UseMagicCount = new(DataKeyConst.PUSH_MAP_USE_MAGIC_COUNT, 0);
        UseLoseTimePropCount = GameStorageTool.LoadInt(DataKeyConst.PUSH_MAP_USE_LOSE_TIME_PROP_COUNT, 0);
        UseLoseStepPropCount = GameStorageTool.LoadInt(DataKeyConst.PUSH_MAP_USE_LOSE_STEP_PROP_COUNT, 0);
    }

    protected override void OnClear() { }

    public void SaveUserData() => GameStorageTool.SaveJson(DataKeyConst.PUSH_MAP_USER_DATA, pushMapUserData);

    public void SavePushMapOtherUserData()
    {
        SaveUnlockImg();
        GameStorageTool.SaveBool(DataKeyConst.PUSH_MAP_NEED_SHOW_PUSH_MAP_UNLOCK_TIP, needShowPushMapUnlockTip);
        GameStorageTool.SaveInt(DataKeyConst.PUSH_MAP_ENTER_TIME, pushMapEnterTime);
        GameStorageTool.SaveInt(DataKeyConst.PUSH_MAP_USE_LOSE_TIME_PROP_COUNT, UseLoseTimePropCount);
        GameStorageTool.SaveInt(DataKeyConst.PUSH_MAP_USE_LOSE_STEP_PROP_COUNT, UseLoseStepPropCount);
    }

    public bool IsPushMapUnlocked() => unlockPushMapNeedLevel.Value <= 0;

    /// <summary>Resets the per-deal state. It is called for every new deal and every replay.</summary>
    public void ClearDataWhenStartNewLevel()
    {
        NowLevelFailCount.Value = 0;
        IsTaskEnd.Value = IsGivenUp.Value = false;
        UseMagicCount.Value = 0;
        UseLoseTimePropCount = UseLoseStepPropCount = 0;
        SavePushMapOtherUserData();
    }

    /// <summary>Advances and saves the player's progress after a won level.</summary>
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
        this.SendEvent(new PlayerActionEvent(PlayerAction.WonLevel));
    }
}
