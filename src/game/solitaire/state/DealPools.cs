namespace Zanth.Common;

/// <summary>A pool of deals. Each list has one entry per deal.</summary>
public sealed class LevelConfig : ConfigWithVersion, ICheckedConfig
{
    public string? fileName;
    public List<string>? data;
    public List<int[]>? type;
    public List<int[]>? param;
    public LevelExtraData? extra;

    public IEnumerable<ConfigFault> FindFaults() => DealString.FindFaults(data);
}

public sealed class LevelExtraData
{
    public List<float>? DegreeDifficulty;
}

/// <summary>The deals of the journey.</summary>
[ConfigRecord("journeyMaps1")]
public sealed class PushMapLevelConfig : ConfigWithVersion, ICheckedConfig
{
    public List<string>? data;
    public List<int[]>? type;
    public List<int[]>? param;

    public IEnumerable<ConfigFault> FindFaults() => DealString.FindFaults(data);
}
