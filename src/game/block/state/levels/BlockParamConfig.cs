namespace Zanth.Block;

/// <summary>The parameter sets for random levels, by id.</summary>
[ConfigRecord(ConfigRes_Zanth.BlockParamConfig)]
public sealed class BlockParamConfig : ConfigWithVersion, ICheckedConfig
{
    /// <summary>The set of all players whose user group no set names.</summary>
    public const int FallbackId = 1;

    public Dictionary<int, BlockParam> data = [];

    public IEnumerable<ConfigFault> FindFaults()
    {
        if (data?.ContainsKey(FallbackId) != true)
            return [new("data", $"the set with id {FallbackId} is missing")];
        return data.SelectMany(static set => (set.Value ?? new()).FindFaults().Select(fault => fault.Below($"data.{set.Key}")));
    }
}

/// <summary>One parameter set. A range is a list of its minimum and its maximum, and chances are percentages.</summary>
public sealed class BlockParam
{
    public int id;

    /// <summary>The number of filled cells. The maximum is exclusive.</summary>
    public List<int> randomLevelInitCountRange = [];

    /// <summary>The target score, which is rounded down to whole hundreds.</summary>
    public List<int> randomLevelScoreRange = [];

    /// <summary>Each candidate is three strategy weights followed by its chance.</summary>
    public List<List<int>> randomLevelStrategy = [];

    /// <summary>Each combo step above the first value moves the second value of weight to the harder strategies.</summary>
    public int strategyChangeCombo,
        strategyChangeCount;
    public int randomLevelSymmetryProb;

    /// <summary>The chance of each <see cref="BlockLevelType"/>.</summary>
    public List<int> randomLevelTypeProb = [];

    /// <summary>The percentage of filled cells that hold gems. The maximum is exclusive.</summary>
    public List<int> randomLevelInitCollectRange = [];

    /// <summary>The total number of gems to collect, and the number of their types.</summary>
    public List<int> randomLevelToleCollectCntRange = [],
        randomLevelCollectTypeCntRange = [];
    public int randomLevelSingleCollectMaxCnt;

    /// <summary>The user groups that play with this set.</summary>
    public List<int> userGroup = [];
    public List<List<int>> blockLevelConfigGroup = [];

    public IEnumerable<ConfigFault> FindFaults()
    {
        // Every gem type of a goal must get at least one gem, or the level could be won before it begins.
        int mostTypes = randomLevelCollectTypeCntRange?.LastOrDefault() ?? 0;
        ConfigFault?[] faults =
        [
            RangeFault(nameof(randomLevelInitCountRange), randomLevelInitCountRange, 0, BlockGameDef.CellCount),
            RangeFault(nameof(randomLevelScoreRange), randomLevelScoreRange, RandomBlockLevel.ScoreStep, 1_000_000),
            RangeFault(nameof(randomLevelInitCollectRange), randomLevelInitCollectRange, 0, 101),
            RangeFault(nameof(randomLevelCollectTypeCntRange), randomLevelCollectTypeCntRange, 1, BlockGameDef.GemTypeCount),
            RangeFault(nameof(randomLevelToleCollectCntRange), randomLevelToleCollectCntRange, mostTypes, 1000),
            ValueFault(nameof(randomLevelSingleCollectMaxCnt), randomLevelSingleCollectMaxCnt, 1, BlockLevelData.MaxGems),
            ValueFault(nameof(randomLevelSymmetryProb), randomLevelSymmetryProb, 0, 100),
            ValueFault(nameof(strategyChangeCombo), strategyChangeCombo, 0, 1000),
            ValueFault(nameof(strategyChangeCount), strategyChangeCount, 0, BlockLevelData.MaxWeight),
            randomLevelStrategy?.All(static row => row is [_, _, _, >= 0] && BlockLevelData.AreWeights(row[..^1])) == true
                ? null
                : new(nameof(randomLevelStrategy), $"each row must be three weights from 0 to {BlockLevelData.MaxWeight} and a chance"),
            randomLevelTypeProb is [>= 0, >= 0, >= 0] ? null : new(nameof(randomLevelTypeProb), "there must be three chances"),
            userGroup != null ? null : new(nameof(userGroup), "it must be a list"),
        ];
        return faults.OfType<ConfigFault>();
    }

    static ConfigFault? RangeFault(string name, List<int>? range, int least, int most) =>
        range is [var min, var max] && least <= min && min <= max && max <= most
            ? null
            : new(name, $"it must be a minimum and a maximum from {least} to {most}");

    static ConfigFault? ValueFault(string name, int value, int least, int most) =>
        least <= value && value <= most ? null : new(name, $"it must be from {least} to {most}");
}
