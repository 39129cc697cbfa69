namespace Pelvane.Server;

/// <summary>Tells from the headers of a request whose it is.</summary>
internal sealed class Sessions
{
    readonly Database database;
    readonly Accounts accounts;

    public Sessions(Database database, Accounts accounts)
    {
        (this.database, this.accounts) = (database, accounts);
        database.Execute(
            $"CREATE TABLE IF NOT EXISTS session (id INTEGER PRIMARY KEY AUTOINCREMENT, userid INTEGER NOT NULL, token TEXT NOT NULL UNIQUE)"
        );
        database.Execute($"CREATE INDEX IF NOT EXISTS session_of ON session (userid)");
    }

    /// <summary>The session before stays good: what was sent before the login's answer arrived still carries it.</summary>
    public string Begin(int userid)
    {
        string token = Secret.New();
        database.Together(() =>
        {
            database.Execute($"INSERT INTO session (userid, token) VALUES ({userid}, {Secret.Digest(token)})");
            return database.Execute(
                $"DELETE FROM session WHERE userid = {userid} AND id NOT IN (SELECT id FROM session WHERE userid = {userid} ORDER BY id DESC LIMIT 2)"
            );
        });
        return token;
    }

    /// <summary>The account of a session or, before the first login's answer, of a device. Null for a stranger without a session.</summary>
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
