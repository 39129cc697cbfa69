namespace Zanth;

/// <summary>Lists the vehicles of the newest game version, which may be more than this version knows.</summary>
[ConfigRecord("TruckListAvatarConfig")]
public sealed class TruckListAvatarConfig : ConfigWithVersion
{
    public Dictionary<int, TruckListAvatarConfigData> data = [];
}

public sealed class TruckListAvatarConfigData
{
    public int id;
    public string name = "",
        listIconUrl = "";

    /// <summary>The newest version of the game. Only the first row carries it.</summary>
    public string latestVersion = "";
}
