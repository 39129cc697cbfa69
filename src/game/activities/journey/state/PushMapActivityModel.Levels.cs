namespace Zanth;

// The level config has three parallel lists: deals, task types and task parameters. An invalid row is played as a plain deal.

partial class PushMapActivityModel
{
    static readonly int[] TargetTypeIntList = [.. Enum.GetValues<PushMapTaskTargetType>().Cast<int>()];

    /// <summary>The level config, or null before it is loaded. A downloaded version can replace it while the game runs.</summary>
    public PushMapLevelConfig? PushMapLevelConfig;
    public PlayerPrefsIntProperty NowPushMapLevelIndex { get; private set; } = null!;

    /// <summary>Whether a developer's test level is set up, and whether it is being played.</summary>
    public bool isTestLevel,
        startTest;

    int RowCount => PushMapLevelConfig?.data?.Count ?? 0;

    /// <summary>Picks the config row of the next level: in order at first, then at random among all rows but the first two.</summary>
    public void RefreshNowPushMapLevelIndex()
    {
        int level = pushMapUserData.completeLevel,
            rows = RowCount;
        NowPushMapLevelIndex.Value =
            level < rows ? level
            : rows > FirstRowPlayedAgain ? RandomUtility.GetRandom(FirstRowPlayedAgain, rows)
            : 0;
    }

    /// <param name="isRandom">Whether to take the deal of a random row. The task stays that of the current row.</param>
    public string GetNowPushMapLevel(bool isRandom) =>
        PushMapLevelConfig!.data![isRandom ? RandomUtility.GetRandom(RowCount) : Math.Min(NowPushMapLevelIndex.Value, RowCount - 1)];

    public string? GetPushMapVersion() => PushMapLevelConfig?.version;

    // ---- the task ----

    /// <summary>Returns the current level's <see cref="PushMapTaskLimitType"/>.</summary>
    public int GetLimitType() => Task.limit;

    /// <summary>Returns the current level's <see cref="PushMapTaskTargetType"/>.</summary>
    public int GetTargetType() => Task.target;

    /// <summary>Returns the task's parameters: the amount of the limit, then the numbers of the target.</summary>
    public int[] GetNowPushMapLevelTaskParam() => Row(PushMapLevelConfig?.param);

    (int limit, int target) Task =>
        Row(PushMapLevelConfig?.type) is [var limit, var target, ..]
        && TargetTypeIntList.Contains(target)
        && limitTasks.ContainsKey(limit)
        && GetNowPushMapLevelTaskParam().Length >= NumbersOf(target) + 1
            ? (limit, target)
            : (0, 0);

    int[] Row(List<int[]>? rows) => NowPushMapLevelIndex.Value < rows?.Count ? rows[NowPushMapLevelIndex.Value] ?? [] : [];

    static int NumbersOf(int target) =>
        (PushMapTaskTargetType)target switch
        {
            PushMapTaskTargetType.Unknown or PushMapTaskTargetType.FinishGame => 0,
            PushMapTaskTargetType.ColorToFoundation or PushMapTaskTargetType.ColorToFlip => 3,
            PushMapTaskTargetType.CardToFoundation
            or PushMapTaskTargetType.CardToFlip
            or PushMapTaskTargetType.CountToFoundation
            or PushMapTaskTargetType.ClearTableColumn => 1,
            _ => 2,
        };

    /// <summary>Returns the moves or seconds that one continue adds.</summary>
    public int GetVideoReward() =>
        (PushMapTaskLimitType)GetLimitType() switch
        {
            PushMapTaskLimitType.TimeLimit => TimeLimitVideoRewardCount,
            PushMapTaskLimitType.StepLimit => StepLimitVideoRewardCount,
            _ => 0,
        };

    /// <summary>Returns the moves or seconds that the deal may take, including those added by continues.</summary>
    public int GetAllowance() =>
        GetNowPushMapLevelTaskParam() is [var amount, ..] ? amount + NowLevelFailCount.Value * GetVideoReward() : 0;

    // ---- task handlers ----

    readonly Dictionary<int, IPushMapLimitTask> limitTasks = new()
    {
        [(int)PushMapTaskLimitType.Unknown] = new NothingPushMapLimitTaskZanth(),
        [(int)PushMapTaskLimitType.NoLimit] = new NoPushMapLimitTaskZanth(),
        [(int)PushMapTaskLimitType.StepLimit] = new StepPushMapLimitTaskZanth(),
        [(int)PushMapTaskLimitType.TimeLimit] = new TimePushMapLimitTaskZanth(),
    };

    readonly Dictionary<int, IPushMapTargetTask> targetTasks = new()
    {
        [(int)PushMapTaskTargetType.Unknown] = new NothingPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.FinishGame] = new FinishGamePushMapTaskZanth(),
        [(int)PushMapTaskTargetType.NumToFoundation] = new NumToFoundationPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.CardToFoundation] = new CardToFoundationPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.ColorToFoundation] = new ColorToFoundationPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.NumToFlip] = new NumToFlipPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.CardToFlip] = new CardToFlipPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.ColorToFlip] = new ColorToFlipPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.TwoCardsToFoundation] = new TwoCardToFoundationPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.CountToFoundation] = new CountToFoundationPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.CountColorToFoundation] = new CountColorToFoundationPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.ClearTableColumn] = new ClearTableColumnPushMapTaskZanth(),
        [(int)PushMapTaskTargetType.SuitToFlip] = new SuitToFlipPushMapTask(),
    };

    public IPushMapLimitTask GetLimitTaskHandle() => limitTasks[GetLimitType()];

    public IPushMapTargetTask GetTargetTaskHandle() => targetTasks[GetTargetType()];

    /// <summary>Replaces the next config row with a developer's test level.</summary>
    public void SetEditorData(string level, int limitType, int targetType, int param0, int param1, int param2, int param3)
    {
        if (PushMapLevelConfig is not { data.Count: > 0, type: not null, param: not null } table)
            return;
        RefreshNowPushMapLevelIndex();
        isTestLevel = true;
        int row = NowPushMapLevelIndex.Value;
        table.data[row] = level;
        table.type[row] = [limitType, targetType];
        table.param[row] = [param0, param1, param2, param3];
    }
}
