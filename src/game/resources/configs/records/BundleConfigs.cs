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

/// <summary>The dependencies of each bundle, and how this list is merged with the shipped manifest.</summary>
[ConfigRecord("AssetManifestConfig")]
public sealed class AssetManifestConfig : ConfigWithVersion, ICheckedConfig
{
    public int manifestUseType = 3;
    public Dictionary<string, AssetManifestData> data = [];

    public IEnumerable<ConfigFault> FindFaults() => [];

    /// <summary>A list that replaces the shipped one must name all shipped bundles, or their assets are lost to the game.</summary>
    public IEnumerable<ConfigFault> FindGaps() =>
        manifestUseType == (int)ManifestUse.Replace && data.Count > 0
            ? data.RequireAll(AssetBundleUtility.RefreshLocalAbVersionConfig().data.Keys)
            : [];
}

public sealed class AssetManifestData
{
    public string? abName;
    public List<string> dependencies = [];
}

/// <summary>Bundles that can be downloaded, by name.</summary>
[ConfigRecord("AbConfig")]
public class AbConfig : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<string, AbConfigData> data = [];

    public IEnumerable<ConfigFault> FindFaults() =>
        data.Require(nameof(AbConfigData.url), ContentHost.AddressRule, static (_, row) => ContentHost.IsAddress(row.url));

    /// <summary>Without its row, a bundle that the garage or the races need is never downloaded.</summary>
    public IEnumerable<ConfigFault> FindGaps() => data.RequireAll(ConfigFunc.instance.LoadShipped<AbConfig>(GetType().Name)?.data.Keys);
}

[ConfigRecord("RaceConfig")]
public sealed class RaceConfig : AbConfig;

/// <summary>One downloadable bundle. One without a URL is never downloaded.</summary>
public sealed class AbConfigData
{
    public string? id;
    public string? url;
    public string? md5;
    public int byteSize;

    /// <summary>The bundle's URL on the current CDN host.</summary>
    [JsonIgnore]
    public string Url => ContentHost.Fix(url ?? "");

    [JsonIgnore]
    public string? Md5 => md5;

    [JsonIgnore]
    public int ByteSize => byteSize;
}
