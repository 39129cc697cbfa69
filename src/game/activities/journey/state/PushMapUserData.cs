namespace Zanth.Common;

/// <summary>The player's saved journey progress. The last five fields come from older versions of the game.</summary>
public sealed class PushMapUserData
{
    /// <summary>The number of levels won. The current level is the next one.</summary>
    public int completeLevel;

    /// <summary>A level count that goes on past the end of the journey.</summary>
    public int noLimitLevel;

    public string? curMapId;
    public List<string>? unlockImgs;
    public long curMapStartTimePoint,
        curMapEndTimePoint;
    public Dictionary<string, int> mapToCompleteLevel = [];
}
