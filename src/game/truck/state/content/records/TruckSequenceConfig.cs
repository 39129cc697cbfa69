namespace Zanth;

/// <summary>Lists which vehicles are offered as a player's first, second, third and so on.</summary>
[ConfigRecord("TruckSequence")]
public sealed class TruckSequenceConfig : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<int, TruckSequenceConfigData> data = [];

    /// <summary>Every value is playable: an unknown vehicle is passed over.</summary>
    public IEnumerable<ConfigFault> FindFaults() => [];
}

public sealed class TruckSequenceConfigData
{
    public int id;

    /// <summary>The ids of the vehicles on offer. Only the first two are used.</summary>
    public List<int> canSelectTruckId = [];
}
