/*
 * Takes in feedback in two steps. The first request reserves a row and returns its id, and the
 * second sends the text and pictures under that id. A row whose content is still NULL is reserved
 * but not filled, which is how a repeated second request is recognized. Rows change inside
 * transactions, while pictures are files that no rollback covers, so they are written after the
 * commit and deleted explicitly along with their rows.
 */
using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>Stores players' feedback in the database, and its pictures in a folder named after the feedback's id.</summary>
internal sealed class Feedback
{
    const int MaxPictures = 5,
        MaxTextLength = 10_000,
        MaxLettersPerPlayerAndDay = 20,
        MaxLetters = 2000;

    /// <summary>
    /// This is 4 MiB for the whole request, pictures included.
    /// </summary>
    const long MaxBodyBytes = 4 << 20;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE feedback (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                userid INTEGER NOT NULL,
                at INTEGER NOT NULL,
                content TEXT,
                device TEXT,
                extra TEXT);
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
    }

    public void MapRoutes(Api api)
    {
        // The transaction keeps the count, the insert and the clean-up together, so parallel
        // requests can't each pass the daily limit on the same count.
        api.Post("/v2/feedback/prereport_v2", call => database.InTransaction(() => Begin(call.Player)));
        api.Post("/v2/feedback/report_v3", Store, maxBodyBytes: MaxBodyBytes);
    }

    /// <summary>Numbers a letter, and makes room for it.</summary>
    Reply Begin(int player)
    {
        // The window is the last 24 hours, not a calendar day. Reserved rows count even if no text
        // ever follows.
        int today = database.First(
            $"SELECT COUNT(*) FROM feedback WHERE userid = {player} AND at > {clock.Now - Clock.SecondsPerDay}",
            static row => row.GetInt32(0)
        );
        if (today >= MaxLettersPerPlayerAndDay)
            throw new Refusal(ResultCode.TooManyRequests);
        // Content stays NULL here, which marks the letter as not yet stored.
        int id = database.First(
            $"INSERT INTO feedback (userid, at) VALUES ({player}, {clock.Now}) RETURNING id",
            static row => row.GetInt32(0)
        );
        // LIMIT -1 means no limit in SQLite, so this lists all rows after the newest 2000. With
        // 2001 rows it yields just the oldest.
        foreach (
            int old in database.List(
                $"SELECT id FROM feedback ORDER BY id DESC LIMIT -1 OFFSET {MaxLetters}",
                static row => row.GetInt32(0)
            )
        )
        {
            DeletePictures(old);
            database.Execute($"DELETE FROM feedback WHERE id = {old}");
        }
        return new(new { id });
    }

    /// <summary>
    /// The ids come from the feedback rows, so call this before those rows are deleted, or the
    /// folders can't be found.
    /// </summary>
    public void DeletePicturesOf(int userid)
    {
        foreach (int id in database.List($"SELECT id FROM feedback WHERE userid = {userid}", static row => row.GetInt32(0)))
            DeletePictures(id);
    }

    void DeletePictures(int id)
    {
        // Letters without pictures have no folder, and deleting a missing one would throw.
        if (Path.Combine(folder, $"{id}") is var pictures && Directory.Exists(pictures))
            Directory.Delete(pictures, recursive: true);
    }

    Reply Store(Call call)
    {
        int id = call.Int("id");
        var pictures = call.Form.Files.GetFiles("file");
        // The text limit covers the sum of all form fields, not just the content.
        if (call.Form.Sum(static field => field.Value.ToString().Length) > MaxTextLength || pictures.Count > MaxPictures)
            throw new Refusal(ResultCode.InvalidParameter, "too much feedback at once");

        // Nobody waits for the pictures, because they are written after the transaction.
        if (database.InTransaction(() => StoreText(call, id)) && pictures.Count > 0)
            Save(pictures, id);
        return Reply.Empty;
    }

    /// <returns>False for a letter that was stored before, whose first response may have been lost.</returns>
    bool StoreText(Call call, int id)
    {
        // The nullable cast separates three cases: no such row for this player (null, refused),
        // reserved (false) and already filled (true).
        bool isStored =
            database.First(
                $"SELECT content IS NOT NULL FROM feedback WHERE id = {id} AND userid = {call.Player}",
                static row => (bool?)row.GetBoolean(0)
            ) ?? throw new Refusal(ResultCode.InvalidParameter, "feedback without its number");
        // A repeated request changes neither text nor time. The first one moves the time to now,
        // so the daily window counts from there.
        if (!isStored)
            database.Execute(
                $"""
                UPDATE feedback SET content = {call.Text("content")}, device = {call.Text("deviceinfo")},
                    extra = {call.Form["extjson"].ToString()}, at = {clock.Now}
                WHERE id = {id}
                """
            );
        return !isStored;
    }

    void Save(IReadOnlyList<IFormFile> pictures, int id)
    {
        try
        {
            // This creates the parent folder as well if it is missing.
            string pictureFolder = Directory.CreateDirectory(Path.Combine(folder, $"{id}")).FullName;
            for (int i = 0; i < pictures.Count; i++)
            {
                // Files are named by position, 0.jpg, 1.jpg and so on, so the names sent by the
                // client are never used in a path.
                using var target = File.Create(Path.Combine(pictureFolder, $"{i}.jpg"));
                pictures[i].CopyTo(target);
            }
        }
        catch (IOException)
        {
            // A failed write removes the whole folder, so no partial set remains. The text is
            // already committed and stays, and the player still gets the empty reply.
            DeletePictures(id);
        }
        // The account may have been deleted meanwhile.
        if (!database.First($"SELECT 1 FROM feedback WHERE id = {id}", static _ => true))
            DeletePictures(id);
    }
}
