/*
 * Keeps a limited history of deals per player in the table "played": adding checks a deal and
 * trims the player's older rows, and reading returns the remainder as a set.
 */
namespace Pelvane.Server;

/// <summary>Remembers each player's latest deals, whether the server or the game chose them.</summary>
internal sealed class PlayedDeals
{
    const int MaxDealsPerPlayer = 100;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE played (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                userid INTEGER NOT NULL,
                deal TEXT NOT NULL,
                UNIQUE (userid, deal));
            """,
    ];

    readonly Database database;

    public PlayedDeals(Database database)
    {
        this.database = database;
        database.Migrate("played-deals", migrations);
    }

    public void Add(int player, string deal)
    {
        // Text that doesn't read as a deal is dropped silently, so the caller gets no error.
        if (Klondike.Deal.Read(deal) == null)
            return;
        database.InTransaction(() =>
        {
            // A repeated deal violates UNIQUE, so REPLACE deletes its old row and inserts one with
            // a higher id, which makes it the newest again.
            database.Execute($"INSERT OR REPLACE INTO played (userid, deal) VALUES ({player}, {deal})");
            database.KeepLatest(MaxDealsPerPlayer, "played", player);
        });
    }

    public HashSet<string> Of(int player) =>
        [.. database.List($"SELECT deal FROM played WHERE userid = {player}", static row => row.GetString(0))];
}
