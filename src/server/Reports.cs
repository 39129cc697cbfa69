/*
 * Stores what games report in the table `report` and answers with an empty reply. The constructor
 * creates the table, Offer registers the routes, and the report routes end in Keep, which either
 * raises the count of the sender's latest row or inserts a new row and trims the path's oldest.
 * Entering a level also adds its deal to PlayedDeals.
 */
using System.Text.Json;

namespace Pelvane.Server;

/// <summary>Keeps the latest of what games tell about play, clicks and errors. Nothing is computed from it but which deals a player knows.</summary>
internal sealed class Reports
{
    /// <summary>
    /// Counted for each path over all players together, not for each player.
    /// </summary>
    const int Kept = 300;

    static readonly string[] paths =
    [
        "/level/report/end",
        "/event/report",
        "/useropr/report",
        "/journey/report",
        "/strip/report",
        "/error/report",
        "/adshow/report",
        "/notify/report",
    ];

    readonly Database database;
    readonly Clock clock;
    readonly PlayedDeals played;

    public Reports(Database database, Clock clock, PlayedDeals played)
    {
        (this.database, this.clock, this.played) = (database, clock, played);
        database.Execute(
            $"""
            CREATE TABLE IF NOT EXISTS report (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                path TEXT NOT NULL,
                userid INTEGER,
                at INTEGER NOT NULL,
                content TEXT NOT NULL,
                times INTEGER NOT NULL DEFAULT 1)
            """
        );
        database.Execute($"CREATE INDEX IF NOT EXISTS report_of ON report (path, userid, id)");
    }

    public void Offer(Api api)
    {
        foreach (string path in paths)
            api.Post(path, call => Keep(path, call));
        api.Post("/notify/init", static _ => Reply.Empty); // a push token: nobody pushes from here, so nobody keeps it
        // Kept out of `paths` because it also notes the deal. Without a known player the report is
        // still stored, but no deal is noted.
        api.Post(
            "/level/report/entry",
            call =>
            {
                if (call.KnownPlayer is { } player)
                    played.Add(player, call.Text("levelid"));
                return Keep("/level/report/entry", call);
            }
        );
    }

    /// <summary>A report that repeats the sender's latest one raises its count.</summary>
    Reply Keep(string path, Call call)
    {
        // The update below compares this text as a whole, so the same fields in another order make
        // a new report.
        string content = JsonSerializer.Serialize(
            call.Form.ToDictionary(static field => field.Key, static field => field.Value.ToString()),
            Json.Plain
        );
        database.Together(() =>
        {
            // IS, unlike =, also matches NULL, so senders without a known player share one series.
            // Only the latest row is compared: reports A, A, B, A leave three rows, with times 2,
            // 1 and 1.
            int repeated = database.Execute(
                $"""
                UPDATE report SET times = times + 1, at = {clock.Now}
                WHERE id = (SELECT MAX(id) FROM report WHERE path = {path} AND userid IS {call.KnownPlayer}) AND content = {content}
                """
            );
            if (repeated == 0)
            {
                database.Execute(
                    $"INSERT INTO report (path, userid, at, content) VALUES ({path}, {call.KnownPlayer}, {clock.Now}, {content})"
                );
                // OFFSET 300 finds the path's 301st newest row, which goes together with older
                // ones. With 300 rows or fewer the subquery gives NULL, the comparison is not
                // true, and nothing is deleted.
                database.Execute(
                    $"DELETE FROM report WHERE id <= (SELECT id FROM report WHERE path = {path} ORDER BY id DESC LIMIT 1 OFFSET {Kept}) AND path = {path}"
                );
            }
            return repeated;
        });
        return Reply.Empty;
    }
}
