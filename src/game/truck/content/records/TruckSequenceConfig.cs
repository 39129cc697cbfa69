using Zanth.Common;

namespace Zanth;

/// <summary>Which vehicles are offered as a player's first, second, third.</summary>
[ConfigRecord("TruckSequence")]
public sealed class TruckSequenceConfig : ConfigWithVersion
{
    public Dictionary<int, TruckSequenceConfigData> data = [];
}

public sealed class TruckSequenceConfigData
{
    public int id;

    /// <summary>Only the first two count.</summary>
    public List<int> canSelectTruckId = [];
}
