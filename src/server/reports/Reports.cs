using System.Text.Json;

namespace Pelvane.Server;

/// <summary>
/// Stores the latest analytics and error reports of games. Only level entries are evaluated, to learn which deals a player has seen.
/// </summary>
internal sealed class Reports
{
    const int MaxBodyBytes = 32 << 10,
        KeptPerPath = 1000;

    /// <summary>A first start may send these reports before its login is answered.</summary>
    static readonly string[] earlyPaths = ["/event/report", "/useropr/report", "/error/report"];

    static readonly string[] paths = ["/level/report/end", "/journey/report", "/strip/report", "/notify/report"];

    static readonly string[] migrations =
    [
        """
            CREATE TABLE report (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                path TEXT NOT NULL,
                userid INTEGER,
                at INTEGER NOT NULL,
                content TEXT NOT NULL,
                times INTEGER NOT NULL DEFAULT 1);
            CREATE INDEX report_of ON report (path, userid, id);
            CREATE INDEX report_by_path ON report (path, id);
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

    /// <summary>Raised for each step of an advert that a game reports.</summary>
    public event Action<Call>? AdvertReported;

    /// <summary>Maps a report that its feature evaluates. The request is then stored like any other report.</summary>
    public void Map(Api api, string path, Action<Call> evaluate) =>
        api.Post(
            path,
            call =>
            {
                evaluate(call);
                return Store(path, call);
            },
            maxBodyBytes: MaxBodyBytes
        );

    public void MapRoutes(Api api)
    {
        foreach (string path in earlyPaths)
            api.PostBeforeLogin(path, call => Store(path, call), MaxBodyBytes);
        foreach (string path in paths)
            Map(api, path, static _ => { });
        Map(api, "/adshow/report", call => AdvertReported?.Invoke(call));
        Map(api, "/level/report/entry", call => played.Add(call.Player, call.Text("levelid")));
        // This server sends no push notifications, so it discards the push token.
        api.Post("/notify/init", static _ => Reply.Empty);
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
                    $"""
                    DELETE FROM report WHERE path = {path}
                        AND id <= (SELECT id FROM report WHERE path = {path} ORDER BY id DESC LIMIT 1 OFFSET {KeptPerPath})
                    """
                );
            }
        });
        return Reply.Empty;
    }
}
