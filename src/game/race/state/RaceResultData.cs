namespace Race.UI;

public sealed class RaceResultData
{
    public RaceUserResultData playerData = new(),
        opponentData = new();
}

/// <summary>One side of a race's result.</summary>
public sealed class RaceUserResultData
{
    /// <summary>Whether this is the player's side.</summary>
    public bool player;
    public RankUserData userData = new();
    public RaceResult result = new();

    /// <summary>Whether the run has set a new personal best of that figure.</summary>
    public bool bestTrapSpeed,
        bestTime,
        bestTime60Kmh,
        bestTime100Kmh;
}
