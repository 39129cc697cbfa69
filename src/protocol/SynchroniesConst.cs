namespace Zanth;

/// <summary>The keys of the JSON object that wraps a <see cref="SynchroniesUserData"/>.</summary>
public static class SynchroniesConst
{
    public const string TruckNum = "truck_num",
        Level = "level",
        Version = "version",
        DataVersion = "dataVersion",
        UserData = "userData";

    public const int CUR_DATA_VERSION = 2;

    /// <summary>The "cover" of a response whose copy replaces the local progress.</summary>
    public const int ServerCopyWins = 2;

    /// <summary>
    /// The "cover" of a response whose copy comes from another computer, and is not known to the game that is ahead of it. The game adds its levels
    /// and earnings and saves again.
    /// </summary>
    public const int ServerCopyIsUnseen = 3;
}
