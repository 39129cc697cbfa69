using Zanth.Common;

namespace Zanth;

/// <summary>How the difficulty follows the player: one set of numbers for each group of players.</summary>
[ConfigRecord("DynamicParam")]
public sealed class DynamicParamConfigData : ConfigWithVersion
{
    public Dictionary<string, DynamicParamData> data = [];
}

/// <summary>Texts such as "0_120_50" are ranges: from, to, and what holds between them.</summary>
public sealed class DynamicParamData
{
    public string id = "";

    /// <summary>The first deals are the same for all. How the last of them went sets the difficulty.</summary>
    public int needSetDifficultyDealCount;

    /// <summary>By the seconds that it took: ten times the pass difficulty.</summary>
    public List<string> timeToDifficulty = [];

    /// <summary>By the number of deals: how many games to look back at.</summary>
    public List<string> passLevelCountRange = [],
        comboCountRange = [];

    /// <summary>For each of those ranges: the change by the losses among these games, and by their best combo.</summary>
    public List<List<string>> loseCountToDelta = [],
        comboCountToDelta = [];

    /// <summary>The change of a day's first deal, after a week away and else.</summary>
    public int sevenReturnDelta,
        newDayFirstDelta;

    /// <summary>After how many deals very hard ones may come, how far apart, and by how much harder.</summary>
    public int superHardDealCount,
        superHardInterval,
        superHardAdd;

    /// <summary>How likely, in percent, a very easy one follows, and its change.</summary>
    public int superHardToSimpleRate,
        superSimpleReduce;
    public List<int> userGroup = [];
}
