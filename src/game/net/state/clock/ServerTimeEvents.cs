namespace Zanth.Game.Net;

/// <summary>The clock has been synchronised with the server.</summary>
public sealed record ServerTimeSyncedEvent;

/// <summary>A day is over, and what was done in it is about to be reset.</summary>
/// <param name="Time">A moment of that day, as the server's Unix time.</param>
public sealed record ServerTimeDayEndedEvent(long Time);

/// <summary>A new server day has begun. On the first day of a week only <see cref="ServerTimeNewWeekEvent"/> is sent.</summary>
public sealed record ServerTimeNewDayEvent;

/// <summary>A new week (Sunday to Saturday) has begun since the last check.</summary>
public sealed record ServerTimeNewWeekEvent;
