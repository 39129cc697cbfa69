namespace Pelvane.Server;

/// <summary>Issues session tokens and authenticates requests by them.</summary>
internal sealed class Sessions
{
    const int KeptPerAccount = 20,
        KeptPerDevice = 2,
        MaxIdleDays = 180;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE session (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                userid INTEGER NOT NULL,
                token TEXT NOT NULL UNIQUE,
                device TEXT NOT NULL,
                -- The day of the last use.
                used INTEGER NOT NULL);
            CREATE INDEX session_of ON session (userid);
            CREATE TABLE deleted_session (token TEXT PRIMARY KEY);
            """,
    ];

    sealed record Session(int Id, int UserId, int Used, string Device);

    readonly Database database;
    readonly Clock clock;

    /// <summary>Raised within the first request that each session sends in a day, with the account's user id.</summary>
    public event Action<int>? UsedToday;

    public Sessions(Database database, Clock clock)
    {
        this.database = database;
        this.clock = clock;
        database.Migrate("sessions", migrations);
    }

    /// <summary>
    /// Starts a session and returns its token. The device's previous token stays valid, because requests sent before the login's response
    /// still carry it, and so do the tokens of the account's other devices.
    /// </summary>
    /// <param name="presented">The token that the login came with. It stays valid too, because the response may get lost.</param>
    public string Begin(int userid, DeviceCredential device, string presented)
    {
        string token = Secret.New();
        database.InTransaction(() =>
        {
            database.Execute(
                $"INSERT INTO session (userid, token, device, used) VALUES ({userid}, {Secret.Digest(token)}, {device.Digest}, {clock.Today})"
            );
            database.Execute(
                $"""
                DELETE FROM session WHERE userid = {userid} AND token != {Secret.Digest(presented)} AND (
                    id NOT IN (SELECT id FROM session WHERE userid = {userid} ORDER BY used DESC, id DESC LIMIT {KeptPerAccount})
                    OR device = {device.Digest} AND id NOT IN (
                        SELECT id FROM session WHERE userid = {userid} AND device = {device.Digest} ORDER BY id DESC LIMIT {KeptPerDevice}))
                """
            );
            UsedToday?.Invoke(userid);
        });
        return token;
    }

    /// <summary>Returns the account of a session token, or null when the token is unknown, has ended or belongs to another user id.</summary>
    public int? Find(string userid, string token) =>
        Read(userid, token) is { } session && session.Used >= clock.Today - MaxIdleDays ? Use(session) : null;

    /// <summary>Returns the account of a token that its own device sends, after any time. A stolen token cannot be renewed elsewhere.</summary>
    public int? Find(string userid, string token, DeviceCredential device) =>
        Read(userid, token) is { } session && session.Device == device.Digest ? Use(session) : null;

    Session? Read(string userid, string token)
    {
        var session = database.First(
            $"SELECT id, userid, used, device FROM session WHERE token = {Secret.Digest(token)}",
            static row => new Session(row.GetInt32(0), row.GetInt32(1), row.GetInt32(2), row.GetString(3))
        );
        if (session == null)
            RefuseIfDeleted(token);
        return $"{session?.UserId}" == userid ? session : null;
    }

    int Use(Session session)
    {
        if (session.Used != clock.Today)
            database.InTransaction(() =>
            {
                database.Execute($"UPDATE session SET used = {clock.Today} WHERE id = {session.Id}");
                UsedToday?.Invoke(session.UserId);
            });
        return session.UserId;
    }

    /// <summary>Whether anybody is signed in to an account. It may have been played without the server.</summary>
    public bool HasAny(int userid) => database.First($"SELECT 1 FROM session WHERE userid = {userid}", static _ => true);

    /// <summary>Remembers the hashes of an account's tokens, so that its other computers learn of the deletion.</summary>
    public void MarkDeleted(int userid) =>
        database.Execute($"INSERT OR IGNORE INTO deleted_session (token) SELECT token FROM session WHERE userid = {userid}");

    /// <summary>Whether an account was deleted, perhaps while one of its other requests ran.</summary>
    public bool IsDeleted(int userid) => !database.First($"SELECT 1 FROM account WHERE userid = {userid}", static _ => true);

    public void RefuseIfDeleted(string token)
    {
        if (database.First($"SELECT 1 FROM deleted_session WHERE token = {Secret.Digest(token)}", static _ => true))
            throw new Refusal(ResultCode.AccountNotExist);
    }
}
