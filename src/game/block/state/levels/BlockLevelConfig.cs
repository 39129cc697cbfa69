namespace Zanth.Block;

/// <summary>The designed levels, by level index. An index without an entry is played as a random level.</summary>
[ConfigRecord(Name)]
public sealed class BlockLevelConfig : ConfigWithVersion, ICheckedConfig
{
    public const string Name = "BlockLevelConfig";

    public Dictionary<int, BlockLevelData> data = [];

    public IEnumerable<ConfigFault> FindFaults()
    {
        if (data is not { Count: > 0 })
            return [new("data", "there is no level")];
        return data.SelectMany(static entry => FaultsOf(entry.Key, entry.Value).Select(fault => fault.Below($"data.{entry.Key}")));
    }

    static IEnumerable<ConfigFault> FaultsOf(int index, BlockLevelData? level) =>
        level?.id == index ? level.FindFaults() : [new("id", $"the id must be {index}, like the level's key")];
}

/// <summary>The stored statistics of one level.</summary>
public sealed class BlockLevelInfo
{
    public int levelId;

    /// <summary>The layout of the last play.</summary>
    public string levelCfg = "";

    /// <summary>The number of plays that have ended.</summary>
    public int playCount;

    /// <summary>The seconds of the last play.</summary>
    public int passTime;

    /// <summary>1 for a win, 2 for a loss, and 0 until a play has ended.</summary>
    public int result;
}
