namespace Race;

/// <summary>The race hall has opened.</summary>
public sealed record RaceEnterEvent
{
    public static readonly int EventId = typeof(RaceEnterEvent).GetHashCode();
}

/// <summary>The season has run out while the sign-up panel was open.</summary>
public sealed record RaceSeasonEndEvent;

/// <summary>The request for the player's standing has failed.</summary>
public sealed record RaceUpdateRaceDataFailEvent;
