using Pelvane.Server;

namespace Pelvane.Tests;

public sealed class MigrationTests : IDisposable
{
    const string CreateNotes = "CREATE TABLE note (text TEXT); INSERT INTO note VALUES ('{}')",
        AddStars = "ALTER TABLE note ADD COLUMN stars INTEGER NOT NULL DEFAULT 3";

    readonly string folder = Directory.CreateTempSubdirectory("pelvane-database-").FullName;

    Database Open() => new(Path.Combine(folder, "server.db"), Assert.Fail);

    static List<string> Notes(Database database) => database.List($"SELECT text || stars FROM note", static row => row.GetString(0));

    [Fact]
    public async Task ADatabaseFromBeforeVersioningKeepsItsAccountAndSession()
    {
        await using var server = new TestServer();
        await server.Restart(() =>
        {
            Directory.Delete(server.Data, recursive: true);
            using var old = new Database(Path.Combine(server.Data, "server.db"), Assert.Fail);
            old.Execute(
                $"""
                CREATE TABLE account (userid INTEGER PRIMARY KEY AUTOINCREMENT, device TEXT NOT NULL UNIQUE,
                    statistic TEXT NOT NULL, createversion TEXT NOT NULL, created INTEGER NOT NULL);
                CREATE TABLE session (id INTEGER PRIMARY KEY AUTOINCREMENT, userid INTEGER NOT NULL, token TEXT NOT NULL UNIQUE);
                CREATE INDEX session_of ON session (userid);
                CREATE TABLE bee (userid INTEGER PRIMARY KEY, day INTEGER NOT NULL, flights INTEGER NOT NULL);
                CREATE TABLE played (id INTEGER PRIMARY KEY AUTOINCREMENT, userid INTEGER NOT NULL, deal TEXT NOT NULL, UNIQUE (userid, deal));
                CREATE TABLE choice (userid INTEGER PRIMARY KEY, newdeals INTEGER NOT NULL, deal TEXT NOT NULL,
                    pass INTEGER NOT NULL, combo INTEGER NOT NULL, mood INTEGER NOT NULL, lasthard INTEGER NOT NULL);
                CREATE TABLE report (id INTEGER PRIMARY KEY AUTOINCREMENT, path TEXT NOT NULL, userid INTEGER,
                    at INTEGER NOT NULL, content TEXT NOT NULL, times INTEGER NOT NULL DEFAULT 1);
                CREATE INDEX report_of ON report (path, userid, id);
                CREATE TABLE feedback (id INTEGER PRIMARY KEY AUTOINCREMENT, userid INTEGER NOT NULL, at INTEGER NOT NULL,
                    content TEXT, device TEXT, extra TEXT);
                INSERT INTO account VALUES (41, {new DeviceCredential(
                    "device",
                    Player.SecretOf("device")
                ).Digest}, 'statistic', '1.0.0', 1700000000);
                INSERT INTO session VALUES (1, 41, {Secret.Digest("token")});
                """
            );
        });

        var player = server.Player("device");
        player.UserId = "41";
        player.Session = "token";
        Assert.Equal(0, await player.Code("/v2/client/getlittlebee"));
        var account = (await player.LogIn())["data"]!;
        Assert.Equal((41, false, "1.0.0"), ((int)account["userid"]!, (bool)account["register"]!, (string)account["createversion"]!));

        player.Secret = "a stranger's";
        Assert.NotEqual(41, (int)(await player.LogIn())["data"]!["userid"]!);
    }

    [Fact]
    public void EachFeatureRunsOnlyItsNewMigrations()
    {
        using (var first = Open())
            first.Migrate("notes", [CreateNotes]);
        using var second = Open();
        second.Migrate("notes", [CreateNotes, AddStars]);
        second.Migrate("notes", [CreateNotes, AddStars]);
        second.Migrate("greeting", ["INSERT INTO note (text) VALUES ('hello')"]);
        Assert.Equal(["{}3", "hello3"], Notes(second));
    }

    [Fact]
    public void AFailedMigrationIsRolledBackAndCanRunAgain()
    {
        using var database = Open();
        var error = Assert.Throws<InvalidOperationException>(() =>
            database.Migrate("notes", [CreateNotes, AddStars + "; DROP TABLE missing"])
        );
        Assert.Contains("migration 2 of \"notes\"", error.Message);
        database.Migrate("notes", [CreateNotes, AddStars]);
        Assert.Equal(["{}3"], Notes(database));
    }

    [Fact]
    public void AnOlderServerRefusesANewerDatabase()
    {
        using var database = Open();
        database.Migrate("notes", [CreateNotes, AddStars]);
        Assert.Throws<InvalidOperationException>(() => database.Migrate("notes", [CreateNotes]));
    }

    [Fact]
    public void ANestedTransactionIsRolledBackWithTheOuterOne()
    {
        using var database = Open();
        database.Migrate("notes", [CreateNotes, AddStars]);
        Assert.Throws<Refusal>(() =>
            database.InTransaction(() =>
            {
                database.InTransaction(() => database.Execute($"DELETE FROM note"));
                throw new Refusal(ResultCode.InvalidParameter);
            })
        );
        Assert.Equal(["{}3"], Notes(database));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
