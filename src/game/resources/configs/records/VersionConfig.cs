namespace Zanth.Common;

/// <summary>The index of all configs and their versions.</summary>
[ConfigRecord("configVersion")]
public sealed class VersionConfig : ICheckedConfig
{
    public string? version;

    /// <summary>The base URL of config downloads.</summary>
    public string host = ServerDef_Zanth.oldCdnHost;

    /// <summary>The base URL of all other downloads.</summary>
    public string cdnhost = ServerDef_Zanth.oldCdnHost;
    public string levelBaseUrl = "";
    public string commonBaseUrl = "";

    /// <summary>The time at which the index was built.</summary>
    public long timestamp;

    /// <summary>Maps a config's name to the name in its download URL.</summary>
    public Dictionary<string, string>? configGroup;
    public Dictionary<string, string>? klondikeLevels;
    public Dictionary<string, string>? common;

    public IEnumerable<ConfigFault> FindFaults() =>
        (klondikeLevels ?? [])
            .Concat(common ?? [])
            .Where(static config => config.Value == "")
            .Select(static config => new ConfigFault(config.Key, "the config has no version"));
}
