using System.Text.Json;

namespace Pelvane.Server;

/// <summary>
/// Stores the latest analytics and error reports of games. Only level entries are evaluated, to learn which deals a player has seen.
/// </summary>
internal sealed class Reports
{
    const int MaxReportsPerPath = 300;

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

    static readonly string[] migrations =
    [
        """
            CREATE TABLE IF NOT EXISTS report (
                 id INTEGER PRIMARY KEY AUTOINCREMENT,
                path TEXT NOT NULL,
                userid INTEGER,
                at INTEGER NOT NULL,
                content TEXT NOT NULL,
                times INTEGER NOT NULL DEFAULT 1);
            CREATE INDEX IF NOT EXISTS report_of ON report (path, userid, id);
            """,
    ];

    readonly Database database;
    readonly Clock clock;
    readonly PlayedDeals played;

    public Reports(Database database, Clock clock, PlayedDeals played)
    {
        this.database = database;
        this.clock = clock;
        this.played = played;
        database.Migrate("reports", migrations);
    }

    public void MapRoutes(Api api)
    {
        foreach (string path in paths)
            api.Post(path, call => Store(path, call));
        // This server sends no push notifications, so it discards the push token.
        api.Post("/notify/init", static _ => Reply.Empty);
        api.Post(
            "/level/report/entry",
            call =>
            {
                if (call.KnownPlayer is { } player)
                    played.Add(player, call.Text("levelid"));
                return Store("/level/report/entry", call);
            }
        );
    }

    /// <summary>Stores a report. One that repeats the sender's latest report only raises that report's count.</summary>
    Reply Store(string path, Call call)
    {
        string content = JsonSerializer.Serialize(
            call.Form.ToDictionary(static field => field.Key, static field => field.Value.ToString()),
            Json.Plain
        );
        database.InTransaction(() =>
        {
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
                database.Execute(
                    $"DELETE FROM report WHERE id <= (SELECT id FROM report WHERE path = {path} ORDER BY id DESC LIMIT 1 OFFSET {MaxReportsPerPath}) AND path = {path}"
                );
            }
        });
        return Reply.Empty;
    }
}
