using Newtonsoft.Json;

namespace Zanth;

/// <summary>A config whose rows are keyed by id.</summary>
public abstract class GarageTable<TRow> : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<int, TRow> data = [];

    public IEnumerable<ConfigFault> FindFaults() => data.Count == 0 ? [new("data", "there are no rows")] : FindRowFaults();

    protected abstract IEnumerable<ConfigFault> FindRowFaults();

    public virtual IEnumerable<ConfigFault> FindGaps() => [];
}

[ConfigRecord("GarageConfig")]
public sealed class GarageConfig : GarageTable<GaragePointData>
{
    protected override IEnumerable<ConfigFault> FindRowFaults() =>
        data.Require(nameof(GaragePointData.prePoint), "there is no such point", (_, point) => point.prePoint.TrueForAll(data.ContainsKey));

    public override IEnumerable<ConfigFault> FindGaps() =>
        data.RequireAll(ConfigFunc.instance.LoadShipped<GarageConfig>(nameof(GarageConfig))?.data.Keys);
}

[ConfigRecord("GarageDecorationConfig")]
public sealed class GarageDecorationConfig : GarageTable<GarageDecorationData>
{
    protected override IEnumerable<ConfigFault> FindRowFaults() =>
        data.Require(
            nameof(GarageDecorationData.point),
            "a decoration must stand at the point that its id begins with",
            static (id, decoration) => decoration.point.Contains(id / GarageDef.IdsOfPoint)
        );

    /// <summary>The player may own any of them.</summary>
    public override IEnumerable<ConfigFault> FindGaps() =>
        data.RequireAll(ConfigFunc.instance.LoadShipped<GarageDecorationConfig>(nameof(GarageDecorationConfig))?.data.Keys);
}

[ConfigRecord("GarageDecorationUpdateConfig")]
public sealed class GarageDecorationUpdateConfig : GarageTable<GarageDecorationUpdateData>
{
    protected override IEnumerable<ConfigFault> FindRowFaults() =>
        data.Require(
            nameof(GarageDecorationUpdateData.decorationCoin),
            "a price is from 1 to 1,000,000",
            static (_, price) => price.decorationCoin is > 0 and <= ConfigRules.MostOfAProp
        );
}

[ConfigRecord("DiceConfig")]
public sealed class DiceConfig : GarageTable<DiceData>
{
    protected override IEnumerable<ConfigFault> FindRowFaults() =>
        data.Require(nameof(DiceData.bet), "the stake, the amounts or the weights allow no throw", static (_, tier) => tier.IsPlayable);
}

[ConfigRecord("GarageLevelRewardConfig")]
public sealed class GarageLevelRewardConfig : GarageTable<GarageLevelRewardData>
{
    protected override IEnumerable<ConfigFault> FindRowFaults() =>
        data.Require(
            nameof(GarageLevelRewardData.gemRange),
            "it must be a minimum and a maximum from 0 to 52",
            static (_, row) => row.gemRange is [>= 0 and var least, <= 52 and var most] && least <= most
        );
}

[ConfigRecord("GarageSkinActivityConfig")]
public sealed class GarageSkinActivityConfig : GarageTable<SkinActivityReward>
{
    protected override IEnumerable<ConfigFault> FindRowFaults()
    {
        if (!data.Keys.CountFromOne())
            yield return new("data", "the gears must be numbered from 1 without a gap");
        foreach (var (id, gear) in data)
        {
            if (gear.unLockDecroationGears <= (data.GetValueOrDefault(id - 1)?.unLockDecroationGears ?? 0))
                yield return new($"data.{id}.{nameof(gear.unLockDecroationGears)}", "it must be more than for the gear before");
            if (!gear.rewardPropList.TrueForAll(ConfigRules.IsReward))
                yield return new(
                    $"data.{id}.{nameof(gear.rewardPropList)}",
                    "each entry must be the id of a prop and a count of 1 or more"
                );
        }
    }
}

/// <summary>A place in the garage that shows one decoration at a time.</summary>
public sealed class GaragePointData
{
    public int id;
    public bool active;

    /// <summary>The point unlocks when the player has bought something at each of these points.</summary>
    public List<int> prePoint = [];

    /// <summary>The ids of the point's decorations by their number, filled in from the decoration table.</summary>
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

    /// <summary>Whether the decoration comes only as a reward and cannot be bought.</summary>
    public bool rewardUnlock;

    /// <summary>The ids of all points that the decoration covers.</summary>
    public List<int> point = [];

    /// <summary>The set of matching decorations that it belongs to. The game does not use it.</summary>
    public int themeGroup;

    /// <summary>Type 0 places a prefab. Any other type repaints the point with a material group.</summary>
    public int type;
    public string prefab = "",
        materialGroup = "",
        icon = "";
}

public sealed class GarageDecorationUpdateData
{
    public int id;

    /// <summary>The decoration's price in gems.</summary>
    public int decorationCoin;
}

/// <summary>One stake of the lucky die.</summary>
public sealed class DiceData
{
    public int id;

    /// <summary>The wrenches that a roll costs, and the wrenches that the player must own to be offered this stake.</summary>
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

    /// <summary>Whether a throw can be paid for and always draws a face.</summary>
    [JsonIgnore]
    public bool IsPlayable =>
        bet is > 0 and <= ConfigRules.MostOfAProp
        && num.All(static gems => gems is >= 0 and <= ConfigRules.MostOfAProp)
        && weight.Min() >= 0
        && weight.Sum(static one => (long)one) is > 0 and <= int.MaxValue;
}

/// <summary>How many gems a deal brings.</summary>
public sealed class GarageLevelRewardData
{
    /// <summary>The first level to which this row applies.</summary>
    public int levelInterval;

    /// <summary>The minimum and maximum number of gems.</summary>
    public int[] gemRange = [0, 0];
}

/// <summary>A gear (reward tier): the gift for owning a certain number of decorations.</summary>
public sealed class SkinActivityReward
{
    public int id,
        unLockDecroationGears;

    /// <summary>The gift, as pairs of prop id and count.</summary>
    public List<int[]> rewardPropList = [];

    /// <summary>The decorations that come with the gift.</summary>
    public List<int> rewardDecorationList = [];
}
