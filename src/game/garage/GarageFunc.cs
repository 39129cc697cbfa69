using Zanth.Common;

namespace Zanth;

/// <summary>How many gems a deal brings, by the player's level.</summary>
public sealed class GarageLevelRewardConfig : ConfigWithVersion
{
    public Dictionary<string, GarageLevelRewardData> data = [];
}

public sealed class GarageLevelRewardData
{
    /// <summary>The first level for which it holds.</summary>
    public int levelInterval;
    /// <summary>The least and the most.</summary>
    public int[] gemRange = [0, 0];
}

/// <summary>The garage's tables.</summary>
public sealed class GarageFunc : MonoSingleton<GarageFunc>
{
    GarageLevelRewardData[] rewards = [];

    protected override void OnCreate() =>
        rewards = [.. (ConfigFunc.instance.LoadConfig<GarageLevelRewardConfig>(LevelRes_Zanth.GarageLevelRewardConfig) ?? new()).data.Values.OrderBy(static row => row.levelInterval)];

    public GarageLevelRewardData GetGarageLevelRewardData(int level) => rewards.LastOrDefault(row => row.levelInterval <= level) ?? rewards.FirstOrDefault() ?? new();
}
