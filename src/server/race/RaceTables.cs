/*
 * Holds the schema for seasons, sign-ups, matches and kept runs, which the race classes query with
 * their own SQL. Racing applies it before it builds those classes, so a changed column must be
 * matched in their queries.
 */
namespace Pelvane.Server;

/// <summary>The tables that the parts of the race server share.</summary>
internal static class RaceTables
{
    /// <summary>
    /// The keys carry rules that the queries rely on. A player has one entry per season, and one
    /// kept run per truck. Match ids only grow, even after deletions, so Matches can take the
    /// highest id as the latest match. The defaults matter too: a best time of 0 means none yet,
    /// and OfferBestTime replaces it with whatever comes first.
    /// </summary>
    static readonly string[] migrations =
    [
        """
            CREATE TABLE race_season (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                begins INTEGER NOT NULL,
                ends INTEGER NOT NULL,
                -- The following seasons last this many seconds; 0 means calendar weeks.
                next_length INTEGER NOT NULL);
            CREATE TABLE race_entry (
                season INTEGER NOT NULL,
                userid INTEGER NOT NULL,
                truckid INTEGER NOT NULL,
                cups INTEGER NOT NULL DEFAULT 0,
                -- Among equal cups, whoever got there first ranks higher.
                scored INTEGER NOT NULL DEFAULT 0,
                best_ms INTEGER NOT NULL DEFAULT 0,
                final_rank INTEGER,
                claimed INTEGER NOT NULL DEFAULT 0,
                PRIMARY KEY (season, userid));
            CREATE INDEX race_entry_of_player ON race_entry (userid);
            CREATE TABLE race_match (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                season INTEGER NOT NULL,
                userid INTEGER NOT NULL,
                truckid INTEGER NOT NULL,
                day INTEGER NOT NULL,
                opponent INTEGER NOT NULL,
                opponent_run TEXT NOT NULL,
                -- These are set by the upload. A match without a digest is open.
                digest TEXT,
                time_ms INTEGER NOT NULL DEFAULT 0,
                cups INTEGER NOT NULL DEFAULT 0);
            CREATE INDEX race_match_of_player ON race_match (userid);
            CREATE TABLE race_run (
                userid INTEGER NOT NULL,
                truckid INTEGER NOT NULL,
                time_ms INTEGER NOT NULL,
                run TEXT NOT NULL,
                PRIMARY KEY (truckid, userid));
            """,
    ];

    /// <summary>
    /// The name keeps these migrations apart from those of other users of the database, such as the
    /// questionnaire.
    /// </summary>
    public static void Migrate(Database database) => database.Migrate("race", migrations);
}
