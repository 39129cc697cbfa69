namespace Zanth;

public sealed class StoryConfigData : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<string, StoryData> data = [];

    public IEnumerable<ConfigFault> FindFaults() =>
        data.Require(
            nameof(StoryData.storyData),
            "each line must be a role, a side and a text",
            static (_, story) => story.storyData.TrueForAll(static line => line is [_, var side, _] && int.TryParse(side, out int _))
        );
}

public sealed class StoryData
{
    public string id = "";

    /// <summary>Each line is a role, a side ("1" is left) and the key of its words.</summary>
    public List<List<string>> storyData = [];
}

[ConfigRecord("role")]
public sealed class RoleConfigData : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<string, RoleData> data = [];

    /// <summary>Every value is playable: a role without a picture or name plate is shown without it.</summary>
    public IEnumerable<ConfigFault> FindFaults() => [];

    /// <summary>A story in which one of the characters is missing is not shown.</summary>
    public IEnumerable<ConfigFault> FindGaps() => data.RequireAll(ConfigFunc.instance.LoadShipped<RoleConfigData>("role")?.data.Keys);
}

/// <summary>A character in one mood. Roles with the same name key are the same character.</summary>
public sealed class RoleData
{
    public string id = "",
        nameKey = "",
        avatarPath = "";

    /// <summary>The index of the name plate's sprite, counted from 1.</summary>
    public int nameColor = 1;
}

/// <summary>A line of a story, with its role resolved.</summary>
public sealed record StoryViewData(RoleData role, int direction, string textKey)
{
    public bool IsLeft => direction == 1;
}
