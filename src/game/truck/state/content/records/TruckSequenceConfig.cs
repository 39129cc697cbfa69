namespace Zanth;

/// <summary>Lists which vehicles are offered as a player's first, second, third and so on.</summary>
[ConfigRecord("TruckSequence")]
public sealed class TruckSequenceConfig : ConfigWithVersion
{
    public Dictionary<int, TruckSequenceConfigData> data = [];
}

public sealed class TruckSequenceConfigData
{
    public int id;

    /// <summary>The ids of the vehicles on offer. Only the first two are used.</summary>
    public List<int> canSelectTruckId = [];
}
