namespace Zanth;

/// <summary>The config of the dynamic difficulty: one parameter set for each group of players.</summary>
[ConfigRecord("DynamicParam")]
public sealed class DynamicParamConfigData : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<string, DynamicParamData> data = [];

    public IEnumerable<ConfigFault> FindFaults() =>
        data.Require("ranges", "each must be three numbers, such as 0_120_50", static (_, set) => set.Ranges.All(IsRange));

    static bool IsRange(string text) => RangeText.TryParse(text) != null;
}

/// <summary>
/// One parameter set of the dynamic difficulty. Texts such as "0_120_50" are ranges: from, to, and the value between them.
/// </summary>
public sealed class DynamicParamData
{
    public string id = "";

    /// <summary>
    /// The number of first deals that are the same for all players. The result of the last of them sets the starting difficulty.
    /// </summary>
    public int needSetDifficultyDealCount;

    /// <summary>Ranges that map the seconds of that deal to ten times the pass difficulty.</summary>
    public List<string> timeToDifficulty = [];

    /// <summary>Ranges that map the player's deal count to the number of recent games to evaluate.</summary>
    public List<string> passLevelCountRange = [],
        comboCountRange = [];

    /// <summary>
    /// The difficulty changes by number of losses and by best combo in those games, with one row for each deal-count range.
    /// </summary>
    public List<List<string>> loseCountToDelta = [],
        comboCountToDelta = [];

    /// <summary>The difficulty change for a day's first deal: after a week's absence, and on any other day.</summary>
    public int sevenReturnDelta,
        newDayFirstDelta;

    /// <summary>The deal count at which very hard deals begin, the interval between them, and their added difficulty.</summary>
    public int superHardDealCount,
        superHardInterval,
        superHardAdd;

    /// <summary>The chance in percent that a very easy deal follows a very hard one, and its difficulty change.</summary>
    public int superHardToSimpleRate,
        superSimpleReduce;
    public List<int> userGroup = [];

    internal IEnumerable<string> Ranges =>
        [
            .. timeToDifficulty,
            .. passLevelCountRange,
            .. comboCountRange,
            .. loseCountToDelta.SelectMany(static row => row),
            .. comboCountToDelta.SelectMany(static row => row),
        ];
}
