namespace Zanth;

// The values that the debug panel shows over the game.
partial class CommonDebugPanel
{
    public Text text_plan = null!,
        text_plan2 = null!,
        text_group = null!,
        text_deviceId = null!,
        text_switchLanguage = null!,
        text_noAdsLimitTime = null!;

    public Text text_level = null!,
        text_levelConfig = null!,
        text_levelTime = null!,
        text_validMove = null!,
        text_noOpDuration = null!;

    public Text block_Strategy_Text = null!,
        block_Strategy_Statistics_Text = null!;

    /// <summary>What the block puzzle's level text says before the weights, which change during the level.</summary>
    string blockLevel = "";

    void ShowPlans()
    {
        text_plan.Value = $"{PlanName(User.devicePlan.Value, "AB")}:{User.Userid.Value}";
        text_plan2.Value = $"{PlanName(User.devicePlan2.Value, "ab")}:{User.Userid.Value}";
    }

    static char PlanName(int plan, string names) => plan is 1 or 2 ? names[plan - 1] : 'N';

    void ShowGroup() => text_group.Value = $"Group:{User.playerGroup.Value}";

    /// <summary>Names the language as the enumeration for developers does.</summary>
    void ShowLanguage() => text_switchLanguage.Value = $"{(LanguageTypeEn_Zanth)Localization_Zanth.GetCurrentLangageType_Zanth()}";

    /// <summary>The line appears with the first second of a time without adverts.</summary>
    void ShowTimeWithoutAds(NoAdsRemainingTimeChangeEvent e)
    {
        text_noAdsLimitTime.Value = $"no ads time: {TimeUtils_Zanth.FormatTwoTime_Zanth(Math.Max(0, e.NoAdsRemainingTime))}";
        text_noAdsLimitTime.Object.SetActive(true);
    }

    // ---- the card game ----

    void ShowLevel()
    {
        var level = this.GetModel<LevelModel>().curLevelData;
        text_level.Value = level.levelStr ?? "";
        text_levelConfig.Value = $"{level.levelConfigName}: {level.levelConfigVersion}";
    }

    void ShowPlayTime(KlondikeDurationChangeEvent e) => text_levelTime.Value = $"Time: {e.duration}";

    void ShowMoves()
    {
        var counts = Game.gameSingleLevelStatisticData;
        int own = Game.gameMoveCount - counts.autoCollectionMoveCount - counts.quickPlayCount;
        text_validMove.Value = $"ValidMove: {own}QuickMove: {counts.quickPlayCount}";
    }

    void ShowIdleTime(GameNoOpDurationChangeEvent e) =>
        text_noOpDuration.Value = $"moveCount: {Game.gameMoveCount}，no play for：{e.duration}s";

    // ---- the block puzzle ----

    void ShowBlockLevel(BlockGameStartEventArgs e)
    {
        var level = e.levelData;
        blockLevel = $"ID:{level.id}\nScore{level.targetScore}\nLevelType{level.levelType}\n";
        text_level.Value = "";
        ShowBlockWeights(level.strategy);
    }

    void ShowBlockWeights(List<int>? weights) =>
        text_levelConfig.Value =
            blockLevel + (weights is [var normal, var middle, var hard, ..] ? $"StrategyRate:{normal}  {middle}  {hard}" : "");

    void ShowBlockStrategy(BlockStrategyChangeEventArgs e)
    {
        block_Strategy_Text.Value = $"Strategy:{e.strategy}";
        if (e.strategyCount is [var normal, var middle, var hard, ..])
            block_Strategy_Statistics_Text.Value = $"0: {normal}  1: {middle}  2: {hard}";
        if (e.strategyRate is { Count: > 2 })
            ShowBlockWeights(e.strategyRate);
    }
}
