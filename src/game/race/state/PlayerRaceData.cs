namespace Race;

public sealed class RaceTruckResult : WebResult<PlayerRaceData>;

/// <summary>The player's standing in the current season.</summary>
public sealed class PlayerRaceData
{
    public int truckid;
    public int totalcup;

    /// <summary>A rank of 0 or less means that the player is not on the leaderboard.</summary>
    public int mycuprank;

    /// <summary>The tries used today.</summary>
    public int daycount;
    public int dailyfreecount = 3;

    /// <summary>The base price of a paid try, which the game scales to the player's progress.</summary>
    public int costwrenches = 15;

    /// <summary>The seconds from the response until the free tries are refilled.</summary>
    public int nextfreetime;
    public int expireTime;

    /// <summary>The season's best time in milliseconds, or 0 without one.</summary>
    public int speedscore;

    /// <summary>The id of the match that was started and never uploaded, or 0. The next challenge resumes it.</summary>
    public int openmatch;
}
