using Newtonsoft.Json;
using Zanth.Common;

namespace Zanth;

/// <summary>A config that is rows by number.</summary>
public class GarageTable<TRow> : ConfigWithVersion
{
    public Dictionary<int, TRow> data = [];
}

[ConfigRecord("GarageConfig")]
public sealed class GarageConfig : GarageTable<GaragePointData>;

[ConfigRecord("GarageDecorationConfig")]
public sealed class GarageDecorationConfig : GarageTable<GarageDecorationData>;

[ConfigRecord("GarageDecorationUpdateConfig")]
public sealed class GarageDecorationUpdateConfig : GarageTable<GarageDecorationUpdateData>;

[ConfigRecord("DiceConfig")]
public sealed class DiceConfig : GarageTable<DiceData>;

[ConfigRecord("GarageLevelRewardConfig")]
public sealed class GarageLevelRewardConfig : GarageTable<GarageLevelRewardData>;

[ConfigRecord("GarageSkinActivityConfig")]
public sealed class GarageSkinActivityConfig : GarageTable<SkinActivityReward>;

/// <summary>A place in the garage that shows one decoration at a time.</summary>
public sealed class GaragePointData
{
    public int id;
    public bool active;

    /// <summary>It opens when something has been bought at each of these.</summary>
    public List<int> prePoint = [];

    /// <summary>What can stand there, by its number. The table of decorations says it.</summary>
    [JsonIgnore]
    public SortedDictionary<int, int> Decoration { get; } = [];

    [JsonIgnore]
    public int Free => Decoration[0];

    [JsonIgnore]
    public IEnumerable<int> Extras => Decoration.Where(static entry => entry.Key != 0).Select(static entry => entry.Value);
}

public sealed class GarageDecorationData
{
    public int id;

    /// <summary>It can only be given.</summary>
    public bool rewardUnlock;

    /// <summary>All that it covers.</summary>
    public List<int> point = [];

    /// <summary>0 is an object; everything else repaints the point with its group of materials.</summary>
    public int type;
    public string prefab = "",
        materialGroup = "",
        icon = "";
}

public sealed class GarageDecorationUpdateData
{
    public int id;

    /// <summary>Its price in gems.</summary>
    public int decorationCoin;
}

/// <summary>One stake of the lucky die.</summary>
public sealed class DiceData
{
    public int id;

    /// <summary>Wrenches that a roll costs, and that the player must hold to be offered it.</summary>
    public int bet,
        unlockNum;
    public int side1Num,
        side1Weight,
        side2Num,
        side2Weight,
        side3Num,
        side3Weight,
        side4Num,
        side4Weight,
        side5Num,
        side5Weight,
        side6Num,
        side6Weight;

    /// <summary>The gems on each face.</summary>
    [JsonIgnore]
    public int[] num => [side1Num, side2Num, side3Num, side4Num, side5Num, side6Num];

    [JsonIgnore]
    public int[] weight => [side1Weight, side2Weight, side3Weight, side4Weight, side5Weight, side6Weight];
}

/// <summary>How many gems a deal brings.</summary>
public sealed class GarageLevelRewardData
{
    /// <summary>The first level for which it holds.</summary>
    public int levelInterval;

    /// <summary>The least and the most.</summary>
    public int[] gemRange = [0, 0];
}

/// <summary>A gear: the gift for owning so many decorations.</summary>
public sealed class SkinActivityReward
{
    public int id,
        unLockDecroationGears;

    /// <summary>Pairs of a prop and its count.</summary>
    public List<int[]> rewardPropList = [];
}
