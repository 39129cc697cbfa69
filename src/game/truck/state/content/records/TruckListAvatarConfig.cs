namespace Zanth;

/// <summary>Lists the vehicles of the newest game version, which may be more than this version knows.</summary>
[ConfigRecord("TruckListAvatarConfig")]
public sealed class TruckListAvatarConfig : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<int, TruckListAvatarConfigData> data = [];

    /// <summary>Every value is playable: the list only tells of vehicles that this version lacks.</summary>
    public IEnumerable<ConfigFault> FindFaults() => [];
}

public sealed class TruckListAvatarConfigData
{
    public int id;
    public string name = "",
        listIconUrl = "";

    /// <summary>The newest version of the game. Only the first row carries it.</summary>
    public string latestVersion = "";
}
