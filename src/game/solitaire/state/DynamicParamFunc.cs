namespace Zanth;

/// <summary>Reads the dynamic-difficulty parameters of the player's group. Without a parameter set the difficulty never changes.</summary>
public sealed class DynamicParamFunc : OncePerRun<DynamicParamFunc>, ICanGetModel
{
    const int DealsWithoutSet = 2,
        LowestPass = 1,
        HighestPass = 10;

    DynamicParamConfigData? mDynamicParamConfigData;
    DynamicParamData? mDynamicParamData;

    DynamicParamFunc() => RefreshConfigData();

    DynamicParamData Set =>
        mDynamicParamData ?? throw new InvalidOperationException($"{LevelRes_Zanth.DynamicParam}: no set for the player's group");

    /// <summary>Reloads the parameters after a new config has been downloaded and stored.</summary>
    public void RefreshDynamicParamConfigData(string? text)
    {
        try
        {
            RefreshConfigData();
        }
        catch (Exception e)
        {
            Log.Error("RefreshDynamicParamConfigData 难度关卡 text 为空", e);
        }
    }

    /// <summary>Selects the parameter set of the player's group. If the config has none, the previous set stays.</summary>
    public void RefreshConfigData(DynamicParamConfigData? dynamicParamConfigData = null)
    {
        mDynamicParamConfigData =
            dynamicParamConfigData ?? ConfigFunc.instance.LoadConfig<DynamicParamConfigData>(LevelRes_Zanth.DynamicParam);
        int group = this.GetModel<UserModel>().playerGroup.Value;
        if (mDynamicParamConfigData?.data.Values.FirstOrDefault(set => set.userGroup.Contains(group)) is not { } match)
            return;
        mDynamicParamData = match;
        Log.Info($"DynamicLevel：初始化动态难度配置：用户分组是：{group}，对应的难度系数参数配置 id 是 {match.id}");
    }

    public bool HaveMatchParamData() => mDynamicParamData != null;

    /// <summary>Returns the number of first deals that are the same for all players.</summary>
    public int StartEnterDynamicLevelDealCount() => mDynamicParamData?.needSetDifficultyDealCount ?? DealsWithoutSet;

    public bool NeedSetDefaultDifficultyValue(int dealCount) => dealCount == Set.needSetDifficultyDealCount;

    /// <summary>Returns the starting pass and combo difficulty for the seconds that the last fixed deal took.</summary>
    public (int pass, int combo) GetDefaultDynamicDifficultyValue(int duration) =>
        Math.DivRem(RangeText.Find(Set.timeToDifficulty, duration).value, 10);

    /// <summary>
    /// Returns the next pass difficulty: below that of the last lost game after many losses, above that of the last game after few.
    /// </summary>
    public int GetPassLevelDifficultyValue(int dealCount, List<DifficultyDealData> oriDifficultyDealDatas, int curDifficultyValue)
    {
        var (games, row) = RecentGames(Set.passLevelCountRange, dealCount, oriDifficultyDealDatas);
        int delta = Delta(Set.loseCountToDelta, row, games.Count(static game => !game.isWin));
        var from = delta < 0 ? games.LastOrDefault(static game => !game.isWin) : games.LastOrDefault();
        if (from != null)
            curDifficultyValue = from.passRatioDifficultyValue + delta;
        else if (delta < 0)
            curDifficultyValue += delta;
        return Math.Clamp(curDifficultyValue, LowestPass, HighestPass);
    }

    /// <summary>Returns the next combo difficulty, based on the recent game with the best combo.</summary>
    public int GetComboLevelDifficultyValue(int dealCount, List<DifficultyDealData> oriDifficultyDealDatas, int curDifficultyValue)
    {
        var (games, row) = RecentGames(Set.comboCountRange, dealCount, oriDifficultyDealDatas);
        var best = games.Where(static game => game.maxCombo > 0).MaxBy(static game => game.maxCombo);
        return (best?.comboCountDifficultyValue ?? curDifficultyValue) + Delta(Set.comboCountToDelta, row, best?.maxCombo ?? 0);
    }

    /// <summary>Returns the recent games to evaluate, and the row of difficulty changes that applies to them.</summary>
    static (List<DifficultyDealData> games, int row) RecentGames(List<string> ranges, int dealCount, List<DifficultyDealData> history)
    {
        var (length, row) = RangeText.Find(ranges, dealCount);
        return ([.. history.TakeLast(length)], row);
    }

    static int Delta(List<List<string>> rows, int row, int number) => row < rows.Count ? RangeText.Find(rows[row], number).value : 0;

    public int GetSevenReturnReturnDelta() => Set.sevenReturnDelta;

    public int GetNewDayFirstDealDelta() => Set.newDayFirstDelta;

    public int GetActiveSuperHardLevel() => Set.superHardDealCount;

    public bool CanActiveSuperHardLevel(int singleDealCount) => Set.superHardDealCount < singleDealCount;

    public bool NeedInsertSuperHardLevel(int afterLastSuperHardLevelDealCount) => Set.superHardInterval < afterLastSuperHardLevelDealCount;

    public int GetSuperHardLevelDifficultyAddValue() => Set.superHardAdd;

    public bool CheckInsertSuperSimpleLevel() => Set.superHardToSimpleRate >= RandomUtility.GetRandom(101);

    public int GetSuperSimpleLevelDifficultyReduceValue() => Set.superSimpleReduce;
}
