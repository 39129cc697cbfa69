using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Pelvane.Server;

/// <summary>One racing season. Its times are Unix seconds.</summary>
internal sealed record Season(int Id, long Begins, long Ends, int NextLength)
{
    public string FirstDay => DayOf(Begins);
    public string LastDay => DayOf(Ends - 1);

    /// <summary>Returns how much of the season has passed, from 0 to 1.</summary>
    public double ProgressAt(long now) => now >= Ends ? 1 : Math.Max(0, now - Begins) / (double)(Ends - Begins);

    static string DayOf(long time) => DateTimeOffset.FromUnixTimeSeconds(time).ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);
}

/// <summary>Keeps the calendar of seasons. A season runs from Monday to Monday in UTC, and is created when somebody first asks for it.</summary>
internal sealed class Seasons(Database database, Clock clock)
{
    const int Week = 7 * Clock.SecondsPerDay;

    /// <summary>1 January 1970 was a Thursday.</summary>
    const int FirstMonday = 4 * Clock.SecondsPerDay;

    /// <summary>The season that has begun and not ended. A later one may exist already, made while the clock was ahead.</summary>
    public Season Current =>
        database.InTransaction(() =>
        {
            long now = clock.Now;
            var latest = database.First(
                $"SELECT id, begins, ends, next_length FROM race_season WHERE begins <= {now} ORDER BY begins DESC, id DESC LIMIT 1",
                Read
            );
            if (latest != null && now < latest.Ends)
                return latest;
            if (latest is { NextLength: > 0 and var length })
            {
                long begins = now - (now - latest.Ends) % length;
                return Add(begins, begins + length, length);
            }
            long monday = now - (now - FirstMonday) % Week;
            return Add(Math.Max(monday, latest?.Ends ?? 0), monday + Week, nextLength: 0);
        });

    public Season Get(int id) => database.First($"SELECT id, begins, ends, next_length FROM race_season WHERE id = {id}", Read)!;

    /// <summary>Ends the current season now. The following ones last the given time, or calendar weeks again for 0.</summary>
    public void Restart(int lengthSeconds) =>
        database.InTransaction(() =>
            database.Execute(
                $"UPDATE race_season SET ends = {clock.Now}, next_length = {Math.Max(0, lengthSeconds)} WHERE id = {Current.Id}"
            )
        );

    Season Add(long begins, long ends, int nextLength) =>
        database.First(
            $"INSERT INTO race_season (begins, ends, next_length) VALUES ({begins}, {ends}, {nextLength}) RETURNING id, begins, ends, next_length",
            Read
        )!;

    static Season Read(SqliteDataReader row) => new(row.GetInt32(0), row.GetInt64(1), row.GetInt64(2), row.GetInt32(3));
}
