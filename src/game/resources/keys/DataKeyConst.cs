namespace Zanth;

/// <summary>
/// Keys of preferences. Each feature declares its keys in its own part of this class, DataKeyConst.FEATURE.cs in its folder. The texts
/// are part of the saved data and must not change, typos included.
/// </summary>
public static partial class DataKeyConst
{
    public const string USER_GROUP_INDEX = "USER_GROUP_INDEX";
}
