using System.Net;

namespace Pelvane.Server;

internal sealed record Account(int UserId, string Statistic, string CreateVersion, bool IsNew);

/// <summary>Stores one guest account for each device that has logged in.</summary>
internal sealed class Accounts
{
    static readonly string[] migrations =
    [
        """
            CREATE TABLE account (
                userid INTEGER PRIMARY KEY AUTOINCREMENT,
                device TEXT NOT NULL UNIQUE,
                statistic TEXT NOT NULL,
                createversion TEXT NOT NULL,
                created INTEGER NOT NULL);
            """,
    ];

    readonly Database database;
    readonly Clock clock;
    readonly Limits limits;

    public Accounts(Database database, Clock clock, Limits limits)
    {
        this.database = database;
        this.clock = clock;
        this.limits = limits;
        database.Migrate("accounts", migrations);
    }

    /// <summary>Returns the sender's own account. Use <see cref="Find"/> for other players' accounts.</summary>
    public Account Get(int userid) => Find(userid) ?? throw new Refusal(ResultCode.LoginExpired);

    public Account? Find(int userid) =>
        database.First(
            $"SELECT statistic, createversion FROM account WHERE userid = {userid}",
            row => new Account(userid, row.GetString(0), row.GetString(1), IsNew: false)
        );

    /// <summary>
    /// Whether a game's progress belongs to this account. The random "statisticid" tells, and names two accounts when the game was signed in to
    /// the second and has gone on as a guest. A user id would not do, since every server counts from 1 and a game may come from another one.
    /// </summary>
    public bool IsPlayedBy(Call call, int userid) => call.Form["statisticid"].ToString().Split(',').Contains(Get(userid).Statistic);

    /// <summary>Creates an account that only an identity opens. The random device belongs to nobody.</summary>
    public Account CreateWithoutDevice(string version, IPAddress sender) => FindOrCreate(new(Secret.New(), Secret.New()), version, sender);

    /// <param name="sender">The network that the limit on new accounts counts against.</param>
    public Account FindOrCreate(DeviceCredential device, string version, IPAddress sender) =>
        database.InTransaction(() =>
        {
            if (
                database.First($"SELECT userid FROM account WHERE device = {device.Digest}", static row => (int?)row.GetInt32(0)) is
                { } known
            )
                return Get(known);
            limits.NewAccounts.Take(sender);
            int created = database.First(
                $"""
                INSERT INTO account (device, statistic, createversion, created)
                VALUES ({device.Digest}, {Secret.New()}, {version}, {clock.Now}) RETURNING userid
                """,
                static row => row.GetInt32(0)
            );
            return Get(created) with { IsNew = true };
        });
}
