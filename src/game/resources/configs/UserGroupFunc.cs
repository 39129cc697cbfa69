namespace Zanth;

/// <summary>The names of feature switches that are on for some player groups only.</summary>
public static class UserGroupConst
{
    public const string useNewTokenCountBConfig = nameof(useNewTokenCountBConfig);
    public const string dynamicLevelGroupIndex = nameof(dynamicLevelGroupIndex);
    public const string useDailyTaskGroupIndex = nameof(useDailyTaskGroupIndex);
    public const string activeFlyBeeGroupIndex = nameof(activeFlyBeeGroupIndex);
    public const string blockGame = nameof(blockGame);
    public const string useTruckStoryBGroupIndex = nameof(useTruckStoryBGroupIndex);
    public const string useTruckOrderBGroupIndex = nameof(useTruckOrderBGroupIndex);
    public const string useReplayOnTopGroupIndex = nameof(useReplayOnTopGroupIndex);
    public const string notUnlockRace = nameof(notUnlockRace);
    public const string middleUserHighFrameRate = nameof(middleUserHighFrameRate);
    public const string middleUserHighRenderQuality = nameof(middleUserHighRenderQuality);
    public const string truckSelectUseTokenCountBConfig = nameof(truckSelectUseTokenCountBConfig);
    public const string useTruckSequenceAGroupIndex = nameof(useTruckSequenceAGroupIndex);
    public const string useTruckSequenceBGroupIndex = nameof(useTruckSequenceBGroupIndex);
    public const string useTruckSequenceCGroupIndex = nameof(useTruckSequenceCGroupIndex);
    public const string useTruckSequenceDGroupIndex = nameof(useTruckSequenceDGroupIndex);
}

/// <summary>Looks up the player groups (1 to 12) for which a feature switch is on.</summary>
public sealed class UserGroupFunc : Singleton<UserGroupFunc>
{
    UserGroupConfig? mUserGroupConfig;

    UserGroupFunc() => RefreshConfigData();

    public void RefreshConfigData() => mUserGroupConfig = ConfigFunc.instance.LoadConfig<UserGroupConfig>("UserGroup");

    /// <summary>Returns the groups that have the switch on. An unknown switch is on for none.</summary>
    public int[] GetUserGroupDataById(string id) => mUserGroupConfig?.data?.GetValueOrDefault(id)?.matchGroup.ToArray() ?? [];
}
