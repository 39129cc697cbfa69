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
    ];

    readonly Database database;
    readonly Accounts accounts;

    public Sessions(Database database, Accounts accounts)
    {
        this.database = database;
        this.accounts = accounts;
        database.Migrate("sessions", migrations);
    }

    /// <summary>
    /// Starts a session and returns its token. The previous token stays valid, because requests sent before the login's response still
    /// carry it.
    /// </summary>
    public string Begin(int userid)
    {
        string token = Secret.New();
        database.InTransaction(() =>
        {
            database.Execute($"INSERT INTO session (userid, token) VALUES ({userid}, {Secret.Digest(token)})");
            database.Execute(
                $"DELETE FROM session WHERE userid = {userid} AND id NOT IN (SELECT id FROM session WHERE userid = {userid} ORDER BY id DESC LIMIT 2)"
            );
        });
        return token;
    }

    /// <summary>
    /// Returns the account of a session token or, without a token, of a device. An unknown device gives null; a bad token is refused.
    /// </summary>
    public int? Find(string userid, string session, string device)
    {
        if (session == "")
            return device == "" ? null : accounts.Find(device);
        var owner = database.First(
            $"SELECT userid FROM session WHERE token = {Secret.Digest(session)}",
            static row => (int?)row.GetInt32(0)
        );
        return owner?.ToString() == userid ? owner : throw new Refusal(ResultCode.LoginExpired);
    }
}
