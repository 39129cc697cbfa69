namespace Zanth.Common;

/// <summary>The index of all configs and their versions.</summary>
[ConfigRecord("configVersion")]
public sealed class VersionConfig
{
    public string? version;

    /// <summary>Where configs are fetched from.</summary>
    public string host = ServerDef_Zanth.oldCdnHost;

    /// <summary>Where everything else is fetched from.</summary>
    public string cdnhost = ServerDef_Zanth.oldCdnHost;
    public string levelBaseUrl = "";
    public string commonBaseUrl = "";

    /// <summary>When it was built.</summary>
    public long timestamp;

    /// <summary>What a config is called in its address.</summary>
    public Dictionary<string, string>? configGroup;
    public Dictionary<string, string>? klondikeLevels;
    public Dictionary<string, string>? common;
}
