/*
 * Describes the JSON of two configs of the journey, its maps and its photos, as plain records
 * keyed by id. The maps report no faults whatever they hold, while each photo has its two download
 * addresses checked.
 */
namespace Zanth.Common;

/// <summary>The maps of the journey, by id.</summary>
[ConfigRecord("common/pushMap")]
public sealed class PushMapConfigData : ConfigWithVersion, ICheckedConfig
{
    /// <summary>
    /// The member is actData here, whereas the paths that ConfigRules.Require writes begin with
    /// "data".
    /// </summary>
    public Dictionary<string, SinglePushMapData> actData = [];

    /// <summary>Every value is playable: a level without a photo only brings none.</summary>
    public IEnumerable<ConfigFault> FindFaults() => [];
}

public sealed class SinglePushMapData
{
    public string? id;
    public int lt;
    public int seq;
    public PushMapLevelGroupData[]? levelGroup;
}

public sealed class PushMapLevelGroupData
{
    public Dictionary<string, string>? remoteAb;
    public int levelCount;
    public int[]? imgLevel;
    public string[]? imgIds;
}

/// <summary>The photos of the journey, by id.</summary>
[ConfigRecord("common/photo")]
public sealed class PhotoConfig : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<string, PhotoConfigData> data = [];

    /// <summary>
    /// One check covers both addresses, so a photo gives at most one fault, under photoAbUrl. An
    /// empty or missing address passes.
    /// </summary>
    public IEnumerable<ConfigFault> FindFaults() =>
        data.Require(
            nameof(PhotoConfigData.photoAbUrl),
            ContentHost.AddressRule,
            static (_, photo) => ContentHost.IsAddress(photo.photoAbUrl) && ContentHost.IsAddress(photo.bgAbUrl)
        );
}

public sealed class PhotoConfigData
{
    public string? id;
    public string? photoAbName;
    public string? bgAbName;
    public string? bgAbUrl;
    public string? bgAssetPath;
    public string? photoAbUrl;
}
