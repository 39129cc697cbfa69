namespace Zanth;

// The dynamic pool is keyed by difficulty: 5.2 stands for pass difficulty 5 and combo difficulty 2.

partial class GameLevelController
{
    LevelConfig? mDynamicLevelConfig;
    readonly SortedDictionary<float, List<string>> mDynamicLevelPool = [];

    /// <param name="json">A new pool; without a text, the stored one is read.</param>
    public void RefreshDynamicLevelConfig(string? json)
    {
        mDynamicLevelConfig =
            (
                string.IsNullOrEmpty(json)
                    ? LevelPools.Load(LevelRes_Zanth.DynamicDifficulty)
                    : LevelPools.Parse(LevelRes_Zanth.DynamicDifficulty, json)
            ) ?? mDynamicLevelConfig;
        RefreshDynamicLevelPool();
    }

    public void RefreshDynamicLevelPool()
    {
        mDynamicLevelPool.Clear();
        foreach (var (deal, key) in (mDynamicLevelConfig?.data ?? []).Zip(mDynamicLevelConfig?.extra?.DegreeDifficulty ?? []))
        {
            if (!mDynamicLevelPool.TryGetValue(key, out var deals))
                mDynamicLevelPool[key] = deals = [];
            deals.Add(deal);
        }
    }

    /// <summary>
    /// Returns a deal of the current or the nearest difficulty that was not played recently; null when the pool is empty.
    /// </summary>
    public string? GetDynamicLevel(DealType dealType)
    {
        if (dealType == DealType.Replay)
            return Game.mGameCardsData.curLevelStr;
        if (mDynamicLevelPool.Count == 0)
            return null;

        float wanted = FixDynamicLevelPoolKey(Levels.comboCountDifficultyValue.Value / 10f + Levels.passRatioDifficultyValue.Value);
        var above = mDynamicLevelPool.Keys.Where(key => key > wanted);
        var below = mDynamicLevelPool.Keys.Where(key => key < wanted).Reverse();
        // The neighbours on the side to which the difficulty has just moved come first.
        IEnumerable<float> keys = mPassDifficultyDelta <= 0 ? [wanted, .. below, .. above] : [wanted, .. above, .. below];
        foreach (float key in keys)
        {
            string[] fresh = [.. mDynamicLevelPool[key].Except(Levels.dealLevelCacheList)];
            if (fresh.Length == 0)
                continue;
            if (key != wanted)
                (Levels.passRatioDifficultyValue.Value, Levels.comboCountDifficultyValue.Value) = Math.DivRem(
                    (int)MathF.Round(key * 10),
                    10
                );
            return PickRandomDeal(fresh);
        }
        return PickRandomDeal(mDynamicLevelPool[wanted]); // Every deal of the pool was played recently.
    }

    string PickRandomDeal(IReadOnlyList<string> deals)
    {
        string deal = deals.GetRandomOne();
        RecordDealLevelData(deal);
        Levels.SetCurLevelData(LevelRes_Zanth.DynamicDifficulty, mDynamicLevelConfig!.version, deal);
        return deal;
    }

    /// <summary>Returns the nearest difficulty that has deals. A tie goes to the easier one.</summary>
    public float FixDynamicLevelPoolKey(float targetLevelPooLKey) =>
        mDynamicLevelPool.Keys.MinBy(key => Math.Abs(MathF.Round(key * 10) - MathF.Round(targetLevelPooLKey * 10)));

    /// <summary>Remembers the deal as recently played, so that it is not repeated soon.</summary>
    public void RecordDealLevelData(string level)
    {
        if (CanActiveDynamicLevel() && IsPastFirstDeals)
            Levels.RecordDynamicDeal(level);
    }
}
