/*
 * Reads pools of deals from the configuration or from JSON text, with null for no usable pool,
 * upon which GameLevelController keeps the pool it has.
 */
namespace Zanth;

/// <summary>Loads pools of deals.</summary>
static class LevelPools
{
    public static LevelConfig? Load(string name) => Named(name, ConfigFunc.instance.LoadConfig<LevelConfig>(name));

    public static LevelConfig? Parse(string name, string json) => Named(name, ConfigFunc.ReadSent<LevelConfig>(json));

    public static PushMapLevelConfig? LoadJourney() =>
        ConfigFunc.instance.LoadConfig<PushMapLevelConfig>(LevelRes_Zanth.PushMapLevels_Zanth);

    public static PushMapLevelConfig? ParseJourney(string json) => ConfigFunc.ReadSent<PushMapLevelConfig>(json);

    static LevelConfig? Named(string name, LevelConfig? pool)
    {
        // With a null pool the assignment is skipped.
        pool?.fileName = name;
        return pool;
    }
}
