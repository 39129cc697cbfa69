using Zanth.Common;

namespace Zanth;

public sealed class StoryConfigData : ConfigWithVersion
{
    public Dictionary<string, StoryData> data = [];
}

public sealed class StoryData
{
    public string id = "";

    /// <summary>Each line is a role, a side ("1" is left) and the key of its words.</summary>
    public List<List<string>> storyData = [];
}

[ConfigRecord("role")]
public sealed class RoleConfigData : ConfigWithVersion
{
    public Dictionary<string, RoleData> data = [];
}

/// <summary>Somebody in one mood. Roles of the same name are the same person.</summary>
public sealed class RoleData
{
    public string id = "",
        nameKey = "",
        avatarPath = "";

    /// <summary>The plate under the name, counted from 1.</summary>
    public int nameColor = 1;
}

/// <summary>A line as it is shown.</summary>
public sealed record StoryViewData(RoleData role, int direction, string textKey)
{
    public bool IsLeft => direction == 1;
}
