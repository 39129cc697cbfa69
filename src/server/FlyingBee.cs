/*
 * Keeps one row per player with the last day of a flight and the number of flights on it. One
 * route reports what is left, and the other counts a flight first; both answer through Left. No
 * job resets the counts, since a row from another day is ignored or overwritten.
 */
namespace Pelvane.Server;

/// <summary>How often a day, and how soon again, the bee with its gift may cross a player's table.</summary>
internal sealed class FlyingBee
{
    const int FlightsADay = 5,
        SecondsBetween = 90;

    readonly Database database;
    readonly Clock clock;

    public FlyingBee(Database database, Clock clock)
    {
        (this.database, this.clock) = (database, clock);
        database.Execute($"CREATE TABLE IF NOT EXISTS bee (userid INTEGER PRIMARY KEY, day INTEGER NOT NULL, flights INTEGER NOT NULL)");
    }

    public void Offer(Api api)
    {
        api.Post("/v2/client/getlittlebee", call => Left(call.Player));
        api.Post(
            "/v2/client/littlebeeshow",
            call =>
            {
                // Both assignments see the old row: 3 flights become 4 on the same day, but 1 on
                // another.
                database.Execute(
                    $"""
                    INSERT INTO bee (userid, day, flights) VALUES ({call.Player}, {clock.Today}, 1)
                    ON CONFLICT DO UPDATE SET flights = CASE day WHEN excluded.day THEN flights + 1 ELSE 1 END, day = excluded.day
                    """
                );
                return Left(call.Player);
            }
        );
    }

    Reply Left(int player)
    {
        // No row for today gives 0, so all 5 flights are left.
        int flown = database.First(
            $"SELECT flights FROM bee WHERE userid = {player} AND day = {clock.Today}",
            static row => row.GetInt32(0)
        );
        return new(new { flyadshowcd = SecondsBetween, dailycount = Math.Max(0, FlightsADay - flown) });
    }
}
