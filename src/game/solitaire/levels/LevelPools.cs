namespace Zanth;

/// <summary>Loads and validates pools of deals. An invalid deal is dropped together with its entries in the parallel lists.</summary>
static class LevelPools
{
    public static LevelConfig? Load(string name) => Validate(name, ConfigFunc.instance.LoadConfig<LevelConfig>(name));

    public static LevelConfig? Parse(string name, string json) => Validate(name, ConfigFunc.ReadSent<LevelConfig>(json));

    public static PushMapLevelConfig? LoadJourney() =>
        Validate(ConfigFunc.instance.LoadConfig<PushMapLevelConfig>(LevelRes_Zanth.PushMapLevels_Zanth));

    public static PushMapLevelConfig? ParseJourney(string json) => Validate(ConfigFunc.ReadSent<PushMapLevelConfig>(json));

    static LevelConfig? Validate(string name, LevelConfig? pool)
    {
        if (pool == null)
            return null;
        pool.fileName = name;
        DropBroken(name, pool.data ??= [], pool.type, pool.param, pool.extra?.DegreeDifficulty);
        return pool;
    }

    static PushMapLevelConfig? Validate(PushMapLevelConfig? pool)
    {
        if (pool != null)
            DropBroken(LevelRes_Zanth.PushMapLevels_Zanth, pool.data ??= [], pool.type, pool.param);
        return pool;
    }

    static void DropBroken(string name, List<string> deals, params ReadOnlySpan<IList?> columns)
    {
        for (int i = deals.Count - 1; i >= 0; i--)
        {
            if (DealString.IsValid(deals[i]))
                continue;
            Log.Error($"{name}: entry {i} is no deal of 52 cards: \"{deals[i]}\"");
            deals.RemoveAt(i);
            foreach (var column in columns)
                if (i < column?.Count)
                    column.RemoveAt(i);
        }
    }
}
