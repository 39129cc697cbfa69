namespace Pelvane.Server;

internal sealed record Account(int UserId, string Statistic, string CreateVersion, bool IsNew);

/// <summary>Stores one guest account for each device that has logged in.</summary>
internal sealed class Accounts
{
    static readonly string[] migrations =
    [
        """
            CREATE TABLE IF NOT EXISTS account (
                 userid INTEGER PRIMARY KEY AUTOINCREMENT,
                device TEXT NOT NULL UNIQUE,
                statistic TEXT NOT NULL,
                createversion TEXT NOT NULL,
                created INTEGER NOT NULL);
            """,
    ];

    readonly Database database;
    readonly Clock clock;

    public Accounts(Database database, Clock clock)
    {
        this.database = database;
        this.clock = clock;
        database.Migrate("accounts", migrations);
    }

    public int? Find(string device) =>
        database.First($"SELECT userid FROM account WHERE device = {Secret.Digest(device)}", static row => (int?)row.GetInt32(0));

    public Account Get(int userid) =>
        database.First(
            $"SELECT statistic, createversion FROM account WHERE userid = {userid}",
            row => new Account(userid, row.GetString(0), row.GetString(1), IsNew: false)
        ) ?? throw new Refusal(ResultCode.LoginExpired);

    public Account FindOrCreate(string device, string version) =>
        database.InTransaction(() =>
        {
            string digest = Secret.Digest(device);
            bool isNew =
                database.Execute(
                    $"""
                    INSERT INTO account (device, statistic, createversion, created) VALUES ({digest}, {Secret.New()}, {version}, {clock.Now})
                    ON CONFLICT DO NOTHING
                    """
                ) == 1;
            return database.First(
                $"SELECT userid, statistic, createversion FROM account WHERE device = {digest}",
                row => new Account(row.GetInt32(0), row.GetString(1), row.GetString(2), isNew)
            )!;
        });
}
