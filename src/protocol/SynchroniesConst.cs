namespace Zanth;

/// <summary>The keys of the JSON object that wraps a <see cref="SynchroniesUserData"/>.</summary>
public static class SynchroniesConst
{
    public const string TruckNum = "truck_num",
        Level = "level",
        Version = "version",
        DataVersion = "dataVersion",
        SaveId = "saveId",
        ChangedAt = "changedAt",
        UserData = "userData";

    /// <summary>Stands before the id of a copy of which the game does not know whether the server has taken it.</summary>
    public const char Unanswered = '?';

    public const int CUR_DATA_VERSION = 2;

    /// <summary>The "cover" of a response whose copy replaces the local progress.</summary>
    public const int ServerCopyWins = 2;

    /// <summary>
    /// The "cover" of a response whose copy comes from another computer and would be replaced by the sent progress, which has not grown out of it.
    /// The game takes over what it lacks and saves again.
    /// </summary>
    public const int ServerCopyIsUnseen = 3;

    public static bool HoldsServerCopy(int cover) => cover is ServerCopyWins or ServerCopyIsUnseen;
}
