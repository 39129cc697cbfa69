namespace Race.UI;

public sealed class RaceLeaderBoardData : UIPanelData
{
    public RaceRankResultData raceRankResultData = new();
    public int rankType = RaceLeaderBoardType.TROPHY;

    /// <summary>Whether the player's row climbs from the last rank and score.</summary>
    public bool playAnimation;
    public int lastRank,
        lastScore;
    public int enterType;
}

/// <summary>The player's figures before and after a climb.</summary>
public sealed record RaceRankUpParam(int lastRank, int curRank, int lastScore, int curScore, int lastReward, int curReward);
