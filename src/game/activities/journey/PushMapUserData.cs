namespace Zanth.Common;

/// <summary>How far the player has come on the journey, as it is stored. The last five members are of older games.</summary>
public sealed class PushMapUserData
{
    /// <summary>Levels won. The one being played is the next.</summary>
    public int completeLevel;

    /// <summary>Counts on where the journey ends.</summary>
    public int noLimitLevel;

    public string? curMapId;
    public List<string>? unlockImgs;
    public long curMapStartTimePoint,
        curMapEndTimePoint;
    public Dictionary<string, int> mapToCompleteLevel = [];
}
