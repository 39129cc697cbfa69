namespace Zanth.Game.Net;

/// <summary>The server has told the time.</summary>
public sealed record ServerTimeSyncedEvent;

/// <summary>A day has begun for the server. The first one of a week comes as <see cref="ServerTimeNewWeekEvent"/> alone.</summary>
public sealed record ServerTimeNewDayEvent;

/// <summary>It is another week, from Sunday to Saturday, than when the game last looked.</summary>
public sealed record ServerTimeNewWeekEvent;
