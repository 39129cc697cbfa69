namespace Zanth.Common;

/// <summary>A pool of deals. Each list has one entry per deal.</summary>
[ConfigRecord(LevelRes_Zanth.FixedLevels_Zanth)]
[ConfigRecord(LevelRes_Zanth.GuideLevels_Zanth)]
[ConfigRecord(LevelRes_Zanth.RandomLevels_Zanth)]
[ConfigRecord(LevelRes_Zanth.NewDealLevels2_Zanth)]
[ConfigRecord(LevelRes_Zanth.NewDealLevels3_Zanth)]
[ConfigRecord(LevelRes_Zanth.Draw3RandomLevels_Zanth)]
[ConfigRecord(LevelRes_Zanth.Draw3NewDealLevels_Zanth)]
[ConfigRecord(LevelRes_Zanth.StripLevels_Zanth)]
[ConfigRecord(LevelRes_Zanth.DynamicDifficulty)]
public sealed class LevelConfig : ConfigWithVersion, ICheckedConfig
{
    public string? fileName;
    public List<string>? data;
    public List<int[]>? type;
    public List<int[]>? param;
    public LevelExtraData? extra;

    public IEnumerable<ConfigFault> FindFaults() =>
        DealString.FindFaults(data, (nameof(type), type), (nameof(param), param), ("extra.DegreeDifficulty", extra?.DegreeDifficulty));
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

    /// <summary>A level whose limit or goal is below 0 never ends. One that this game does not know yet is played as a plain deal.</summary>
    public IEnumerable<ConfigFault> FindFaults() =>
        DealString
            .FindFaults(data, (nameof(type), type), (nameof(param), param))
            .Concat(
                (type ?? [])
                    .Index()
                    .Where(static row => row.Item.Any(static number => number < 0))
                    .Select(static row => new ConfigFault($"{nameof(type)}.{row.Index}", "no limit and no goal is below 0"))
            );
}
