namespace Zanth.Common;

/// <summary>A pool of deals. Each list has one entry per deal.</summary>
public sealed class LevelConfig : ConfigWithVersion
{
    public string? fileName;
    public List<string>? data;
    public List<int[]>? type;
    public List<int[]>? param;
    public LevelExtraData? extra;
}

public sealed class LevelExtraData
{
    public List<float>? DegreeDifficulty;
}

/// <summary>The deals of the journey.</summary>
[ConfigRecord("journeyMaps1")]
public sealed class PushMapLevelConfig : ConfigWithVersion
{
    public List<string>? data;
    public List<int[]>? type;
    public List<int[]>? param;
}

/// <summary>The maps of the journey, by id.</summary>
[ConfigRecord("common/pushMap")]
public sealed class PushMapConfigData : ConfigWithVersion
{
    public Dictionary<string, SinglePushMapData> actData = [];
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
public sealed class PhotoConfig : ConfigWithVersion
{
    public Dictionary<string, PhotoConfigData> data = [];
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
