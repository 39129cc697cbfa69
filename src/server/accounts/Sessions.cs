using System.Collections.Concurrent;

namespace Pelvane.Server;

/// <summary>Issues session tokens and authenticates requests by them.</summary>
internal sealed class Sessions
{
    const int KeptPerAccount = 20,
        KeptPerDevice = 2,
        MaxIdleDays = 180,
        MaxDeletedSessions = 50_000;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE session (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                userid INTEGER NOT NULL,
                token TEXT NOT NULL UNIQUE,
                device TEXT NOT NULL,
                -- The day of the last use, or 0 for a session that has ended.
                used INTEGER NOT NULL,
                -- The token of another account, whose session ends with the first use of this one.
                ends TEXT);
            CREATE INDEX session_of ON session (userid);
            CREATE TABLE deleted_session (token TEXT PRIMARY KEY);
            """,
    ];

    sealed record Session(int Id, int UserId, int Used, string Device, string? Ends);

    readonly Database database;
    readonly Clock clock;

    /// <summary>The accounts whose deletion was begun since the start.</summary>
    readonly ConcurrentDictionary<int, bool> deletedAccounts = [];

    /// <summary>Raised within the first request that each session sends in a day, with the account's user id.</summary>
    public event Action<int>? UsedToday;

    public Sessions(Database database, Clock clock)
    {
        this.database = database;
        this.clock = clock;
        database.Migrate("sessions", migrations);
        database.Cleaning += () =>
            database.Execute($"DELETE FROM deleted_session WHERE rowid <= (SELECT MAX(rowid) FROM deleted_session) - {MaxDeletedSessions}");
    }

    /// <summary>
    /// Starts a session and returns its token. The device's previous token stays valid, because requests sent before the login's response
    /// still carry it, and so do the tokens of the account's other devices.
    /// </summary>
    /// <param name="presented">
    /// The token that the login came with. It stays valid too, because the response may get lost. When it belongs to another account, the
    /// game has left that account, and the first use of the new token ends it.
    /// </param>
    public string Begin(int userid, DeviceCredential device, string presented)
    {
        string token = Secret.New(),
            old = Secret.Digest(presented);
        database.InTransaction(() =>
        {
            database.Execute(
                $"""
                INSERT INTO session (userid, token, device, used, ends) VALUES ({userid}, {Secret.Digest(
                    token
                )}, {device.Digest}, {Math.Max(1, clock.Today)},
                    (SELECT token FROM session WHERE token = {old} AND userid != {userid}))
                """
            );
            database.Execute(
                $"""
                DELETE FROM session WHERE userid = {userid} AND token != {old} AND (
                    id NOT IN (SELECT id FROM session WHERE userid = {userid} ORDER BY used DESC, id DESC LIMIT {KeptPerAccount})
                    OR device IN ({device.Digest}, '') AND id NOT IN (
                        SELECT id FROM session WHERE userid = {userid} AND device IN ({device.Digest}, '')
                        ORDER BY id DESC LIMIT {KeptPerDevice}))
                """
            );
            UsedToday?.Invoke(userid);
        });
        return token;
    }

    /// <summary>Returns the account of a session token, or null when the token is unknown, has ended or belongs to another user id.</summary>
    public int? Find(string userid, string token) =>
        Read(userid, token) is { } session && session.Used >= clock.Today - MaxIdleDays ? Use(session) : null;

    /// <summary>
    /// Returns the account of a token that its own device sends. A stolen token cannot be renewed elsewhere. The device may come back after any
    /// time, because a clock that was wrong for a moment makes every session look old.
    /// </summary>
    public int? Find(string userid, string token, DeviceCredential device) =>
        Read(userid, token) is { } session && (session.Device == device.Digest || session.Device == "") ? Use(session) : null;

    Session? Read(string userid, string token)
    {
        var session = database.First(
            $"SELECT id, userid, used, device, ends FROM session WHERE token = {Secret.Digest(token)}",
            static row => new Session(
                row.GetInt32(0),
                row.GetInt32(1),
                row.GetInt32(2),
                row.GetString(3),
                row.IsDBNull(4) ? null : row.GetString(4)
            )
        );
        if (session == null)
            RefuseIfDeleted(token);
        return session is { Used: > 0 } && $"{session.UserId}" == userid ? session : null;
    }

    int Use(Session session)
    {
        if (session.Used != clock.Today || session.Ends != null)
            MarkUsed(session);
        return session.UserId;
    }

    void MarkUsed(Session session) =>
        database.InTransaction(() =>
        {
            // The device has left that account, so its earlier sessions there end too.
            database.Execute(
                $"""
                UPDATE session SET used = 0 WHERE token = {session.Ends}
                    OR device != '' AND (userid, device) = (SELECT userid, device FROM session WHERE token = {session.Ends})
                """
            );
            database.Execute($"UPDATE session SET used = {Math.Max(1, clock.Today)}, ends = NULL WHERE id = {session.Id}");
            UsedToday?.Invoke(session.UserId);
        });

    /// <summary>Whether anybody has ever logged in to an account.</summary>
    public bool HasAny(int userid) => database.First($"SELECT 1 FROM session WHERE userid = {userid}", static _ => true);

    /// <summary>Whether a game is still signed in to an account. It may have been played without the server.</summary>
    public bool HasOpen(int userid) => database.First($"SELECT 1 FROM session WHERE userid = {userid} AND used > 0", static _ => true);

    /// <summary>Remembers the hashes of an account's tokens, so that its other computers learn of the deletion.</summary>
    public void MarkDeleted(int userid)
    {
        database.Execute($"INSERT OR IGNORE INTO deleted_session (token) SELECT token FROM session WHERE userid = {userid}");
        deletedAccounts[userid] = true;
    }

    /// <summary>
    /// Whether an account was deleted, perhaps while one of its other requests ran. The table has the last word, because a deletion that
    /// fails is rolled back.
    /// </summary>
    public bool IsDeleted(int userid) =>
        deletedAccounts.ContainsKey(userid) && !database.First($"SELECT 1 FROM account WHERE userid = {userid}", static _ => true);

    public void RefuseIfDeleted(string token)
    {
        if (database.First($"SELECT 1 FROM deleted_session WHERE token = {Secret.Digest(token)}", static _ => true))
            throw new Refusal(ResultCode.AccountNotExist);
    }
}
