namespace Zanth;

/// <summary>Looks up stories and their characters, first in a vehicle's bundle and then in the shared configs.</summary>
public sealed class StoryFunc : OncePerRun<StoryFunc>
{
    internal const string Stories = "story",
        Roles = "role";

    StoryConfigData? mStoryConfig;
    RoleConfigData? mRoleConfig;

    StoryFunc() => RefreshConfigData();

    /// <summary>Reads the shared configs, again if the server has delivered newer ones.</summary>
    public void RefreshConfigData()
    {
        mStoryConfig = ConfigFunc.instance.LoadConfig<StoryConfigData>(Stories);
        mRoleConfig = ConfigFunc.instance.LoadConfig<RoleConfigData>(Roles);
    }

    /// <summary>Returns a story's lines. A missing or malformed story logs an error and gives an empty list.</summary>
    public List<StoryViewData> GetStoryViewData(string storyId, int truckId)
    {
        if (GetStoryData(storyId, truckId) is not { storyData.Count: > 0 } story)
            return Refuse("there is none");
        var lines = new List<StoryViewData>();
        foreach (var line in story.storyData)
        {
            if (line is not [var roleId, var side, var textKey] || !int.TryParse(side, out int direction))
                return Refuse($"line {lines.Count + 1} is not a role, a side and a text");
            if (GetRoleData(roleId, truckId) is not { } role)
                return Refuse($"there is no role \"{roleId}\"");
            lines.Add(new(role, direction, textKey));
        }
        return lines;

        List<StoryViewData> Refuse(string why)
        {
            Log.Error($"Story \"{storyId}\" of vehicle {truckId}: {why}");
            return [];
        }
    }

    public StoryData? GetStoryData(string storyId, int truckId) =>
        TruckFunc.Instance.Config<StoryConfigData>(truckId, Stories).data.GetValueOrDefault(storyId)
        ?? mStoryConfig?.data.GetValueOrDefault(storyId);

    public RoleData? GetRoleData(string roleId, int truckId) =>
        TruckFunc.Instance.Config<RoleConfigData>(truckId, Roles).data.GetValueOrDefault(roleId)
        ?? mRoleConfig?.data.GetValueOrDefault(roleId);
}
