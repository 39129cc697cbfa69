namespace Pelvane.Server;

/// <summary>
/// Counts what players do in a day. Each day keeps its own count, so a clock that was set forward and back brings no day a second time.
/// </summary>
internal sealed class DayCounts
{
    const int KeptPerPlayer = 2000;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE day_count (
                userid INTEGER NOT NULL,
                day INTEGER NOT NULL,
                -- The feature's name for what it counts.
                what TEXT NOT NULL,
                count INTEGER NOT NULL,
                PRIMARY KEY (userid, day, what));
            """,
    ];

    readonly Database database;
    readonly Clock clock;

    public DayCounts(Database database, Clock clock)
    {
        this.database = database;
        this.clock = clock;
        database.Migrate("day counts", migrations);
    }

    public int Today(int player, string what) =>
        database.First(
            $"SELECT count FROM day_count WHERE userid = {player} AND day = {clock.Today} AND what = {what}",
            static row => row.GetInt32(0)
        );

    /// <returns>Today's count, with this one.</returns>
    public int Add(int player, string what) =>
        database.InTransaction(() =>
        {
            database.Execute(
                $"""
                INSERT INTO day_count (userid, day, what, count) VALUES ({player}, {clock.Today}, {what}, 1)
                ON CONFLICT DO UPDATE SET count = count + 1
                """
            );
            int count = Today(player, what);
            if (count == 1)
                database.KeepLatest(KeptPerPlayer, "day_count", player);
            return count;
        });
}
