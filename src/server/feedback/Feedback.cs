using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>Stores players' feedback in the database, and its pictures in a folder named after the feedback's id.</summary>
internal sealed class Feedback
{
    const int MaxPictures = 5,
        MaxTextLength = 10_000;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE IF NOT EXISTS feedback (
                 id INTEGER PRIMARY KEY AUTOINCREMENT,
                userid INTEGER NOT NULL,
                at INTEGER NOT NULL,
                content TEXT,
                device TEXT,
                extra TEXT);
            """,
    ];

    readonly Database database;
    readonly Clock clock;
    readonly string folder;

    public Feedback(Database database, Clock clock, string data)
    {
        this.database = database;
        this.clock = clock;
        folder = Path.Combine(data, "feedback");
        database.Migrate("feedback", migrations);
    }

    public void MapRoutes(Api api)
    {
        api.Post(
            "/v2/feedback/prereport_v2",
            call =>
                new(
                    new
                    {
                        id = database.First(
                            $"INSERT INTO feedback (userid, at) VALUES ({call.Player}, {clock.Now}) RETURNING id",
                            static row => row.GetInt32(0)
                        ),
                    }
                )
        );
        api.Post("/v2/feedback/report_v3", Store, maxBodyBytes: 32 << 20);
    }

    Reply Store(Call call)
    {
        int id = call.Int("id");
        var pictures = call.Form.Files.GetFiles("file");
        if (call.Form.Sum(static field => field.Value.ToString().Length) > MaxTextLength || pictures.Count > MaxPictures)
            throw new Refusal(ResultCode.InvalidParameter, "too much feedback at once");

        bool? isStored = database.First(
            $"SELECT content IS NOT NULL FROM feedback WHERE id = {id} AND userid = {call.Player}",
            static row => (bool?)row.GetBoolean(0)
        );
        if (isStored == null)
            throw new Refusal(ResultCode.InvalidParameter, "feedback without its number");
        if (isStored == true)
            return Reply.Empty;

        for (int i = 0; i < pictures.Count; i++)
            Save(pictures[i], Path.Combine(folder, $"{id}", $"{i}.jpg"));
        database.Execute(
            $"UPDATE feedback SET content = {call.Text("content")}, device = {call.Text("deviceinfo")}, extra = {call.Form["extjson"].ToString()} WHERE id = {id}"
        );
        return Reply.Empty;
    }

    static void Save(IFormFile picture, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var target = File.Create(file);
        picture.CopyTo(target);
    }
}
