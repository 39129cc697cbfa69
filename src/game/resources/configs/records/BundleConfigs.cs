using Newtonsoft.Json;

namespace Zanth.Common;

/// <summary>The versions of the shipped bundles.</summary>
public sealed class LocalBundleVersionConfigData : ConfigWithVersion
{
    public Dictionary<string, LocalBundleVersionData> data = [];
}

public sealed class LocalBundleVersionData
{
    public string? id;
    public string? version;
}

/// <summary>What each bundle needs, and how the list is merged with the shipped one.</summary>
[ConfigRecord("AssetManifestConfig")]
public sealed class AssetManifestConfig : ConfigWithVersion
{
    public int manifestUseType = 3;
    public Dictionary<string, AssetManifestData> data = [];
}

public sealed class AssetManifestData
{
    public string? abName;
    public List<string> dependencies = [];
}

/// <summary>Bundles that can be downloaded, by name.</summary>
[ConfigRecord("AbConfig")]
public class AbConfig : ConfigWithVersion
{
    public Dictionary<string, AbConfigData> data = [];
}

[ConfigRecord("RaceConfig")]
public sealed class RaceConfig : AbConfig;

/// <summary>One bundle that can be downloaded. Without an address it never needs to be.</summary>
public sealed class AbConfigData
{
    public string? id;
    public string? url;
    public string? md5;
    public int byteSize;

    /// <summary>Its address at the present content server.</summary>
    [JsonIgnore]
    public string Url => ContentHost.Fix(url ?? "");

    [JsonIgnore]
    public string? Md5 => md5;

    [JsonIgnore]
    public int ByteSize => byteSize;
}
