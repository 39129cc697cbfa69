namespace Pelvane.Server;

/// <summary>Limits how often per day, and how soon again, the bee with its gift may cross a player's table.</summary>
internal sealed class FlyingBee
{
    const int FlightsPerDay = 5,
        CooldownSeconds = 90;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE IF NOT EXISTS bee (
                userid INTEGER PRIMARY KEY,
                day INTEGER NOT NULL,
                flights INTEGER NOT NULL);
            """,
    ];

    readonly Database database;
    readonly Clock clock;

    public FlyingBee(Database database, Clock clock)
    {
        this.database = database;
        this.clock = clock;
        database.Migrate("bee", migrations);
    }

    public void MapRoutes(Api api)
    {
        api.Post("/v2/client/getlittlebee", call => FlightsLeft(call.Player));
        api.Post(
            "/v2/client/littlebeeshow",
            call =>
            {
                database.Execute(
                    $"""
                    INSERT INTO bee (userid, day, flights) VALUES ({call.Player}, {clock.Today}, 1)
                    ON CONFLICT DO UPDATE SET flights = CASE day WHEN excluded.day THEN flights + 1 ELSE 1 END, day = excluded.day
                    """
                );
                return FlightsLeft(call.Player);
            }
        );
    }

    Reply FlightsLeft(int player)
    {
        int flown = database.First(
            $"SELECT flights FROM bee WHERE userid = {player} AND day = {clock.Today}",
            static row => row.GetInt32(0)
        );
        return new(new { flyadshowcd = CooldownSeconds, dailycount = Math.Max(0, FlightsPerDay - flown) });
    }
}
