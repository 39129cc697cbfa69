namespace Pelvane.Server;

/// <summary>Issues session tokens and authenticates requests by them.</summary>
internal sealed class Sessions
{
    static readonly string[] migrations =
    [
        """
            CREATE TABLE IF NOT EXISTS session (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                userid INTEGER NOT NULL,
                token TEXT NOT NULL UNIQUE);
            CREATE INDEX IF NOT EXISTS session_of ON session (userid);
            """,
        "ALTER TABLE session ADD COLUMN device TEXT NOT NULL DEFAULT ''",
        "CREATE TABLE deleted_session (token TEXT PRIMARY KEY)",
    ];

    readonly Database database;

    public Sessions(Database database)
    {
        this.database = database;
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
            database.Execute($"INSERT INTO session (userid, token, device) VALUES ({userid}, {Secret.Digest(token)}, {device.Digest})");
            database.Execute(
                $"""
                DELETE FROM session WHERE userid = {userid} AND token != {Secret.Digest(
                    presented
                )} AND device IN ({device.Digest}, '') AND id NOT IN (
                    SELECT id FROM session WHERE userid = {userid} AND device IN ({device.Digest}, '') ORDER BY id DESC LIMIT 2)
                """
            );
        });
        return token;
    }

    /// <summary>Returns the account of a session token, or null when the token is unknown or belongs to another user id.</summary>
    public int? Find(string userid, string token)
    {
        var owner = database.First($"SELECT userid FROM session WHERE token = {Secret.Digest(token)}", static row => (int?)row.GetInt32(0));
        if (owner == null)
            RefuseIfDeleted(token);
        return owner?.ToString() == userid ? owner : null;
    }

    /// <summary>Whether anybody has ever logged in to an account.</summary>
    public bool HasAny(int userid) => database.First($"SELECT 1 FROM session WHERE userid = {userid}", static _ => true);

    /// <summary>Remembers the hashes of an account's tokens, so that its other computers learn of the deletion.</summary>
    public void MarkDeleted(int userid) =>
        database.Execute($"INSERT OR IGNORE INTO deleted_session (token) SELECT token FROM session WHERE userid = {userid}");

    public void RefuseIfDeleted(string token)
    {
        if (database.First($"SELECT 1 FROM deleted_session WHERE token = {Secret.Digest(token)}", static _ => true))
            throw new Refusal(ResultCode.AccountNotExist);
    }
}
