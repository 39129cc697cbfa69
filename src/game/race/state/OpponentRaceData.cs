namespace Race;

public sealed class RaceChallengeResult : WebResult<OpponentRaceData>;

public sealed class RaceUploadResult : WebResult<RaceUploadData>;

/// <summary>The opponent that the server has chosen for one race.</summary>
public sealed class OpponentRaceData
{
    public const int TutorialBot = 1,
        ComputerDriver = 3;

    /// <summary>It is one of the two constants, or any other number for another player.</summary>
    public int usertype;
    public int level;
    public long userid;

    /// <summary>The opponent's finish time in milliseconds.</summary>
    public int costtime;
    public string? nick;

    /// <summary>The opponent's run as a protobuf message in Base64. It may be empty.</summary>
    public string? oprdata;
    public string? avatarurl;
    public int avatarid;

    /// <summary>The server's id of this match.</summary>
    public int matchid;

    /// <summary>The tries used today before this one. Like the time below, it is newer than what the held standing says.</summary>
    public int? daycount;

    /// <inheritdoc cref="PlayerRaceData.speedscore" />
    public int? speedscore;
}

public sealed class RaceUploadData
{
    /// <summary>The trophies that the race has earned, and the player's new total.</summary>
    public int changecup,
        finalcup;
}
