using Zanth.Common;

namespace Zanth;

/// <summary>The vehicles of the newest game, of which this one may know fewer.</summary>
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

    /// <summary>The newest game's version. Only the first row says it.</summary>
    public string latestVersion = "";
}
