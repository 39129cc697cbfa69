using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>Stores players' feedback in the database, and its pictures in a folder named after the feedback's id.</summary>
internal sealed class Feedback
{
    const int MaxPictures = 5,
        MaxTextLength = 10_000,
        MaxFeedbackPerPlayerAndDay = 20,
        SecondsPerDay = 86_400;

    const long MaxBodyBytes = 32 << 20,
        MaxPictureBytesPerPlayerAndDay = 32 << 20,
        MaxPictureBytes = 1L << 30,
        MaxTextBytes = 32 << 20;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE feedback (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                userid INTEGER NOT NULL,
                at INTEGER NOT NULL,
                content TEXT,
                device TEXT,
                extra TEXT,
                picturebytes INTEGER NOT NULL DEFAULT 0);
            CREATE INDEX feedback_of ON feedback (userid, at);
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
        database.Cleaning += DeleteSurplus;
    }

    public void MapRoutes(Api api)
    {
        api.Post("/v2/feedback/prereport_v2", call => database.InTransaction(() => Begin(call.Player)));
        api.Post("/v2/feedback/report_v3", Store, maxBodyBytes: MaxBodyBytes);
    }

    Reply Begin(int player)
    {
        if (UsedInLastDay(player).Count >= MaxFeedbackPerPlayerAndDay)
            throw new Refusal(ResultCode.TooManyRequests);
        int id = database.First(
            $"INSERT INTO feedback (userid, at) VALUES ({player}, {clock.Now}) RETURNING id",
            static row => row.GetInt32(0)
        );
        return new(new { id });
    }

    (int Count, long PictureBytes) UsedInLastDay(int player) =>
        database.First(
            $"SELECT COUNT(*), TOTAL(picturebytes) FROM feedback WHERE userid = {player} AND at > {clock.Now - SecondsPerDay}",
            static row => (row.GetInt32(0), row.GetInt64(1))
        );

    public void DeletePicturesOf(int userid)
    {
        foreach (int id in database.List($"SELECT id FROM feedback WHERE userid = {userid}", static row => row.GetInt32(0)))
            DeletePictures(id);
    }

    void DeletePictures(int id)
    {
        if (Path.Combine(folder, $"{id}") is var pictures && Directory.Exists(pictures))
            Directory.Delete(pictures, recursive: true);
        database.Execute($"UPDATE feedback SET picturebytes = 0 WHERE id = {id}");
    }

    /// <summary>Makes room for new feedback. Numbers that were given out and never used go after a day.</summary>
    void DeleteSurplus()
    {
        database.Execute($"DELETE FROM feedback WHERE content IS NULL AND at < {clock.Now - SecondsPerDay}");
        database
            .Surplus($"SELECT id, userid, picturebytes AS bytes FROM feedback WHERE picturebytes > 0", MaxPictureBytes)
            .ForEach(DeletePictures);
        var texts = database.Surplus(
            $"SELECT id, userid, octet_length(content) + octet_length(device) + octet_length(extra) AS bytes FROM feedback",
            MaxTextBytes
        );
        foreach (int id in texts)
        {
            DeletePictures(id);
            database.Execute($"DELETE FROM feedback WHERE id = {id}");
        }
    }

    Reply Store(Call call)
    {
        int id = call.Int("id");
        var pictures = call.Form.Files.GetFiles("file");
        if (call.Form.Sum(static field => field.Value.ToString().Length) > MaxTextLength || pictures.Count > MaxPictures)
            throw new Refusal(ResultCode.InvalidParameter, "too much feedback at once");

        // Nobody waits for the pictures, because they are written after the transaction.
        if (database.InTransaction(() => StoreText(call, id, pictures.Sum(static picture => picture.Length))))
            Save(pictures, id);
        return Reply.Empty;
    }

    /// <summary>The text counts more than its pictures, so it is kept also when there is no room for them.</summary>
    /// <returns>Whether the pictures may be stored too.</returns>
    bool StoreText(Call call, int id, long pictureBytes)
    {
        bool isStored =
            database.First(
                $"SELECT content IS NOT NULL FROM feedback WHERE id = {id} AND userid = {call.Player}",
                static row => (bool?)row.GetBoolean(0)
            ) ?? throw new Refusal(ResultCode.InvalidParameter, "feedback without its number");
        if (isStored)
            return false;
        if (pictureBytes + UsedInLastDay(call.Player).PictureBytes > MaxPictureBytesPerPlayerAndDay)
            pictureBytes = 0;
        database.Execute(
            $"""
            UPDATE feedback SET content = {call.Text("content")}, device = {call.Text("deviceinfo")},
                extra = {call.Form["extjson"].ToString()}, picturebytes = {pictureBytes}, at = {clock.Now}
            WHERE id = {id}
            """
        );
        DeleteSurplus();
        return pictureBytes > 0;
    }

    void Save(IReadOnlyList<IFormFile> pictures, int id)
    {
        try
        {
            string pictureFolder = Directory.CreateDirectory(Path.Combine(folder, $"{id}")).FullName;
            for (int i = 0; i < pictures.Count; i++)
            {
                using var target = File.Create(Path.Combine(pictureFolder, $"{i}.jpg"));
                pictures[i].CopyTo(target);
            }
        }
        catch (IOException)
        {
            DeletePictures(id);
        }
        // The account may have been deleted meanwhile.
        if (!database.First($"SELECT picturebytes > 0 FROM feedback WHERE id = {id}", static row => row.GetBoolean(0)))
            DeletePictures(id);
    }
}
