/*
 * Keeps letters in one table and, in a second one, a row for each player who has looked at the
 * mailbox. Of does the upkeep and the reading in one transaction, and Get goes through it, so
 * asking for a single letter can also bring the welcome letter. To change a letter, callers copy
 * the record from Get and hand it to SaveStatus.
 */
using Microsoft.Data.Sqlite;
using Zanth.Common;

namespace Pelvane.Server;

/// <summary>Stores the players' letters. A mailbox gets its welcome letter when it is first looked at.</summary>
internal sealed class Mailboxes
{
    public const int DefaultLifetimeSeconds = 30 * Clock.SecondsPerDay;

    const int LettersKept = 200;

    const int Wrenches = (int)GamePropId.WrenchToken,
        MagicWands = (int)GamePropId.Magic;

    /// <summary>
    /// One instance serves all players, because the insert sets the id and the times, and the texts
    /// are keys that are translated for each request.
    /// </summary>
    static readonly Letter welcome = new(
        "WelcomeTitle",
        "WelcomeContent",
        Letter.ToJson(new(Wrenches, 10), new(MagicWands, 1)),
        """{"linktype":"feedback","linkdata":{"reply":"welcome"}}""",
        IsTranslated: true
    );

    static readonly string[] migrations =
    [
        """
            CREATE TABLE mailbox (userid INTEGER PRIMARY KEY);
            CREATE TABLE letter (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                userid INTEGER NOT NULL,
                title TEXT NOT NULL,
                content TEXT NOT NULL,
                attachments TEXT NOT NULL,
                link TEXT NOT NULL,
                translated INTEGER NOT NULL,
                created INTEGER NOT NULL,
                expires INTEGER NOT NULL,
                isread INTEGER NOT NULL DEFAULT 0,
                claimed INTEGER NOT NULL DEFAULT 0);
            CREATE INDEX letter_of ON letter (userid);
            """,
    ];

    readonly Database database;
    readonly Clock clock;

    public Mailboxes(Database database, Clock clock)
    {
        this.database = database;
        this.clock = clock;
        database.Migrate("mail", migrations);
    }

    /// <summary>
    /// A lifetime of zero or less stores a letter that Of does not list, since it asks for an
    /// expiry later than now.
    /// </summary>
    public void Deliver(int userid, Letter letter, long lifetimeSeconds) =>
        database.Execute(
            $"""
            INSERT INTO letter (userid, title, content, attachments, link, translated, created, expires)
            VALUES ({userid}, {letter.Title}, {letter.Content}, {letter.Attachments}, {letter.Link}, {letter.IsTranslated},
                {clock.Now}, {clock.Now + lifetimeSeconds})
            """
        );

    /// <summary>Lists a player's letters that have not expired, the newest first. The others stay as a record of what was given.</summary>
    public List<Letter> Of(int userid) =>
        database.InTransaction(() =>
        {
            // The mailbox row outlives the welcome letter, so a player who deletes the letter does
            // not get it again.
            if (database.Execute($"INSERT OR IGNORE INTO mailbox VALUES ({userid})") > 0)
                Deliver(userid, welcome, DefaultLifetimeSeconds);
            database.KeepLatest(LettersKept, "letter", userid);
            return database.List(
                $"""
                SELECT title, content, attachments, link, translated, id, created, expires, isread, claimed
                FROM letter WHERE userid = {userid} AND expires > {clock.Now} ORDER BY id DESC
                """,
                Read
            );
        });

    /// <summary>
    /// Of has already filtered by player and expiry, so a foreign or expired letter counts as not
    /// found, even while its row exists.
    /// </summary>
    public Letter Get(int userid, int id) => Of(userid).Find(letter => letter.Id == id) ?? throw new Refusal(ResultCode.EmailNotFound);

    public Letter SaveStatus(Letter letter)
    {
        // Stores just the two flags, and finds the row by id alone, so the letter must come from
        // Get, which has matched it to the player.
        database.Execute($"UPDATE letter SET isread = {letter.IsRead}, claimed = {letter.IsClaimed} WHERE id = {letter.Id}");
        return letter;
    }

    public void Delete(int userid, int id) => database.Execute($"DELETE FROM letter WHERE userid = {userid} AND id = {id}");

    /// <summary>
    /// Reads by position, so the order must match the SELECT in Of. Swapping created and expires
    /// would still compile.
    /// </summary>
    static Letter Read(SqliteDataReader row) =>
        new(row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetBoolean(4))
        {
            Id = row.GetInt32(5),
            Created = row.GetInt64(6),
            Expires = row.GetInt64(7),
            IsRead = row.GetBoolean(8),
            IsClaimed = row.GetBoolean(9),
        };
}
